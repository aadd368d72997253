namespace Tavro.Battle;

/// <summary>Keeps the hero readable in a throng: it is drawn before everybody then, against a light of its own.</summary>
public sealed class HeroBeacon : Component
{
    const float Near = 2.5f, FadeSeconds = .4f;

    /// <summary>So many enemies must be near to light it, and so few to put it out.</summary>
    const int Throng = 7, Few = 4;

    /// <summary>Over the light, which lies over all other fighters.</summary>
    const int HeroOrder = 2;

    public SpriteRenderer light = null!;

    bool isLit;
    float shown;

    static ManagerModeBase Mode => ManagerModeBase.Instance;

    protected override void OnStart()
    {
        Object.MoveTo(Mode.GetPlayer().transformPosAnim);
        Show();
    }

    protected override void OnLateFrame()
    {
        var (hero, near) = (Mode.GetPlayer(), 0);
        foreach (var enemy in Mode.listEnemies)
            if (Math.Abs(enemy.positionX - hero.positionX) < Near)
                near++;
        isLit = !hero.isDead && (isLit ? near > Few : near >= Throng);
        var next = Math.Clamp(shown + (isLit ? 1 : -1) * Clock.Delta / FadeSeconds, 0, 1);
        if (next == shown) return;
        shown = next;
        Show();
    }

    void Show()
    {
        (light.Alpha, light.Enabled) = (shown, shown > 0);
        Mode.GetPlayer().skeletonAnimation.Order = shown > 0 ? HeroOrder : 0;
    }
}
