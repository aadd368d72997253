namespace Tavro.Menu;

/// <summary>Holds the main menu's windows and leads to each by its class.</summary>
public sealed class ControlUIMainMenu : Component
{
    public PanelController? controllerPanel;

    public ControlUINotificationCombine? controlNotificationCombine => Window<ControlUINotificationCombine>(TypeWindowInMainMenu.NotificationCombine);

    public PanelEquipController? controlUIEquip => Window<PanelEquipController>(TypeWindowInMainMenu.SkinEquip);

    public ControlUICollections? collections => Window<ControlUICollections>(TypeWindowInMainMenu.Collection);

    public RewardItems? rewardItems => Window<RewardItems>(TypeWindowInMainMenu.ShowItems);

    public RewardItems? rewardTenItems => Window<RewardItems>(TypeWindowInMainMenu.ShowTenItems);

    public RewardItems? rewardOneItem => Window<RewardItems>(TypeWindowInMainMenu.ShowOneItem);

    T? Window<T>(TypeWindowInMainMenu type) where T : MainMenuBasePanel => controllerPanel?.GetPanelControl<T>(type);

    protected override void OnStart()
    {
        this.RegisterListener(EventID.SuggestBuyGold, (_, callback) => SuggestBuyGold((Action?)callback));
        this.RegisterListener(EventID.ReceiveItemData, (_, data) => rewardItems?.Open((ItemDataPost)data!));
        this.RegisterListener(EventID.ShowInfoItem, (_, item) => Window<PopupInfoItem>(TypeWindowInMainMenu.PopupInfoItem)?.ShowInfoItem((BaseItem)item!));
    }

    void SuggestBuyGold(Action? callbackClose)
    {
        if (PopupManager.Instance.IsNotificationOpening) return;
        PopupManager.Instance.OpenNotification(UtilityGame.NotificationNotEnoughGold, OpenShop, true);
        PopupManager.Instance.controlNotification!.ClickNo = callbackClose;
    }

    void OpenShop() => controllerPanel?.OpenPopupAndKeepParent(TypeWindowInMainMenu.Shop);
}
