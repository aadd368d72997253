namespace Tavro.ShopUI;

/// <summary>The shop's page of bundles, one at a time.</summary>
public sealed class ControlUIPackage : ContentTabShop
{
    const float SecondsApart = .3f;

    public CellList conten = null!;

    [Live] public List<ItemUIPackage> listPackages = [];

    static List<PackageData> Packages => ObjectDataManager.Instance.listPackageData;

    public override void Init()
    {
        conten.Show<ItemUIPackage, PackageData>(Packages, Bind);
        listPackages = [.. conten.Cells<ItemUIPackage>()];
    }

    /// <summary>Binds the cells anew, one after the other.</summary>
    public void LoadInfoPackage()
    {
        foreach (var (place, (cell, package)) in listPackages.Zip(Packages).Index())
            GameManager.Instance.CallLater(() =>
            {
                if (cell.Alive()) Bind(cell, package);
            }, SecondsApart * place);
    }

    static void Bind(ItemUIPackage cell, PackageData package)
    {
        cell.LoadInfo(package);
        cell.onClickDetail = ShowDetail;
        // Only the usual main menu has the window of the details.
        cell.leftGroup.Get<Button>()!.Enabled = SceneMainMenu.controls is not null;
    }

    static void ShowDetail(int id)
    {
        var menu = SceneMainMenu.controls!.controlsUI;
        menu.controlPackageInfo?.LoadInfo(id);
        menu.TryOpen(TypeWindowInMainMenu.PackageInfo);
    }

    protected override void OnLateFrame()
    {
        foreach (var cell in listPackages) cell.Active();
    }
}
