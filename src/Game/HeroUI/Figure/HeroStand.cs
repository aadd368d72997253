namespace Tavro.HeroUI;

/// <summary>A place in a window where one hero at a time stands. Each figure is made when it is first wanted.</summary>
public sealed class HeroStand : Component
{
    readonly Dictionary<int, SkinPlayer> figures = [];

    [Live] public SkinPlayer? Shown { get; private set; }

    /// <summary>As the hero is drawn, on a stand that dresses nobody.</summary>
    public void Show(int heroId) => FigureOf(heroId).Object.Active = true;

    /// <summary>In gear of these levels, without a costume.</summary>
    public void Show(int heroId, int levelWeapon, int levelArmor) => FigureOf(heroId).UpdateInfoSkin(levelWeapon, levelArmor, false, 0);

    /// <summary>In all that this hero wears.</summary>
    public void Show(DataCreatePlayerInfo hero) => FigureOf(hero.idPlayer).UpdateInfoSkin(hero);

    public void Show(SkinData costume) => FigureOf(costume.PlayerId).UpdateInfoSkin(1, 1, true, costume.Id);

    /// <summary>As it goes into a duel. It moves in real time, since the game stands still behind a result.</summary>
    public SkinPlayer Show(DataPlayerInGamePlay fighter)
    {
        var figure = FigureOf(Math.Clamp(fighter.h, 0, UtilityGame.MAX_HERO_ID));
        figure.UpdateInfoSkin(fighter);
        figure.Get<Skeleton>()!.RealTime = true;
        return figure;
    }

    SkinPlayer FigureOf(int heroId)
    {
        if (!figures.TryGetValue(heroId, out var figure)) figures[heroId] = figure = SkinPlayer.Make(heroId, Object);
        if (Shown != figure) Shown?.Object.Active = false;
        return Shown = figure;
    }
}
