namespace Tavro.ItemsUI;

/// <summary>Comes with <see cref="EventID.ChooseItem"/>: the player is to pick some things out of the bag.</summary>
public sealed class DataChooseItem
{
    /// <summary>The most that may be chosen.</summary>
    public int numberChoose;

    public bool isKeepParent;

    /// <summary>The candidates; they carry their kind.</summary>
    public List<ItemAccessories> items = [];

    /// <summary>Chosen before for this very request; they stay open to choice even where they are forbidden.</summary>
    public List<ItemAccessories> currentChoose = [];

    public List<ItemAccessories> cannotChoose = [];
    public Action<List<ItemAccessories>>? actionChoose;

    public void PreProcess()
    {
        CheckCurrentChooseAndEquipped();
        Sort();
    }

    /// <summary>Forbids what any hero wears.</summary>
    public void CheckCurrentChooseAndEquipped() => cannotChoose.AddRange(GameManager.Instance.dataPlayerCreated.listPlayerCreated
        .SelectMany(static hero => hero.IdAccessory)
        .Select(static id => ResourcesUtil.Instance.GetItemByIdOnInventory(TypeResources.Accessory, id))
        .OfType<ItemAccessories>());

    /// <summary>What is least missed comes first: what can be chosen, low levels before high ones, and the higher id within a level.</summary>
    public void Sort()
    {
        var forbidden = cannotChoose.Except(currentChoose).ToHashSet();
        var sorted = items.OrderBy(forbidden.Contains).ThenBy(static item => item.level).ThenByDescending(static item => item.idItem).ToList();
        items.Clear();
        items.AddRange(sorted);
    }
}
