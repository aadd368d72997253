namespace Tavro.Windows;

/// <summary>Shows a bundle of rewards: in a strip that scrolls, or on a <see cref="FittingGrid"/>, where all of them are seen at once.</summary>
public sealed class UIShowItemsData : Component
{
    const float BetweenNames = 8, BesideTrack = 20;

    public static readonly IReadOnlyList<string> PowerUpPictures = ["power_up_tangdame", "power_up_tanggiap", "power_up_tocdodanh", "power_up_tangmau"];

    public ItemGiftCode exampleItem = null!;
    public Grid itemsGrid = null!;
    public ScrollView? scrollItem;

    /// <summary>Of the bar below a strip, which is as long as that.</summary>
    public Widget? track;

    /// <summary>A strip's cells stand as close as this if all of them can be seen then.</summary>
    public float leastCellWidth;

    /// <summary>Gets each cell with its reward's place in the bundle, to add what the cell does not know.</summary>
    public Action<ItemGiftCode, int>? actionFill;

    /// <summary>The cells made so far.</summary>
    [Live] public List<ItemGiftCode> listItems = [];

    [Live] public int indexCurrent;

    float? authoredWidth;

    public void GenerateItems(ItemGroup data)
    {
        indexCurrent = 0;
        foreach (var cell in listItems) cell.Object.Active = false;
        foreach (var (place, item) in data.allItem.Index())
        {
            if (IsNothing(item)) continue;
            var cell = GetItem();
            cell.SetItem(item);
            actionFill?.Invoke(cell, place);
        }
        Arrange();
    }

    /// <summary>The number of a costume or hero is no amount.</summary>
    static bool IsNothing(Item item) => item.value == 0 && item.type is not (TypeResources.Skin or TypeResources.Hero);

    /// <summary>A cell for each kind of power-up, if there are any; <see cref="Arrange"/> follows.</summary>
    public void AddPowerUps(int count)
    {
        if (count < 1) return;
        foreach (var picture in PowerUpPictures) GetItem().SetPowerUp(picture, count);
    }

    /// <summary>One more cell, empty; whoever fills it calls <see cref="Arrange"/> after the last.</summary>
    public ItemGiftCode GetItem()
    {
        if (indexCurrent == listItems.Count) listItems.Add(exampleItem.Object.Copy(itemsGrid.Object).Get<ItemGiftCode>()!);
        var cell = listItems[indexCurrent++];
        cell.Clear();
        return cell;
    }

    public void Arrange()
    {
        if (scrollItem.Alive()) itemsGrid.CellWidth = CellWidth();
        itemsGrid.Enabled = true;
        itemsGrid.Reposition();
        if (itemsGrid is FittingGrid { Nameless.X: > 0 } grid)
            foreach (var cell in listItems)
                cell.txtName.Object.Active = !grid.HidesNames;
        if (!scrollItem.Alive()) return;
        scrollItem.Whole = Strip;
        var nameWidth = Math.Min(exampleItem.txtName.Size.X, itemsGrid.CellWidth - BetweenNames);
        foreach (var cell in listItems) cell.txtName.Size = cell.txtName.Size with { X = nameWidth };
        track?.Size = track.Size with { Y = Get<Widget>()!.Size.X - BesideTrack };
        scrollItem.ContentPivot = .5f;
        scrollItem.ResetPosition();
    }

    float CellWidth()
    {
        var authored = authoredWidth ??= itemsGrid.CellWidth;
        var width = Get<Widget>()!.Size.X;
        var share = width / Math.Max(1, indexCurrent);
        if (share >= authored) return authored;
        // Half a cell at the end tells that they go on.
        return leastCellWidth > 0 && share >= leastCellWidth ? share : width / (MathF.Round(width / authored) + .5f);
    }

    /// <summary>The room of all cells, and not what they fill: names are wider than their pictures, and what pops up begins as nothing.</summary>
    Box Strip()
    {
        var (first, half) = (itemsGrid.Object.LocalPosition.X, itemsGrid.CellWidth / 2);
        return new Box(new Vector2(first - half, 0), new Vector2(first + itemsGrid.CellWidth * indexCurrent - half, 0));
    }
}
