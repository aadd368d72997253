namespace Tavro.Profile;

/// <summary>
/// The one door to everything that the player owns. It works on the lists of the saved records, and every operation
/// is whole: it happens and is saved at once, or nothing has changed and the answer is false.
/// </summary>
public sealed partial class ResourcesUtil : SingletonMonoDontDestroy<ResourcesUtil>
{
    readonly UserResourceItem currencies = new();
    readonly UserResourceCollectionValue powerUps = new();
    readonly UserResourceCollection skins = new();
    readonly UserResourceCollectionItem<ItemDistinc> accessories = new();
    readonly UserResourceCollectionItem<ItemDistinc> recipes = new();
    readonly UserResourceCollectionItem<ItemStack> materials = new();
    readonly UserResourceCollectionItem<ItemStack> cards = new();
    readonly UserResourceCollectionItem<ItemStack> crystals = new();
    readonly UserResourceCollectionItem<ItemStack> keys = new();
    readonly UserResourceCollectionItem<ItemStack> fragments = new() { stackCount = UtilityGame.limitSlotInventory2 };
    readonly UserResourceCollectionItem<ItemStack> rarityFragments = new() { stackCount = UtilityGame.limitSlotInventory2 };
    readonly UserResourceCollectionItem<ItemStack> chests = new();

    static GameManager Manager => GameManager.Instance;

    /// <summary>The live view of a kind; kinds that are not held as amounts have none.</summary>
    public UserResource? GetResource(TypeResources kind) => kind switch
    {
        TypeResources.Resources => currencies,
        TypeResources.PowerUp => powerUps,
        TypeResources.Skin => skins,
        _ => Bag(kind),
    };

    UserResourceInventory? Bag(TypeResources kind) => kind switch
    {
        TypeResources.Accessory => accessories,
        TypeResources.Materials => materials,
        TypeResources.Recipes => recipes,
        TypeResources.Cards => cards,
        TypeResources.Crystals => crystals,
        TypeResources.KeyItem => keys,
        TypeResources.FragmentAccessory => fragments,
        TypeResources.FragmentRarityAccessory => rarityFragments,
        TypeResources.ChestItem => chests,
        _ => null,
    };

    // ---- the records behind it ----

    /// <summary>Takes up the profile that was just loaded. A new player begins with what the design gives.</summary>
    public void InitPlayer(bool isNew)
    {
        var profile = Manager.dataPlayerCreated;
        var bag = profile.Inventory;
        currencies.eventChangeValue = null;
        currencies.SetValue(bag.resources);
        if (isNew)
        {
            var start = ObjectDataManager.Instance.dataCreatePlayer;
            Start(TypeResourcesValue.Gold, start.gold);
            Start(TypeResourcesValue.Soul, start.soul);
            Start(TypeResourcesValue.Skip, start.skip);
            Start(TypeResourcesValue.Stamina, start.stamina);
        }
        else
        {
            // Earlier versions knew these currencies only outside the bag.
            Start(TypeResourcesValue.Gold, profile._gold);
            Start(TypeResourcesValue.Soul, profile._gems);
            Start(TypeResourcesValue.Skip, profile._skips);
            Start(TypeResourcesValue.CoinNormal, profile._coinNormal);
            Start(TypeResourcesValue.CoinVip, profile._coinVip);
            Start(TypeResourcesValue.LadderPoint, profile._ladderPoint);
        }
        currencies.eventChangeValue = TellChange;
        accessories.SetValue(bag.accessories);
        recipes.SetValue(bag.recipes);
        materials.SetValue(bag.materials);
        cards.SetValue(bag.cards);
        crystals.SetValue(bag.crystals);
        keys.SetValue(bag.keyItem);
        fragments.SetValue(bag.fragmentAccessories);
        rarityFragments.SetValue(bag.fragmentRarityAccessories);
        chests.SetValue(bag.chestItem);

        void Start(TypeResourcesValue currency, long amount) => currencies.AddOrOverrideValue((int)currency, amount);
    }

    /// <summary>Takes up the hero who was just selected, or lets go of the last one when there is none.</summary>
    public void InitCharacter()
    {
        if (Manager.currentDataPlayer is not { } hero)
        {
            powerUps.SetValue([]);
            skins.SetValue([]);
            return;
        }
        if (hero.Stamina > 0) currencies.AddValue((int)TypeResourcesValue.Stamina, hero.Stamina);
        hero.Stamina = 0;
        powerUps.SetValue(new Dictionary<TypeMode, List<DataPowerUp>>
        {
            [TypeMode.PVEMode] = hero.listDataPowerUpMap,
            [TypeMode.PVPMode] = hero.listDataPowerUpPVPMode,
            [TypeMode.TrickMode] = hero.listDataPowerUpTrickMode,
            [TypeMode.SurvivalMode] = hero.listDataPowerUpServival,
        });
        skins.SetValue(Manager.dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(Manager.selectedHeroId).ownedSkinsId);
    }

    /// <summary>Before the profile is written: the currencies that it also holds by name, and the order of the bag.</summary>
    public void SavePlayerCreatePlayer()
    {
        var profile = Manager.dataPlayerCreated;
        profile._gold = GetResourceGold();
        profile._gems = GetResourceSoul();
        profile._skips = GetResourceSkip();
        profile._coinNormal = GetResourceCoinNormal();
        profile._coinVip = GetResourceCoinVip();
        profile._ladderPoint = (int)GetResourceLadderPoint();
        profile.Inventory.SortAll();
    }

    /// <summary>For the screens, after changes that they were told of have been taken back.</summary>
    internal static void TellAllCurrencies() => UtilityGame.ForEachEnum<TypeResourcesValue>(static currency => TellChange((int)currency));

    static void TellChange(int currency)
    {
        EventID? change = (TypeResourcesValue)currency switch
        {
            TypeResourcesValue.Gold => EventID.ChangeGold,
            TypeResourcesValue.Soul => EventID.ChangeSoul,
            TypeResourcesValue.Skip => EventID.ChangeSkip,
            TypeResourcesValue.Stamina => EventID.ChangeStamina,
            TypeResourcesValue.LadderPoint => EventID.ChangeLadderPoint,
            TypeResourcesValue.CoinNormal => EventID.ChangeCoinNormal,
            TypeResourcesValue.CoinVip => EventID.ChangeCoinVip,
            TypeResourcesValue.EventCoin => EventID.ChangeEventCoin,
            _ => null,
        };
        if (change is { } id) EventDispatcher.Instance.PostEvent(id, EventDispatcher.Instance);
    }
}
