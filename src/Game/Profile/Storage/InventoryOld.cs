namespace Tavro.Profile;

/// <summary>The bag as earlier versions stored it; read once, then left alone.</summary>
public sealed class InventoryOld
{
    public List<ItemAccessoriesOld> materials = [];
    public List<ItemAccessoriesOld> recipes = [];
    public List<ItemAccessoriesOld> accessories = [];
    public List<ItemAccessoriesOld> cards = [];
    public List<ItemAccessoriesOld> crystals = [];
    public List<ItemAccessoriesOld> keyItem = [];
}

public sealed class ItemAccessoriesOld
{
    public int idOnInventory;
    public int idItem;
    public int count = 1;
    public int level;
}
