namespace Tavro.HeroUI;

/// <summary>Announces a class that a cleared stage has opened, and what it costs. Made anew for each, over the running battle.</summary>
public sealed class ControlUIUnlockHero : Component
{
    /// <summary>The equipment that shows a hero at its best.</summary>
    const int ShownLevel = 20;

    public InfoCreateCharacter info = null!;
    public StatsCreateCharacter stats = null!;
    public SceneObject posHero = null!;

    public HeroPrice price = null!;

    int heroId;
    SkinPlayer? skinPlayer;

    /// <summary>The figure as <see cref="Init"/> will dress it.</summary>
    public static void Preload(Preloader ahead, int idHero) =>
        SkinPlayer.Preload(ahead, idHero, static figure => figure.UpdateInfoSkin(ShownLevel, ShownLevel, false, 0));

    public void Init(int idHero)
    {
        heroId = idHero;
        skinPlayer ??= SkinPlayer.Make(idHero, posHero);
        skinPlayer.Object.LocalScale = Vector2.One;
        skinPlayer.UpdateInfoSkin(ShownLevel, ShownLevel, false, 0);
        // The battle behind it stands still.
        if (skinPlayer.Get<Skeleton>() is { } skeleton) skeleton.RealTime = true;
        info.Reload(idHero);
        stats.Reload(idHero);
        price.Show(ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.HeroId == idHero));
    }

    /// <summary>While the player is curious; the win behind it is paid.</summary>
    public void Try() => ((ManagerPVEMode)ManagerModeBase.Instance).TryHero(heroId);

    /// <summary>To the page where he is bought.</summary>
    public void Meet() => ((ManagerPVEMode)ManagerModeBase.Instance).MeetHero(heroId);

    public void Close() => Object.Active = false;
}
