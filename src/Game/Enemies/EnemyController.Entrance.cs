namespace Tavro.Enemies;

/// <summary>How an enemy comes into the battle.</summary>
public partial class EnemyController
{
    const float SecondsSpared = .2f;

    /// <summary>Of a boss who only passes by.</summary>
    const string Words = "Enemy/Things/Passing";

    /// <summary>Of one that has just come out of a gate.</summary>
    const float SecondsToClear = .12f, Absence = .25f;

    static readonly Fill veil = new(Colour.Parse("#fff1d2"), .65f);

    public bool haveShowTime;
    public bool dontShowtimeSpecial;
    public string a_showTime = "show-up";

    /// <summary>Its entrance ends at <see cref="transRoot"/>, and it stays there.</summary>
    public bool posRoot;

    public SceneObject? transRoot;

    /// <summary>It holds its first pose until it can be seen, or the beginning would be lost.</summary>
    public void ShowTimeAnim()
    {
        var enters = haveShowTime && !(dontShowtimeSpecial && isSpecial);
        if (enters) skeletonAnimation.Play(EnemyTrack.Show, a_showTime).Pace = 0;
        if (IsPassingBoss || enters && !isBoss) RestartRoutine(Tint, Materialise());
        if (IsPassingBoss) SmartPool.Instance.Spawn(Templates.Current.Get(Words), Position).Get<PassingWords>()!.StandOver(this);
    }

    /// <summary>
    /// Whoever comes out of a gate is half there until he can be struck, so that nobody wonders why a blow passes through him. A boss who only
    /// passes by stays so.
    /// </summary>
    IEnumerator<Wait> Materialise()
    {
        for (var left = SecondsToClear; left > 0 && !isDead; left -= CanHurt ? Clock.Delta : 0)
        {
            var share = left / SecondsToClear;
            skeletonAnimation.Fill = veil with { Share = veil.Share * share };
            skeletonAnimation.Colour = defaultColor.WithAlpha(1 - Absence * share);
            yield return Wait.Frame;
        }
        ClearColorObject();
    }

    void SetPosInCam()
    {
        Position = Position with { Z = 0 };
        skeletonAnimation.On(EnemyTrack.Show)?.Pace = 1;
    }

    internal void EndShowTime()
    {
        if (!haveShowTime) return;
        if (posRoot)
        {
            Position = transRoot!.Position with { Z = 0 };
            skeletonAnimation.Reset();
            if (a_idle != "") skeletonAnimation.Play(EnemyTrack.Gait, a_idle, true);
        }
        eventShowTimeFinish?.Invoke();
        if (!IsPassingBoss) StartAIAttack();
    }

    public void StartAIAttack() => this.StartDelayMethod(SecondsSpared, () => CanHurt = true);
}
