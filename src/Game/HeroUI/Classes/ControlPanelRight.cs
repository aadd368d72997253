/*
 * Shows a class's strengths or its story, starting with the strengths; both pages are filled
 * together, so turning loads nothing.
 */
namespace Tavro.HeroUI;

/// <summary>A class on two pages: its strengths, and its story.</summary>
public sealed class ControlPanelRight : Component
{
    public ItemTabRight btnInfo = null!;
    public ItemTabRight btnStats = null!;
    public InfoCreateCharacter info = null!;
    public StatsCreateCharacter stats = null!;

    protected override void OnEnabled() => OnCLickStats();

    public void LoadInfoHero(Hero hero, DataLevel dataLevel)
    {
        info.LoadInfoHero(hero);
        stats.LoadInfoHero(dataLevel);
    }

    public void OnClickInfo() => Turn(btnStats, btnInfo);

    public void OnCLickStats() => Turn(btnInfo, btnStats);

    /// <summary>
    /// Chained through callbacks: the new page opens once the old one is at width 0, and the old
    /// tab can be pressed again only after that.
    /// </summary>
    static void Turn(ItemTabRight from, ItemTabRight to) => from.UnSelect(() => to.Select(() => from.ActiveBoxColider(true)));
}
