namespace Tavro.Menu;

/// <summary>The figure of the class that has its place among its siblings. It stands there if the first hero is of that class.</summary>
public sealed class CharacterMainMenu : Component
{
    SkinPlayer skinPlayer = null!;
    int index;

    protected override void OnStart()
    {
        index = Object.Index;
        skinPlayer = Get<SkinPlayer>()!;
        UiMainMenuController.Instance.RegisterUpdateData(UpdateCharacter);
        UpdateCharacter();
    }

    public void UpdateCharacter()
    {
        if (SelectCharacterManager.dataCreatePlayerInfos is [var hero, ..] && hero.idPlayer == index) skinPlayer.UpdateInfoSkin(hero);
        else Object.Active = false;
    }
}
