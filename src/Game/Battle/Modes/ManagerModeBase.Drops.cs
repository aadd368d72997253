/*
 * Turns a fallen enemy into experience and loot on the map. OnEnemyDie gives the experience at
 * once, then DropBonus may leave a potion, and ThrowItemInMap throws gold, a material or recipe,
 * and event coins. Souls, bagged rewards and gold shaken out by hits come in through methods of
 * their own. Each of these ends in Drop, which keeps the place between the gates, sets the depth
 * and takes the object from SmartPool; its caller then throws the object with its value or kind.
 */
using System.Collections.Immutable;

namespace Tavro.Battle;

/// <summary>What enemies leave on the map.</summary>
public abstract partial class ManagerModeBase
{
    protected const float PickupDepth = -8;
    const float ItemDepth = -6.5f;

    /// <summary>What falls behind a gate could never be picked up.</summary>
    const float WithinGate = .6f;

    /// <summary>
    /// A range for the number of coins, not for their worth; DropGoldAccessory hands it to
    /// DropGold.
    /// </summary>
    static readonly Vector2 coinsOfStat = new(3, 5);

    /// <summary>The potions by their rows in the table.</summary>
    static readonly ImmutableArray<TypeBonusInMap> potions = [TypeBonusInMap.HP, TypeBonusInMap.Speed, TypeBonusInMap.Atk, TypeBonusInMap.Def];

    /// <summary>The gold coins that lie on the map.</summary>
    public readonly List<SceneObject> listCoinInGame = [];

    /// <summary>
    /// The chance for each fallen enemy. At 0, ThrowItemInMap does not even ask for FestivalCoin.
    /// </summary>
    [Live] public float rateDropEventCoin;

    /// <summary>
    /// Fetched on first use and then kept by this mode, as are the templates below.
    /// </summary>
    public SceneObject objCoin => field ??= Templates.Current.Get("Pickups/Coin");
    public SceneObject objEventCoin => field ??= Templates.Current.Get("Pickups/EventCoin");
    public SceneObject objSoul => field ??= Templates.Current.Get("Pickups/Soul");
    public SceneObject objAccessory => field ??= Templates.Current.Get("Pickups/Item");
    public SceneObject objDropHPB => field ??= Templates.Current.Get("Pickups/PotionHP");
    public SceneObject objDropSpeedB => field ??= Templates.Current.Get("Pickups/PotionSpeed");
    public SceneObject objDropAtkB => field ??= Templates.Current.Get("Pickups/PotionAtk");
    public SceneObject objDropDefB => field ??= Templates.Current.Get("Pickups/PotionDef");
    public SpriteImage spriteBonusInGames => field ??= Art.Of("effects/item-bag");

    /// <summary>
    /// Event coins and souls are not preloaded, so their templates are fetched only when first
    /// needed.
    /// </summary>
    void InitItems()
    {
        var pool = SmartPool.Instance;
        pool.Preload(objHp, 4);
        pool.Preload(objCoin, 10);
        foreach (var kind in potions) pool.Preload(PotionTemplate(kind), 2);
        pool.Preload(objAccessory, 2);
    }

    public void OnEnemyDie(EnemyController enemy)
    {
        // Such a boss leaves nothing at all, not even experience.
        if (enemy.isBoss && enemy.dontCountDie) return;
        AddExpToPlayer(enemy.Level.ExpCurrent, true);
        DropBonus(enemy.Position, false);
        ThrowItemInMap(enemy);
    }

    /// <summary>
    /// Despite its name, cantDropGold also holds back materials, recipes and event coins;
    /// experience and the potion do not depend on it.
    /// </summary>
    public void ThrowItemInMap(EnemyController enemy)
    {
        if (enemy.cantDropGold) return;
        ThrowCoinInMap(enemy);
        DropAccessory(enemy);
        if (rateDropEventCoin > 0 && FestivalCoin.IsFound) ThrowEventCoin(enemy);
    }

    /// <summary>
    /// T must be a component that the template carries. Only X and Y of the place count, since
    /// depth replaces its Z.
    /// </summary>
    protected static T Drop<T>(SceneObject template, Vector3 place, float depth) where T : Pickup
    {
        // Math.Clamp throws if its lower bound exceeds the upper, so gates no more than 1.2 apart
        // leave X as it is. With gates at 0 and 10, an X of 12 becomes 9.4.
        if (ManagerStateCamera.Instance is { } camera && camera.posRightGate - camera.posLeftGate > 2 * WithinGate)
            place.X = Math.Clamp(place.X, camera.posLeftGate + WithinGate, camera.posRightGate - WithinGate);
        return SmartPool.Instance.Spawn(template, place with { Z = depth }).Get<T>()!;
    }

    // ---- coins and souls ----

    public void ThrowCoinInMap(EnemyController enemy) => DropGold(enemy.coin_drop, enemy.GetRangeDropCoin(), enemy.posShowLostHp.Position);

    /// <summary>Splits the gold into some coins, but into no more where the map is full of them.</summary>
    public void DropGold(int value, Vector2 rangeCoin, Vector3 position)
    {
        // Rounded up, so a bonus that makes 10.2 gold pays 11.
        var total = (int)MathF.Ceiling(HeroStat.addGoldDrop.GetFinal(value));
        // No more pieces than gold, so that no coin is worth 0.
        var pieces = Math.Min(CoinInGame.count > UtilityGame.MAX_COIN_IN_MAP ? 1 : (int)RandNumber.Random(rangeCoin.X, rangeCoin.Y), total);
        var (each, rest) = Math.DivRem(total, pieces);
        for (var i = 0; i < pieces; i++) SpawnCoinInMap(each, position);
        // The remainder is a coin of its own, beyond the drawn number: 11 gold in 4 pieces gives
        // four coins of 2 and one of 3. A single piece leaves no remainder.
        if (rest > 0) SpawnCoinInMap(rest, position);
    }

    public void SpawnCoinInMap(int valueCoin, Vector3 position)
    {
        var coin = Drop<CoinInGame>(objCoin, position, PickupDepth);
        listCoinInGame.Add(coin.Object);
        coin.ThrowCoin(valueCoin);
    }

    /// <summary>The gold that some accessories shake out with every hit.</summary>
    public void DropGoldAccessory(PlayerController hero, Vector3 position)
    {
        // The amount comes from the given hero's accessory, but DropGold still adds the gold bonus
        // of mController to it.
        if (hero.stat is StatPlayerController { dropGold: { Enable: true } gold } && !ModeManager.Instance.IsDuel)
            DropGold((int)gold.GetFinal(), coinsOfStat, position);
    }

    public void ThrowEventCoin(EnemyController enemy)
    {
        // Special is asked before boss, so a special boss throws 3 coins, not 5.
        if (!GameManager.Instance.isTryingHero && rateDropEventCoin > RandNumber.Random01())
            ThrowEventCoin(enemy.Position, enemy.isSpecial ? 3 : enemy.isBoss ? 5 : 1);
    }

    public void ThrowEventCoin(Vector3 position, int quantity)
    {
        for (var i = 0; i < quantity; i++) Drop<EventCoinInGame>(objEventCoin, position, PickupDepth).ThrowCoin(1);
    }

    public virtual void DropSoul(EnemyController enemy) => DropSoul(enemy.posShowLostHp.Position);

    public void DropSoul(Vector3 position) => Drop<SoulInGame>(objSoul, position, PickupDepth).ThrowSoul(1);

    // ---- potions ----

    /// <summary>By chance, but in the arena for sure.</summary>
    public virtual BonusInGame? DropBonus(Vector3 position, bool isPVP) =>
        isPVP || ObjectDataManager.Instance.dataCreatePlayer.rateDropPotion > RandNumber.Random01() ? CreateBonus(DrawPotion(), position) : null;

    /// <summary>A potion in a bag, somewhere in the middle of the field.</summary>
    public BonusInGame DropReward()
    {
        var camera = ManagerStateCamera.Instance;
        // The draw is halved along with the gates, so the bag lies at most 1.5 from the middle:
        // gates at 10 and 30 with a draw of 2 give 21.
        var place = new Vector3((camera.posLeftGate + camera.posRightGate + RandNumber.Random(-3, 3)) / 2, ManagerMapBase.Instance.groundY, 0);
        var reward = CreateBonus(DrawPotion(), place);
        // Only the picture changes; the potion keeps the kind it was thrown with.
        reward.spriteRender.Image = spriteBonusInGames;
        return reward;
    }

    /// <summary>
    /// The id is a row in potions and decides both the template and the kind given to ThrowBonus.
    /// </summary>
    public BonusInGame CreateBonus(int bonusId, Vector3 position)
    {
        var potion = GetBonusById(bonusId, position);
        potion.ThrowBonus(GetTypeBonusById(bonusId));
        return potion;
    }

    public BonusInGame GetBonusById(int bonusId, Vector3 position) =>
        Drop<BonusInGame>(PotionTemplate(GetTypeBonusById(bonusId)), position, PickupDepth);

    /// <summary>
    /// An id outside the table gives the enum's zero value instead of an exception.
    /// </summary>
    public static TypeBonusInMap GetTypeBonusById(int bonusId) => potions.ElementAtOrDefault(bonusId);

    /// <summary>How strong a kind of potion is, and for how long.</summary>
    public static CSVDataPotionInGame? GetDataPotion(TypeBonusInMap kind) =>
        ObjectDataManager.Instance.listDataPotionInGame.ElementAtOrDefault(potions.IndexOf(kind));

    SceneObject PotionTemplate(TypeBonusInMap kind) => kind switch
    {
        TypeBonusInMap.Speed => objDropSpeedB,
        TypeBonusInMap.Atk => objDropAtkB,
        TypeBonusInMap.Def => objDropDefB,
        _ => objDropHPB,
    };

    static int DrawPotion()
    {
        var drawn = RandNumber.Random01();
        // Each rateDrop is an upper limit, so the rows must ascend and stand in the order of
        // potions. With limits .4, .7, .9 and 1, a draw of .5 gives row 1, Speed. If no row fits,
        // FindIndex gives -1, which becomes row 0, HP.
        return Math.Max(ObjectDataManager.Instance.listDataPotionInGame.FindIndex(row => drawn <= row.rateDrop), 0);
    }

    // ---- materials and recipes ----

    protected static bool MayDropItem(EnemyController enemy) => GameManager.Instance.dataPlayerCreated.Inventory.IsDropInGame && enemy.id >= 0;

    public virtual void DropAccessory(EnemyController enemy)
    {
        if (!MayDropItem(enemy)) return;
        // A failure in the tables costs only this drop: it is logged, and ThrowItemInMap goes on
        // to the event coins.
        try
        {
            // One draw decides both, so recipeDrop includes the share of materialDrop. With .3 and
            // .5, a draw of .2 gives a material, .4 a recipe and .6 nothing.
            var (chances, drawn) = (AccessoriesHelper.GetMonsterDropData(enemy.id), RandNumber.Random01());
            if (drawn < chances.materialDrop)
            {
                var table = AccessoriesHelper.GetDropRateMaterialData(LevelMap, enemy.id);
                DropRow(TypeResources.Materials, FavouredMaterial(table) ?? Draw(table));
            }
            else if (drawn < chances.recipeDrop) DropRow(TypeResources.Recipes, Draw(AccessoriesHelper.GetDropRateRecipeData(LevelMap, enemy.id)));
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            Log.Error(UtilityGame.Format("{0}_{1}", LevelMap, enemy.id));
        }

        static DropItemRange? Draw(DropRateData table) => RandNumber.Pick(table.dropRate, static row => row.rate);

        void DropRow(TypeResources kind, DropItemRange? row)
        {
            if (row is null) Log.Info("Cant not find valid data");
            else CreateAccessory(kind, row, enemy.posShowLostHp.Position);
        }
    }

    /// <summary>
    /// Takes the first of the lucky items that this table holds. Null, for no luck or no match,
    /// sends DropAccessory back to the ordinary draw.
    /// </summary>
    DropItemRange? FavouredMaterial(DropRateData table) =>
        HeroStat.dropRateMaterial is { Enable: true } luck && RandNumber.Random01() < luck.Rate
            ? luck.Items.Select(table.GetDropItem).FirstOrDefault(static row => row is not null)
            : null;

    public void CreateAccessory(TypeResources type, DropItemRange dropRow, Vector3 position) =>
        CreateAccessory(new Item(type, dropRow.idItem, RandNumber.Random(dropRow.minNumber, dropRow.maxNumber + 1)), position);

    public AccessoryInGame CreateAccessory(Item item, Vector3 position)
    {
        var thing = Drop<AccessoryInGame>(objAccessory, position, ItemDepth);
        thing.ThrowAccessory(item.type, item.id, item.value);
        return thing;
    }
}
