namespace Tavro.HeroUI;

/// <summary>The figure of one kind of hero. It stands in the scene while the chosen hero is of that kind, and is dressed like it.</summary>
public sealed class CharacterAnimaSelect : Component
{
    public SkinPlayer skinPlayer = null!;

    int index;
    DataIndex? dataIndex;

    public void Init()
    {
        index = Object.Index;
        dataIndex = SelectCharacterData.Instance.dataPlayer;
        dataIndex.changeIndex.Add(UpdateCharacter);
        SelectCharacterManager.Instance!.changeData += UpdateCharacter;
        UpdateCharacter();
    }

    public void UpdateCharacter()
    {
        var heroes = SelectCharacterManager.dataCreatePlayerInfos;
        if (dataIndex!.Index < 0 || dataIndex.Index >= heroes.Count) return;
        var hero = heroes[dataIndex.Index];
        if (hero.idPlayer != index)
        {
            skinPlayer.Object.Active = false;
            return;
        }
        skinPlayer.UpdateInfoSkin(hero);
        skinPlayer.PlayOnce("land");
    }

    /// <summary>Answers whoever touches the hero.</summary>
    public void Greet() => skinPlayer.PlayOnce("attack-1");

    protected override void OnDestroyed()
    {
        dataIndex?.changeIndex.Remove(UpdateCharacter);
        if (SelectCharacterManager.Instance is { } scene) scene.changeData -= UpdateCharacter;
    }
}
