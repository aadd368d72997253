/*
 * Links the level of one worn piece to its price, its bonus, the hero's records and the menu. A
 * change of LevelEquip reaches OnLevelUp, which reads the row of the new level, refreshes
 * Resources, lets the subclass fill Stat and StatsNext and write the level down, then saves and
 * calls updateUI. The static checks start from the current record instead, so they need no piece
 * to exist.
 */
using Tavro.Stat;

namespace Tavro.Heroes;

/// <summary>A piece of the selected hero's equipment, for the menus: its level, and what the next one costs.</summary>
public abstract class EquipmentBase
{
    /// <param name="level">Not used: its level is set afterwards, when somebody listens.</param>
    protected EquipmentBase(StatType type, int level)
    {
        Type = type;
        // Stat and StatsNext exist by now, since C# runs a subclass's property initialisers before
        // the base constructor, but the subclass's constructor body has not run yet.
        LevelEquip.OnLevelChange += OnLevelUp;
        Resources.OnResourceChange += OnResourceChange;
    }

    /// <summary>What it raises.</summary>
    public StatType Type { get; set; }

    public LevelBase LevelEquip { get; } = new();
    public ResourceCollection Resources { get; } = new();

    /// <summary>
    /// Asks neither MayRise nor the price, so the caller has to ask CanUpdate first.
    /// </summary>
    public void IncreaseLevel() => LevelEquip.IncreaseCurrentLevel();

    protected abstract void OnLevelUp(LevelBase sender, LevelChangeEventArgs args);

    protected virtual void OnResourceChange(ResourceCollection sender, ResourceChangeEventArgs args) { }

    protected virtual void OnStatChange(object sender, StatChangeEventArgs args) { }
}

public readonly record struct StatChangeEventArgs(StatType Type, float Value);

public readonly record struct SpeedChangedEventArgs;

/// <summary>Whoever raises its level takes the price; the piece writes the records and saves them.</summary>
public abstract class EquipmentStat : EquipmentBase
{
    public const int LastLevel = 149;

    const int Gold = (int)TypeResourcesValue.Gold, Soul = (int)TypeResourcesValue.Soul;

    public delegate void UpdateInfo(int level, int iconId, Tavro.Stat.Stat stat, Tavro.Stat.Stat statnext, ResourceCollection resources);

    public UpdateInfo? updateUI;

    protected EquipmentStat(StatType type, int level) : base(type, level)
    {
        LevelEquip.LevelMax = LastLevel;
        // Both entries stand at 0 until the first level change fills in the prices.
        Resources.AddResource(Gold, 0);
        Resources.AddResource(Soul, 0);
    }

    /// <summary>Its bonus now, and at the next level.</summary>
    public Tavro.Stat.Stat Stat { get; } = new(0, 0);

    public Tavro.Stat.Stat StatsNext { get; } = new(0, 0);

    protected static DataCreatePlayerInfo Summary => GameManager.Instance.GetDataCreatePlayerInfo();
    protected static DataPlayer Record => GameManager.Instance.currentDataPlayer;

    public bool CanUpdate() => CanRaise(LevelEquip.Lv);

    public bool CanUpdateForGold() => CanRaise(LevelEquip.Lv, forGoldOnly: true);

    /// <summary>What a piece of this level costs to raise.</summary>
    public static int GoldAt(int level) => (int)RowOf(level).PriceGold;

    /// <summary>Some piece of the selected hero can be raised; also asked where there are no pieces, after a battle.</summary>
    public static bool CanRaiseAny(bool forGoldOnly = false) => Record is { } hero && (CanRaise(hero.itemWeapon.level, forGoldOnly)
        || CanRaise(hero.itemArmor.level, forGoldOnly) || CanRaise(hero.itemRing.level, forGoldOnly) || CanRaise(hero.itemVong.level, forGoldOnly));

    /// <summary>Equipment stays below its hero.</summary>
    public static bool MayRise(int level) => level < LastLevel && level < GameManager.Instance.HeroLv.Lv;

    /// <summary>One of its two prices has to be there, too.</summary>
    static bool CanRaise(int level, bool forGoldOnly = false)
    {
        // Comes before the row is looked up. With the hero at level 10 a piece at 9 may go to 10,
        // one at 10 has to wait, and at 149 it is finished whatever the hero's level.
        if (!MayRise(level)) return false;
        var row = RowOf(level);
        // Enough gold settles it; souls are looked at only when gold falls short and forGoldOnly
        // is false.
        return CanPay(Gold, row.PriceGold) || !forGoldOnly && CanPay(Soul, row.PriceSoul);
    }

    /// <summary>
    /// A price below 1 means that the currency is not on offer, not that the rise is free: with
    /// gold at 0 and souls at 5, only 5 souls will do.
    /// </summary>
    static bool CanPay(int currency, int price) => price >= 1 && ResourcesUtil.Instance.CheckResource(TypeResources.Resources, currency, price);

    /// <summary>
    /// The level must have a row, because the callers read its columns without a check for null.
    /// </summary>
    static EquipmentDataLevel RowOf(int level) => ObjectDataManager.Instance.equipmentCollection.GetDataLevel(level)!;

    protected override void OnLevelUp(LevelBase sender, LevelChangeEventArgs args)
    {
        var data = RowOf(args.NewLevel);
        Resources.UpdateResource(Gold, data.PriceGold);
        Resources.UpdateResource(Soul, data.PriceSoul);
        UpdateStats(data, RowOf(sender.LevelNext));
        // The subclasses store LevelEquip.Lv and not args.NewLevel, so LevelEquip has to hold the
        // new level before it raises the event.
        UpdateDataPlayer();
        // Has to follow UpdateDataPlayer, or the save would hold the old level.
        GameManager.Instance.SaveDataToLocal();
        updateUI?.Invoke(args.NewLevel, data.IconId, Stat, StatsNext, Resources);
    }

    protected abstract void UpdateStats(EquipmentDataLevel data, EquipmentDataLevel dataNext);

    protected abstract void UpdateDataPlayer();
}

public sealed class Weapon(StatType type, int level) : EquipmentStat(type, level)
{
    protected override void UpdateStats(EquipmentDataLevel data, EquipmentDataLevel dataNext) =>
        (Stat.BaseValue, StatsNext.BaseValue) = (data.Attack, dataNext.Attack);

    /// <summary>
    /// Assignment runs from right to left, so the hero's record and the summary get one and the
    /// same level.
    /// </summary>
    protected override void UpdateDataPlayer() => Summary.LvWeapon = Record.itemWeapon.level = LevelEquip.Lv;
}

public sealed class Armor(StatType type, int level) : EquipmentStat(type, level)
{
    protected override void UpdateStats(EquipmentDataLevel data, EquipmentDataLevel dataNext) =>
        (Stat.BaseValue, StatsNext.BaseValue) = (data.Defend, dataNext.Defend);

    protected override void UpdateDataPlayer() => Summary.LvArmor = Record.itemArmor.level = LevelEquip.Lv;
}

public sealed class Ring(StatType type, int level) : EquipmentStat(type, level)
{
    protected override void UpdateStats(EquipmentDataLevel data, EquipmentDataLevel dataNext) =>
        (Stat.BaseValue, StatsNext.BaseValue) = (data.Hp, dataNext.Hp);

    protected override void UpdateDataPlayer() => Summary.LvRing = Record.itemRing.level = LevelEquip.Lv;
}

public sealed class Armulet(StatType type, int level) : EquipmentStat(type, level)
{
    protected override void UpdateStats(EquipmentDataLevel data, EquipmentDataLevel dataNext) =>
        (Stat.BaseValue, StatsNext.BaseValue) = (data.Critical, dataNext.Critical);

    protected override void UpdateDataPlayer() => Summary.LvVong = Record.itemVong.level = LevelEquip.Lv;
}
