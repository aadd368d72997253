namespace Tavro.Menu;

/// <summary>The small things that any window may have to tell.</summary>
public sealed partial class ControlUIMainMenu
{
    static PopupManager Popups => PopupManager.Instance;

    // ---- too little of something ----

    /// <summary>Whether the player has so many souls, tickets or stamina; if not, packs are suggested.</summary>
    public bool CheckOrTell(TypeTabShop type, int price)
    {
        var currency = type switch
        {
            TypeTabShop.Soul => TypeResourcesValue.Soul,
            TypeTabShop.Skip => TypeResourcesValue.Skip,
            TypeTabShop.Stamina => TypeResourcesValue.Stamina,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No pack holds that alone."),
        };
        if (ResourcesUtil.Instance.CheckResource(TypeResources.Resources, (int)currency, price)) return true;
        OpenNotificationLackResource(type, price);
        return false;
    }

    /// <summary>A price cannot be paid: suggests packs for what is missing of it, in the place of the current window.</summary>
    public void OpenNotificationLackResource(TypeTabShop type, int price)
    {
        int Missing(TypeResourcesValue currency) => ResourcesUtil.Instance.Missing(Item.Of(currency, price));
        switch (type)
        {
            case TypeTabShop.Soul: Manager.deltaSoul = Missing(TypeResourcesValue.Soul); break;
            case TypeTabShop.Skip: Manager.deltaSkip = Missing(TypeResourcesValue.Skip); break;
            case TypeTabShop.Stamina: Manager.deltaStamina = Missing(TypeResourcesValue.Stamina); break;
        }
        OpenNotificationLackResource(type);
    }

    /// <summary>The same for a caller who has noted in <see cref="GameManager"/> how much is missing.</summary>
    public void OpenNotificationLackResource(TypeTabShop type)
    {
        controllerPanel.HideCurrentPanel();
        switch (type)
        {
            case TypeTabShop.Soul: Popups.UpdateBuyItems(Manager.deltaSoul, UtilityGame.NotificationNotEnoughSoul, type); break;
            case TypeTabShop.Skip: Popups.UpdateBuyItems(Manager.deltaSkip, Manager.NotEnoughSkip, type); break;
            case TypeTabShop.Stamina: Popups.UpdateBuyItems(Manager.deltaStamina, Manager.NotEnoughStamina, type); break;
        }
        Popups.OpenBuyItems(controllerPanel.ShowCurrentPanel);
    }

    /// <summary>Sells turns for souls, or tells who may buy more of them in a day.</summary>
    public void OfferTurns(int forSale, int price, Action<int> bought)
    {
        var tier = GameCounter.Instance.LastPremiumUser;
        if (forSale > 0) Popups.OpenBuyTurn(TypeResources.Resources, (int)TypeResourcesValue.Soul, price, 1, forSale, bought);
        else if (tier >= TypePremiumUser.BigBoss) Popups.OpenNotification(Localize.GetLocalizedString("you_have_no_turn"));
        else Popups.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("you_need_premium_member"), UtilityGame.GetMemberStringAndColor(tier + 1)));
    }

    public void OpenPanelBuyItems(Action? closed = null) => Popups.OpenBuyItems(closed);

    public void ClosePanelBuyItems() => Popups.CloseBuyItems();

    /// <summary>No pack holds gold alone, so this asks whether to look at the shop's bundles.</summary>
    /// <param name="callback">Runs for a player who stays.</param>
    public void OpenPopupNotiNotEnoughGold(Action? callback)
    {
        if (Popups.IsNotificationOpening) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
        Manager.isNeedWatchAds = true;
        Popups.OpenNotification(WithWaitingGold(UtilityGame.AskForBundles), () => OpenShop(TypeTabShop.Package, true), true);
        var question = Popups.controlNotification!;
        question.ClickNo = callback;
        question.BrightenNo();
    }

    /// <summary>What only has to be fetched goes before what could be earned.</summary>
    static string WithWaitingGold(string notice) =>
        WaitingGold.Told is { } told ? notice.Replace(Localize.GetLocalizedString("gold_earned"), told) : notice;

    // ---- purchases ----

    void BuyPackageComplete(PackageData data)
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        this.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(data, data.Name));
    }

    void BuyLimitedOfferComplete(LimitedOfferData data)
    {
        controlUILimitedOffer?.OnBuyComplete(data.id);
        Popups.OpenNotificationNext(UtilityGame.Received($"{data.reward.value} {UtilityGame.GetSymbolItem(data.reward.id)}"));
        SceneMainMenu.controls?.controlNotification.UpdateUINoti();
    }

    void BuyCompleteInvestment()
    {
        SceneMainMenu.controls?.TryShowInvetmentProfitButton();
        controllerPanel.CloseCurrentPopupAndOpenOrigin();
        controlUIInvestmentDaily?.Init(Manager.GetLastIndexInvestmentPrefs());
        TryOpen(TypeWindowInMainMenu.InvestmentDaily);
    }

    // ---- others ----

    /// <summary>The gold came back when the skills were taken, in the same save; here the player learns why.</summary>
    public void UpdateInfoSkillInvalid()
    {
        if (!Manager.isResetSkill) return;
        Popups.OpenNotificationNext(Localize.GetLocalizedString("notification_sorry_branch"), () =>
        {
            (Manager.isResetSkill, Manager.goldRefund) = (false, 0);
            if (this.Alive()) TryOpen(TypeWindowInMainMenu.Skill);
        });
    }

    /// <summary>Explains something in the place of the current window.</summary>
    public void OpenInfoPopup(string label, string des, int spacY)
    {
        controllerPanel.HideCurrentPanel();
        Popups.UpdateInfo(label, des, spacY);
        Popups.OpenInfo(controllerPanel.ShowCurrentPanel);
    }

    public void NotiErrorServerMessage() => Popups.OpenNotification(Localize.GetLocalizedString("notification_restore_failed"));

    public void NotiSuccessServerMessage() => Popups.OpenNotification(Localize.GetLocalizedString("notification_restore_success"));

    public void ClickButtonSound() => SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);

    public void TurnOnLoading() => controlUILoading?.TurnOnLoading();

    public void TurnOffLoading() => controlUILoading?.TurnOffLoading();

    public void ShowLoadServer() => objLoading?.Active = true;

    public void HideLoadServer() => objLoading?.Active = false;
}
