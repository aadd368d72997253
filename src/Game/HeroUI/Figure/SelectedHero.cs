namespace Tavro.HeroUI;

/// <summary>Places the figure of the hero that is being played here, dressed as it is.</summary>
public sealed class SelectedHero : Component
{
    protected override void OnStart()
    {
        var hero = GameManager.Instance.GetDataCreatePlayerInfo();
        Templates.Current.Make($"Characters/Character{hero.idPlayer}", Object)?.Get<SkinPlayer>()
            ?.UpdateInfoSkin(hero.LvWeapon, hero.LvArmor, hero.isActiveSkin, hero.activeSkinId);
    }
}
