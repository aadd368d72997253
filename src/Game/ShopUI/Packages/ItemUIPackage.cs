namespace Tavro.ShopUI;

/// <summary>One page of the bundles. It is filled when it first comes into sight, and switched off while it is out of it.</summary>
public sealed class ItemUIPackage : Component
{
    public PackageView view = null!;
    public SceneObject leftGroup = null!, rightGroup = null!;

    /// <summary>Gets the bundle's id.</summary>
    public Action<int>? onClickDetail;

    [Live] public PackageData? data;
    [Live] public bool isInit;

    bool IsInSight => Math.Abs(Object.LocalPosition.X + Object.Parent!.LocalPosition.X) < Get<Widget>()!.Size.X - 1;

    public void LoadInfo(PackageData package)
    {
        isInit &= data == package;
        data = package;
    }

    public void Active()
    {
        leftGroup.Active = rightGroup.Active = IsInSight;
        if (isInit || data is null || !IsInSight) return;
        view.Show(data);
        UpdateState(true);
        isInit = true;
    }

    /// <param name="isShowInfo">It is on offer.</param>
    public void UpdateState(bool isShowInfo) => view.ShowPrice(isShowInfo ? data : null);

    public void ClickBuyPackage()
    {
        if (data is null) Log.Error("onClickBuyItem is null");
        else IAPManager.Instance.BuyIAP(data);
    }

    public void ClickDetail()
    {
        if (onClickDetail is null || data is null) Log.Error("onCLickDetail is null");
        else onClickDetail(data.id);
    }

    /// <param name="id">0 for gold, 1 for experience.</param>
    public static void SetBoosterById(Label label, int id, float ratio)
    {
        if (id is not (0 or 1)) Log.Error("SetBoosterById is not valid: " + id);
        else label.Text = UtilityGame.Format(Localize.GetLocalizedString(id == 0 ? "notification_booster_gold" : "notification_booster_exp"), ratio);
    }
}
