using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.RewardsUI;

/// <summary>Where each kind of quest is done.</summary>
static class QuestWays
{
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    /// <summary>Null where the menu itself offers no way there. Modes that are still locked say so on their own pages.</summary>
    public static Action? To(QuestType type, int target) => type switch
    {
        QuestType.KillMonster => () => OpenMapOf(target),
        QuestType.UseSkip => static () => Menu.TryOpen(MapSelect),
        QuestType.UpgardeItem => static () => Menu.TryOpen(Update),
        QuestType.Craft when Menu.controlPanelRight.buttonAccessory.Object.Active => static () => Menu.OpenTab(Accessories, "craft"),
        QuestType.WatchAds when Menu.controlPanelRight.buttonDailyVideoReward.Object.Active => Menu.controlPanelRight.VideoOnClick,
        QuestType.WinPVP => static () => Menu.TryOpen(ArenaMode),
        QuestType.PlayRaid => static () => Menu.OpenTab(Mode, "raid"),
        _ => null,
    };

    /// <summary>The enemy may have been met outside the campaign, long before the road reaches its home.</summary>
    static void OpenMapOf(int enemy) =>
        SceneMainMenu.controls!.OpenMap(Math.Min(enemy / ObjectDataManager.EnemiesOfMap, MapLevelManager.Instance.mapProcessing));
}
