namespace Tavro.Enemies;

/// <summary>A boss that never leaves its place, and attacks at any distance.</summary>
public class BossAI1 : BossAI
{
    /// <summary>Played before an attack on a hero who has got behind it; halfway through, it faces the other way. Without one it turns at once.</summary>
    public string a_turn = "";

    /// <summary>One that only passes by rises this far inside the picture.</summary>
    const float Inset = 1.3f;

    /// <summary>Once is enough for an attack, or a hero who runs to and fro would never be attacked.</summary>
    bool hasTurned;

    bool IsHeroBehind => TargetX != X && TargetX < X != controller.flipChar;

    public override void InitTimeShow()
    {
        hasTurned = false;
        if (isSpec) RiseInView();
        controller.CanHurt = !controller.IsShowing && !isSpec;
        if (controller.IsShowing) (isAttack, controller.eventShowTimeFinish) = (true, PlayAnimeMove);
        else PlayAnimeMove();
    }

    void RiseInView()
    {
        var view = ManagerStateCamera.Instance.Get<Camera>()!.View;
        Position = Position with { X = Math.Clamp(X, view.Low.X + Inset, view.High.X - Inset) };
    }

    /// <summary>Its entrance is over. One that only passes by leaves again.</summary>
    public void PlayAnimeMove()
    {
        if (!controller.isSpecial)
        {
            (isAttack, controller.keepsFacing) = (false, a_turn != "");
            RandomAttack();
            return;
        }
        controller.eventAnimFinish = controller.BossDie;
        controller.PlayNameAnim(controller.a_other);
    }

    protected override void PassBy() => LookToPlayer();

    public override void AIEnemyNew()
    {
        if (stepAttack is null) return;
        if (IsWaiting) EWait();
        else if (stepAttack.typeStep != TypeStep.Attack) CheckFinishRandomStep(); // It does not walk.
        else if (controller.keepsFacing && IsHeroBehind && !hasTurned) StartRoutine(TurnRound());
        else
        {
            hasTurned = false;
            AttackPlayer();
        }
    }

    IEnumerator<Wait> TurnRound()
    {
        isAttack = hasTurned = true;
        var figure = controller.skeletonAnimation;
        var turn = figure.Play(EnemyTrack.Named, a_turn);
        while (figure.On(turn.Track) == turn && turn.Time < turn.Length / 2) yield return Wait.Frame;
        if (controller.isDead) yield break;
        if (controller.flipChar) controller.Flip();
        else controller.FlipAsDefault();
        while (figure.On(turn.Track) == turn && !turn.Played) yield return Wait.Frame;
        isAttack = false;
    }
}

/// <summary>The same, but passing by it does not even turn to the hero.</summary>
public sealed class BossAI4 : BossAI1
{
    protected override void PassBy() { }
}
