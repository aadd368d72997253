namespace Tavro.DevTools;

/// <summary>Opens every pop-up with something real in it.</summary>
public sealed class PopupSamples : Component
{
    static PopupManager Popups => PopupManager.Instance;

    public void Notice() => Popups.OpenNotification(Localize.GetLocalizedString("notification_input_name"));

    public void Question() => Popups.OpenNotification(Localize.GetLocalizedString("notification_choose_skill_branch"), Notice, true);

    public void LongNotice() => Popups.OpenNotification(Localize.GetLocalizedString("notification_skip_pve"), Notice);

    public void Info()
    {
        Popups.UpdateInfo(Localize.GetLocalizedString("title_help"), Localize.GetLocalizedString("how_to_craft"), 0);
        Popups.OpenInfo();
    }

    public void BigInfo()
    {
        Popups.UpdateBigInfo(UtilityGame.LadderRuleTitle, string.Join("\n\n", ControlUILadder.Rules, Localize.GetLocalizedString("how_to_inventory"),
            Localize.GetLocalizedString("how_to_combine"), Localize.GetLocalizedString("how_to_chest")), 4);
        Popups.OpenBigInfo();
    }

    public void Buy(int currency, int missing) => Popups.OpenBuyItems(TypeResources.Resources, currency, missing);

    public void Turns() => Popups.OpenBuyTurn(TypeResources.Resources, (int)TypeResourcesValue.Soul, 20, 1, 10, static _ => { });

    public void Languages() => Popups.OpenSelectLanguagePopup();

    /// <summary>As long as a request takes.</summary>
    public void Wait()
    {
        Popups.OpenWaiting(Localize.GetLocalizedString("waiting"));
        CallLaterInRealTime(static () => Popups.CloseWaiting(), 3);
    }

    public void StopTime() => Clock.Scale = 1 - Clock.Scale;
}
