namespace Tavro.ItemsUI;

/// <summary>Comes with <see cref="EventID.OpenChest"/>: a chest is paid for and is to be opened.</summary>
public sealed class OpenBoxData
{
    public bool isMultiChest;
    public bool isFree;
    public CrateData dataChest = new();

    /// <summary>So many single openings, whose finds are shown together.</summary>
    public int singles = 1;

    /// <summary>Opens the chest with the keys that are left, so that nobody comes back for each. None where keys are counted elsewhere.</summary>
    public Action? openRest;

    public bool HasManyFinds => isMultiChest || singles > 1;

    /// <summary>Set by the opening window once the things are in the bag. Whoever takes a price looks at it before the save.</summary>
    public bool isHandedOut;

    /// <summary>A listener's failure does not reach whoever posted, so the price is taken back here when nothing came of it.</summary>
    public void Trade(Action first, Action second)
    {
        GameManager.Instance.Together(() =>
        {
            isHandedOut = false;
            first();
            second();
            if (!isHandedOut) throw new InvalidOperationException($"Chest {dataChest.id} did not open.");
        });
        SaveCloudManager.BackUpIfOwn();
    }
}
