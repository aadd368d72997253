namespace Tavro.HeroUI;

/// <summary>What the windows in which a hero grows say to a purse that is too light.</summary>
static class GrowthPrice
{
    public const int Gold = (int)TypeResourcesValue.Gold, Soul = (int)TypeResourcesValue.Soul;

    /// <summary>Whether the player holds the price; if not, they learn how much is missing and are asked where to get it.</summary>
    public static bool Check(Item price)
    {
        var popups = PopupManager.Instance;
        var wasTelling = popups.IsNotificationOpening;
        if (ResourcesUtil.Instance.CheckOrSuggest(price)) return true;
        if (price.id == Soul) popups.controlBuyItems?.lbNotification.Text = Missing(price);
        else if (!wasTelling && popups.controlNotification is { txtDes: var notice })
            notice.Text = notice.Text.Replace(UtilityGame.NotificationNotEnoughGold, Missing(price));
        return false;
    }

    public static void PlaySound(Item paid) => SoundManager.Instance.PlayAudioSE(paid.id == Soul ? TypeSoundSE.UpdateSoul : TypeSoundSE.UpdateGold);

    static string Missing(Item price) => UtilityGame.Format(
        Localize.GetLocalizedString("you_need_more"), UtilityGame.ConvertKMT(ResourcesUtil.Instance.Missing(price)), UtilityGame.GetSymbolItem(price.id));
}
