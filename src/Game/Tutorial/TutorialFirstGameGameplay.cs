namespace Tavro.Tutorial;

/// <summary>The lesson of the very first battle: it leads the hero to the first enemy, and there through the buttons and their keys.</summary>
public sealed class TutorialFirstGameGameplay : TutorialController
{
    /// <summary>The hero stops this near to an enemy, or after so many seconds.</summary>
    const float Reach = 1.9f, LongestWalk = 3.5f;

    /// <summary>A hard blow from this near is one to dash through, once its sign has been up for so many seconds.</summary>
    const float Danger = 3, SignSeconds = .1f;

    /// <summary>So many within reach of each other are worth a skill.</summary>
    const int Crowd = 2;

    /// <summary>
    /// For so many seconds a step waits for a hero who stands free; the second blow for somebody to strike, the dash for a blow and the skill for
    /// a crowd. Who has dashed by himself rests first.
    /// </summary>
    const float LongestBusy = 3, LongestPeace = 12;

    public TutorialPoint firstBlow = null!, combo = null!, jump = null!, dash = null!, skills = null!;

    bool isWalking;

    public override bool LeavesFree => true;

    /// <summary>He goes on to the enemy by himself, unless he is steered.</summary>
    public static bool LeadsHero => TutorialUiManager.Instance.playingTutorial is TutorialFirstGameGameplay { isWalking: true };

    static PlayerController Hero => ManagerModeBase.Instance.GetPlayer();

    static bool IsEnemyNear => ManagerModeBase.Instance.listEnemies.Exists(static enemy => IsWithin(Reach, enemy));

    static bool IsCrowdNear => ManagerModeBase.Instance.listEnemies.Count(static enemy => IsWithin(Danger, enemy)) >= Crowd;

    static bool IsBossEntering => ManagerModeBase.Instance.listEnemies.Exists(static enemy => enemy is EnemyController { isBoss: true, CanHurt: false });

    static bool IsBlowComing => ManagerModeBase.Instance.listEnemies.Exists(static enemy =>
        enemy is EnemyController { HardAttack: { Time: > SignSeconds } blow } hard && hard.WindingUp == blow && IsWithin(Danger, enemy));

    static bool IsWithin(float way, BaseCharacterController enemy) => Math.Abs(enemy.positionX - Hero.positionX) < way;

    protected override void OnWake()
    {
        firstBlow.isMoment = _ => !isWalking;
        combo.isMoment = static overdue => IsEnemyNear || overdue > 2 * LongestBusy;
        jump.isMoment = IsHeroFree;
        skills.isMoment = static overdue => IsHeroFree(overdue - LongestPeace) && (IsCrowdNear || overdue > LongestPeace);
        // Who holds the dash never stands rested.
        dash.isMoment = static overdue => (Hero.inputHandler.CanDash || overdue > LongestPeace + LongestBusy) && IsHeroFree(overdue - LongestPeace)
            && (IsBlowComing || overdue > LongestPeace);
    }

    static bool IsHeroFree(double overdue) =>
        Hero is { grounded: true, isAttack: false, isSkill: false } && !IsBossEntering || overdue > LongestBusy;

    public override void CheckCondition() =>
        isCanPlay = PopupManager.Instance.IsAllPopupClose && !Overlay.isPlaying && DataSceneManager.Instance.isTutorialTryHero;

    /// <summary>Whether by key, by drag or by click: the hero sets out, and is stopped before running past the enemy.</summary>
    public void Walk() => StartRoutine(WalkToEnemy());

    IEnumerator<Wait> WalkToEnemy()
    {
        isWalking = true;
        for (var end = Clock.GameTime + LongestWalk; Clock.GameTime < end && !IsEnemyNear;)
        {
            Hero.MoveHorizontal(1);
            yield return Wait.Frame;
        }
        isWalking = false;
        Hero.MoveHorizontal(0);
    }

    /// <summary>Lets the hero do what a step has stopped the game for. The key went down while he heard nothing.</summary>
    public void Resume()
    {
        UtilityGame.UnPauseGame();
        Hero.inputHandler.Listen();
    }

    /// <summary>A dash is only allowed while its step is shown, and a click on the step ends that before the button is heard.</summary>
    public void Dash() => Hero.inputHandler.dash.Execute();
}
