namespace Tavro.HeroUI;

/// <summary>Places the figure of the hero that is being played here, dressed as it is.</summary>
public sealed class SelectedHero : Component
{
    protected override void OnStart()
    {
        if (GameManager.Instance.currentDataPlayer is null) return;
        var hero = GameManager.Instance.GetDataCreatePlayerInfo();
        SkinPlayer.Make(hero.idPlayer, Object).UpdateInfoSkin(hero);
    }
}
