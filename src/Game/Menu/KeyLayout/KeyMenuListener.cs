/*
 * Turns events posted by windows and shop pages into notices, or into a refresh of the menu that
 * goes by keys. OnStart registers all the answers, which keep no state and end either at the
 * pop-ups or at the menu's controller.
 */
namespace Tavro.Menu;

/// <summary>Answers what the borrowed windows and shop pages post, with notices where the usual main menu has windows.</summary>
public sealed class KeyMenuListener : Component
{
    static UiMainMenuController Menu => UiMainMenuController.Instance;

    static PopupManager Popups => PopupManager.Instance;

    protected override void OnStart()
    {
        // One change of currency runs every registered update, not just the label concerned.
        foreach (var change in (EventID[])[EventID.ChangeGold, EventID.ChangeSoul, EventID.ChangeSkip, EventID.ChangeStamina])
            this.RegisterListener(change, static (_, _) => Menu.UpdateData());

        foreach (var bought in (EventID[])[EventID.BuyPackageSuccess, EventID.BuyItemShopAccessoriesSuccess])
            this.RegisterListener(bought, static (_, _) => Popups.TellBought(UtilityGame.BuyPackageComplete));
        // The callback that may come with this event is not used here; agreeing opens the package
        // page of the shop.
        this.RegisterListener(EventID.SuggestBuyGold,
            static (_, _) => Popups.OpenNotification(UtilityGame.AskForBundles, Menu.ShowPackageShop, true));
        this.RegisterListener(EventID.ShowFullSlotPopup, static (_, _) => Popups.OpenNotification(Localize.GetLocalizedString("full_inventory")));
        this.RegisterListener(EventID.ShowInfoItem, static (_, thing) => Describe((BaseItem)thing!));
    }

    static void Describe(BaseItem thing) => Popups.OpenNotificationNext(thing.GetDescription(), title: thing.NameLocalize);
}
