/*
 * Keeps a panel in step with the chosen hero: a change of the index or of the scene's data leads
 * to the UpdateInfo without parameters, which looks the hero up and hands it to the subclass.
 */
namespace Tavro.HeroUI;

/// <summary>Something that tells of the chosen hero and follows the choice.</summary>
public abstract class HeroPanel : Component
{
    DataIndex? dataIndex;

    protected override void OnStart()
    {
        dataIndex = SelectCharacterData.Instance.dataPlayer;
        dataIndex.changeIndex.Add(UpdateInfo);
        if (SelectCharacterManager.Instance is { } scene) scene.changeData += UpdateInfo;
        UpdateInfo();
    }

    protected override void OnDestroyed()
    {
        dataIndex?.changeIndex.Remove(UpdateInfo);
        if (SelectCharacterManager.Instance is { } scene) scene.changeData -= UpdateInfo;
    }

    public void UpdateInfo()
    {
        var heroes = SelectCharacterManager.dataCreatePlayerInfos;
        // With no hero chosen, or a place past the end of the list, the panel keeps what it showed
        // before.
        if (dataIndex is { Index: >= 0 and var place } && place < heroes.Count) UpdateInfo(place, heroes[place]);
    }

    protected abstract void UpdateInfo(int place, DataCreatePlayerInfo hero);
}
