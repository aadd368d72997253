namespace Tavro.Windows;

public sealed partial class PopupManager
{
    // ---- notice ----

    /// <summary>Says something, with one button, or asks, where there is an action for a yes. While a notice is open, others are ignored.</summary>
    /// <param name="isYesNo">The answers are Yes and No instead of OK and Cancel.</param>
    /// <param name="actionClose">Runs whatever the answer is.</param>
    /// <param name="closeAtOnce">Off for a notice whose buttons close it with its animation, too.</param>
    public void OpenNotification(string text, Action? action = null, bool isYesNo = false, Action? actionClose = null, bool closeAtOnce = true)
    {
        if (panelNotification.IsOpen) return;
        if (!IsDrawn(controlNotification, PopupType.Notification)) return;
        controlNotification.Ask(text, action, isYesNo, closeAtOnce);
        Open(PopupType.Notification, panelNotification, actionClose);
        RestartRoutine(nameof(ShowAfterFlight), ShowAfterFlight(controlNotification));
    }

    /// <summary>What was bought is first seen to fly to its purse, of which the shop hears within this frame. The notice is open, but not there yet.</summary>
    IEnumerator<Wait> ShowAfterFlight(ControlUINotification notice)
    {
        yield return Wait.FrameEnd;
        var title = notice.txtLabel.Text;
        while (FliesToPurse.IsUnderWay)
        {
            notice.Object.Active = false;
            shield?.Active = true;
            yield return Wait.Frame;
        }
        shield?.Active = false;
        if (notice.Object.Active) yield break;
        var isWanted = panelNotification.IsOpen;
        panelNotification.Hide();
        notice.Object.Active = true;
        if (!isWanted) yield break;
        panelNotification.Open();
        notice.SetTitle(title);
    }

    public void OpenNotification(string title, string text, Action? action, bool isYesNo, Action? actionClose, bool closeAtOnce = true)
    {
        if (panelNotification.IsOpen || !controlNotification.Alive()) return;
        OpenNotification(text, action, isYesNo, actionClose, closeAtOnce);
        controlNotification.SetTitle(title);
    }

    /// <summary>For what must not be missed: it waits until the notices that are open or waiting have been read.</summary>
    public void OpenNotificationNext(string text, Action? actionClose = null, string? title = null) => AfterNotices(() =>
    {
        if (title is null) OpenNotification(text, actionClose: actionClose);
        else OpenNotification(title, text, null, false, actionClose);
    });

    void AfterNotices(Action tell)
    {
        if (panelNotification.IsOpen) panelNotification.callbackClose += () => AfterNotices(tell);
        else tell();
    }

    /// <summary>Shows what a wheel has brought.</summary>
    public void TellWon(Item prize, string text) => AfterNotices(() =>
    {
        OpenNotification(Localize.GetLocalizedString("title_won"), text, null, false, null);
        controlNotification?.ShowPrize(prize);
    });

    /// <summary>Asks with a picture of the goods, so that a slip beside the right place is noticed.</summary>
    public void AskToBuy(string question, Item goods, Action buy)
    {
        if (panelNotification.IsOpen) return;
        OpenNotification(question, buy, true);
        controlNotification?.ShowPrize(goods, isOffer: true);
    }

    /// <summary>Confirms a purchase, and shows one that is worth it.</summary>
    /// <param name="goThere">The text asks whether to.</param>
    public void TellBought(string text, Item? shown = null, Action? actionClose = null, Action? goThere = null)
    {
        Sound(TypeSoundSE.BuyPackage);
        AfterNotices(() =>
        {
            OpenNotification(Localize.GetLocalizedString("title_bought"), text, goThere, true, actionClose);
            if (shown is not null) controlNotification?.ShowPrize(shown);
        });
    }

    /// <summary>Tells of some of a currency that has just been paid out.</summary>
    public void TellReceived(Item paid, Action? actionClose = null)
    {
        Sound(TypeSoundSE.UpdateSoul);
        OpenNotificationNext(UtilityGame.Received($"{paid.value} {UtilityGame.GetSymbolItem(paid.id)}"), actionClose);
    }

    /// <summary>Whether the open notice says just this.</summary>
    public bool IsTelling(string text) => panelNotification.IsOpen && controlNotification!.txtDes.Text == text;

    /// <summary>Whoever closes a question without an answer has said no.</summary>
    public void CloseNotificationPopUp(bool isImidiate)
    {
        if (!panelNotification.IsOpen) return;
        var no = controlNotification!.ClickNo;
        controlNotification.ClickYes = controlNotification.ClickNo = null;
        Sound(TypeSoundSE.HidePopUp);
        if (isImidiate) panelNotification.Hide();
        else panelNotification.Close();
        Closed(PopupType.Notification);
        panelNotification.RunCloseFunction();
        SceneMainMenu.controls?.controlsUI?.controllerPanel?.ShowCurrentPanel();
        no?.Invoke();
    }

    // ---- information ----

    public void UpdateInfo(string label, string des, int spacingY) => controlInfo?.Init(label, des, spacingY);

    public void OpenInfo(Action? actionClose = null) => Open(PopupType.Info, panelInfo, actionClose);

    public void CloseInfo() => Close(PopupType.Info, panelInfo);

    public void UpdateBigInfo(string label, string des, int spacingY) => controlBigInfo?.Init(label, des, spacingY);

    public void OpenBigInfo(Action? actionClose = null) => Open(PopupType.BigInfo, panelBigInfo, actionClose);

    public void CloseBigInfo() => Close(PopupType.BigInfo, panelBigInfo);

    // ---- buying ----

    /// <param name="notification">Has a place for the symbol of what is missing.</param>
    public void UpdateBuyItems(int value, string notification, TypeTabShop typeTabShop)
    {
        if (!controlBuyItems.Alive()) return;
        controlBuyItems.requireValue = value;
        controlBuyItems.lbNotification.Text = UtilityGame.Format(notification, $":{typeTabShop.ToString().ToLowerInvariant()}:");
        controlBuyItems.UpdateInfo(typeTabShop);
    }

    public void OpenBuyItems(Action? callbackClose = null)
    {
        if (panelBuyItems.IsOpen || !IsDrawn(controlBuyItems, PopupType.BuyItem)) return;
        Sound(TypeSoundSE.Deined);
        Open(PopupType.BuyItem, panelBuyItems, callbackClose);
        GameManager.Instance.isNeedWatchAds = true;
        AnalyticManager.LogOpenShop(controlBuyItems.typeTabShop, UtilityGame.ValueShopTypeSuggest);
    }

    /// <summary>A price could not be paid: shows where more of that currency comes from.</summary>
    public void OpenBuyItems(TypeResources resources, int id, int value, Action? callbackClose = null)
    {
        if (resources != TypeResources.Resources) return;
        switch ((TypeResourcesValue)id)
        {
            case TypeResourcesValue.Gold:
                this.PostEvent(EventID.SuggestBuyGold, callbackClose);
                return;
            case TypeResourcesValue.Soul: UpdateBuyItems(value, UtilityGame.NotificationNotEnoughSoul, TypeTabShop.Soul); break;
            case TypeResourcesValue.Skip: UpdateBuyItems(value, GameManager.Instance.NotEnoughSkip, TypeTabShop.Skip); break;
            case TypeResourcesValue.Stamina: UpdateBuyItems(value, GameManager.Instance.NotEnoughStamina, TypeTabShop.Stamina); break;
            default:
                OpenNotEnough(id, callbackClose);
                return;
        }
        OpenBuyItems(callbackClose);
    }

    /// <summary>For currencies that no pack holds: there is nothing to suggest.</summary>
    internal void OpenNotEnough(int id, Action? actionClose = null)
    {
        Sound(TypeSoundSE.Deined);
        var text = UtilityGame.Format(Localize.GetLocalizedString("you_dont_have_enough"), UtilityGame.GetSymbolItem(id));
        OpenNotification(text, null, true, actionClose);
    }

    public void CloseBuyItems() => Close(PopupType.BuyItem, panelBuyItems);

    public void BuyItemMoneySuccess(Item item)
    {
        var goods = item.type switch
        {
            TypeResources.Resources => $"{item.value} {UtilityGame.GetSymbolItem(item.id)}",
            TypeResources.Skin => item.Caption(),
            _ => $"{item.value} × {ResourcesUtil.GetNameLocalizeFromType(item.type, item.id)}",
        };
        TellBought(UtilityGame.Format(UtilityGame.NotificationBought, goods));
        CloseBuyItems();
    }

    public void CompleteBuyRemoveAds()
    {
        if (!IAPManager.Instance.isRestore) OpenNotification(UtilityGame.NotificationRemoveAds, null, true);
    }

    /// <param name="actionSuccess">Gets the number that was bought.</param>
    public void OpenBuyTurn(TypeResources type, int id, int price, int minValue, int maxValue, Action<int>? actionSuccess)
    {
        if (!IsDrawn(controlUiBuyTurn, PopupType.BuyTurn)) return;
        controlUiBuyTurn.panelBuy.animOn?.GetInParents<Panel>()?.BringToFront();
        controlUiBuyTurn.Open(type, id, price, minValue, maxValue, actionSuccess);
        Opened(PopupType.BuyTurn);
    }

    // ---- others ----

    /// <summary>Whoever wants to hear of its end says so in the layer's callback before.</summary>
    public void OpenSelectLanguagePopup()
    {
        if (panelSelectLanguage.IsOpen) return;
        controlUISelectLanguage?.Init();
        Open(PopupType.Language, panelSelectLanguage, panelSelectLanguage.callbackClose);
    }

    public void CloseSelectLanguagePopup() => Close(PopupType.Language, panelSelectLanguage);

    public void OpenShareScreenshotPopup()
    {
        Sound(TypeSoundSE.TakeScreenshot);
        Open(PopupType.ScreenShot, panelShareScreenshot);
    }

    public void CloseShareScreenshotPopup() => Close(PopupType.ScreenShot, panelShareScreenshot);

    public void OpenPoweUpVideo(Action? actionContinue, Action? actionClose, Action? actionWatchVideoFinish, Action? actionWatchVideoFalse)
    {
        if (!IsDrawn(controlUIPowerUpVideo, PopupType.PowerUpVideo)) return;
        controlUIPowerUpVideo.Open(actionContinue, actionClose, actionWatchVideoFinish, actionWatchVideoFalse);
        Opened(PopupType.PowerUpVideo);
    }

    /// <summary>Gives the reward for these levels and shows it; false if it could not.</summary>
    public bool OpenBonusLevelUp(int lv1, int lv2)
    {
        if (!IsDrawn(controlUIBonusLevelUp, PopupType.BonusLevelUp)) return false;
        controlUIBonusLevelUp.Open(lv1, lv2);
        Opened(PopupType.BonusLevelUp);
        return true;
    }
}
