namespace Tavro.Menu;

/// <summary>For the buttons of a developer's scene. What gives something away works only in the test mode.</summary>
public sealed partial class SceneMainMenu
{
    int frameRate;

    /// <summary>Goes round 40, 50 and 30.</summary>
    public void SetFrameRate() => UtilityGame.SetFrameRate(frameRate = (frameRate + 10) % 30 + 30);

    public void AddLevelUp() => Top.AddLevelUp();

    public void BuySoulDoneInShop(int indexItem)
    {
        if (!Manager.isTest || ObjectDataManager.Instance.listItemShopTabSoul.ElementAtOrDefault(indexItem) is not { } pack) return;
        var soul = Item.Soul(pack.value + pack.bonus);
        ResourcesUtil.Instance.AddResource(soul, true);
        AnalyticManager.LogBuyShopItem(TypeTabShop.Soul, indexItem);
        PopupManager.Instance.BuyItemMoneySuccess(soul);
    }

    /// <summary>For a menu that was opened without the title before it.</summary>
    public void CustomScene()
    {
        Manager.LoadPlayerCreated();
        Manager.SelectPlayerStartGame(0);
        SoundManager.Instance.Init();
        IapControl.Init();
        LanguageManager.Instance.Init();
    }
}
