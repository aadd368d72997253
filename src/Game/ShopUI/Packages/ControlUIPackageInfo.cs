namespace Tavro.ShopUI;

/// <summary>One bundle by itself, to be bought or as something that was received.</summary>
public sealed class ControlUIPackageInfo : AnimatorPanel
{
    public PackageView view = null!;
    public Label txtLabel = null!;

    /// <summary>The costumes that come with it.</summary>
    public CellList grid = null!;

    [Live] public PackageData? data;

    /// <summary>It is on offer.</summary>
    [Live] public bool isShowInfo;

    public void LoadInfo(int id)
    {
        if ((data = ObjectDataHelper.GetPackageData(id)) is null) return;
        view.Show(data);
        ShowCostumes([]);
        UpdateState(true);
    }

    public void UpdateState(bool isShowInfo)
    {
        this.isShowInfo = isShowInfo;
        txtLabel.Text = Localize.GetLocalizedString(isShowInfo ? "notification_recieve" : "notification_recieved");
        view.ShowPrice(isShowInfo ? data : null);
    }

    /// <param name="text">Heroes and their costumes, like "0:1:2~1:3"; those of the selected hero are shown.</param>
    public void SetSkin(string text) => ShowCostumes(ResourcesUtil.GetSkin(text));

    void ShowCostumes(List<int> costumes)
    {
        var hero = GameManager.Instance.selectedHeroId;
        grid.Show(costumes, (ItemGiftCode cell, int costume) => cell.SetItem(new Item(TypeResources.Skin, hero, costume)));
    }

    public void ClickBuyPackage()
    {
        if (!isShowInfo) Close();
        else if (data is not null) IAPManager.Instance.BuyIAP(data);
    }
}
