/*
 * Converts the bag to a compact form for the backup and back. Currencies have a form of their own
 * because their amounts are long; all other groups share one form, and the list an entry lies in
 * tells its group. Short and Full do the work for those groups, so a new item field must be added
 * to the shared form and to both directions.
 */
namespace Tavro.Profile;

/// <summary>The <see cref="Inventory"/> in the cloud backup; see <see cref="ShortDataCreatePlayer"/> on its keys.</summary>
public sealed class ShortInventory
{
    /// <summary>
    /// Starts empty, like the other lists, so a missing key reads as an empty group and the
    /// conversion back always has a list to work on.
    /// </summary>
    public List<ShortItemResources> rs = [];
    public List<ShortItemAccessories> ma = [];
    public List<ShortItemAccessories> re = [];
    public List<ShortItemAccessories> ac = [];
    public List<ShortItemAccessories> ca = [];
    public List<ShortItemAccessories> cr = [];
    public List<ShortItemAccessories> ki = [];
    public List<ShortItemAccessories> fa = [];
    public List<ShortItemAccessories> fra = [];
    public List<ShortItemAccessories> ci = [];

    public ShortInventory() { }

    public ShortInventory(Inventory bag)
    {
        rs = bag.resources.ConvertAll(static item => new ShortItemResources(item));
        ma = Short(bag.materials);
        re = Short(bag.recipes);
        ac = Short(bag.accessories);
        ca = Short(bag.cards);
        cr = Short(bag.crystals);
        ki = Short(bag.keyItem);
        fa = Short(bag.fragmentAccessories);
        fra = Short(bag.fragmentRarityAccessories);
        ci = Short(bag.chestItem);
    }

    static List<ShortItemAccessories> Short<T>(List<T> items) where T : ItemAccessories =>
        items.ConvertAll(static item => new ShortItemAccessories(item));
}

public sealed class ShortItemResources
{
    public TypeResources tp;
    public int iI;
    public long va;

    public ShortItemResources() { }

    public ShortItemResources(ItemResources item) => (tp, iI, va) = (item.type, item.idItem, item.value);
}

public sealed class ShortItemAccessories
{
    public TypeResources tp;
    public int io;
    public int iI;
    public int co;
    public int le;

    public ShortItemAccessories() { }

    /// <summary>
    /// Assigns by position, so both tuples must keep the same order; swapping two of the int
    /// members would still compile.
    /// </summary>
    public ShortItemAccessories(ItemAccessories item) =>
        (tp, io, iI, co, le) = (item.type, item.idOnInventory, item.idItem, item.count, item.level);
}

public sealed partial class Inventory
{
    public Inventory(ShortInventory form)
    {
        resources = form.rs.ConvertAll(static item => new ItemResources { type = item.tp, idItem = item.iI, value = item.va });
        materials = Full<ItemStack>(form.ma);
        recipes = Full<ItemDistinc>(form.re);
        accessories = Full<ItemDistinc>(form.ac);
        cards = Full<ItemStack>(form.ca);
        crystals = Full<ItemStack>(form.cr);
        keyItem = Full<ItemStack>(form.ki);
        fragmentAccessories = Full<ItemStack>(form.fa);
        fragmentRarityAccessories = Full<ItemStack>(form.fra);
        chestItem = Full<ItemStack>(form.ci);
    }

    /// <summary>
    /// Leaves out tp, since the type means nothing in stored items. The number in the bag is kept,
    /// as items are found by it, and new numbers continue above the highest: after a restored 7,
    /// SetValue notes 8 and the next new item gets 9.
    /// </summary>
    static List<T> Full<T>(List<ShortItemAccessories> items) where T : ItemAccessories, new() =>
        items.ConvertAll(static item => new T { idOnInventory = item.io, idItem = item.iI, count = item.co, level = item.le });
}
