namespace Tavro.HeroUI;

/// <summary>Every costume of every hero, two above each other.</summary>
public sealed class CollecttionController : Component
{
    const int PerColumn = 2;

    public KavrelWrapContentInfo wrapContent = null!;

    readonly KavrelWrap<GridItemCostumeCollection> columns = new();
    List<SkinData[]> pairs = [];

    public void UpdateInfo(List<SkinData> skins)
    {
        pairs = [.. skins.Chunk(PerColumn)];
        if (Object.ActiveInTree) Fill();
    }

    /// <summary>A list can be measured only while it is seen.</summary>
    protected override void OnStart() => Fill();

    void Fill() => columns.Show(wrapContent, pairs, static (column, pair) => column.UpdateInfo(pair));
}

public sealed class GridItemCostumeCollection : Component
{
    public ItemCollectionCostume[] itemCostumes = [];

    /// <summary>A cell that is left over is hidden, or it would show a costume of the column that it was before.</summary>
    public void UpdateInfo(SkinData[] skins)
    {
        foreach (var (place, cell) in itemCostumes.Index())
        {
            cell.Object.Active = place < skins.Length;
            if (place < skins.Length) cell.SetValue(skins[place]);
        }
    }
}

public sealed class ItemCollectionCostume : CostumeCell
{
    public void Select() => Window.SelectSkinCollection(skinData);
}
