namespace Tavro.Profile;

/// <summary>Giving, taking and trading.</summary>
public sealed partial class ResourcesUtil
{
    /// <summary>
    /// Gives so many of a thing. Experience goes to the selected hero; for a costume the id is the hero's, with any
    /// negative number for the selected one, and the amount is the costume.
    /// </summary>
    public bool AddResource(TypeResources kind, int id, int amount, bool save)
    {
        if (!Takes(kind, id)) return false;
        Manager.InOneSave(() =>
        {
            switch (kind)
            {
                case TypeResources.Resources when id == (int)TypeResourcesValue.EXP:
                    Manager.HeroLv.SetCurrentExp(Manager.HeroLv.ExpCurrent + amount);
                    break;
                case TypeResources.Hero:
                    Manager.BuyHeroComplete(id);
                    break;
                case TypeResources.Skin:
                    Manager.SetSkinOwned(Manager.HeroOfCostume(id), amount);
                    break;
                default:
                    GetResource(kind)!.AddValue(id, amount);
                    break;
            }
            if (save) Manager.SaveDataToLocal();
        });
        return true;
    }

    public bool AddResource(Item item, bool save) => AddResource(item.type, item.id, item.value, save);

    /// <summary>Gives all of it and saves once, or nothing while some of it waits for a hero to be selected.</summary>
    public bool AddResource(List<Item> items) => ReceiveItem(new ItemGroup { allItem = items });

    /// <summary>The same for a reward, power-ups for survival and trick mode included.</summary>
    public bool ReceiveItem(ItemGroup data)
    {
        if (Manager.currentDataPlayer is null && !CanReceive(data))
        {
            Log.Error("There is no hero to take the reward");
            return false;
        }
        var isAllGiven = true;
        Manager.Together(() =>
        {
            foreach (var item in data.allItem) isAllGiven &= AddResource(item, true);
            if (data.pu < 1) return;
            AddAllPowerUp(TypeMode.SurvivalMode, data.pu);
            AddAllPowerUp(TypeMode.TrickMode, data.pu);
        });
        return isAllGiven;
    }

    public void AddAllPowerUp(TypeMode mode, int amount)
    {
        if (!Takes(TypeResources.PowerUp, 0)) return;
        powerUps.AddAll(mode, amount);
        Manager.SaveDataToLocal();
    }

    /// <summary>
    /// Takes an amount: of a currency, at most what there is; of an item in the bag, named by its own number there.
    /// </summary>
    public bool SubResource(TypeResources kind, int id, int amount, bool save)
    {
        if (GetResource(kind) is not { } resource || kind == TypeResources.Skin) return false;
        Manager.InOneSave(() =>
        {
            resource.SubValue(id, amount);
            if (kind == TypeResources.Resources) GameCounter.Instance.AddUsedResourceAmount((TypeResourcesValue)id, amount);
            if (save) Manager.SaveDataToLocal();
        });
        return true;
    }

    /// <summary>Pays a price, whose items are named by what they are. Nothing is taken when it cannot be paid in full.</summary>
    public bool SubResource(Item price, bool save)
    {
        if (!CanPay(price)) return false;
        if (Bag(price.type) is not { } bag) return SubResource(price.type, price.id, price.value, save);
        bag.SubItem(price.id, price.value);
        if (save) Manager.SaveDataToLocal();
        return true;
    }

    /// <summary>Takes these items out of the bag, with all there is of each. They carry their kind.</summary>
    public void GiveItem(List<ItemAccessories> entries) => Manager.Together(() =>
    {
        foreach (var entry in entries) SubResource(entry.type, entry.idOnInventory, entry.count, true);
    });

    public bool CheckResource(TypeResources kind, int id, int amount) =>
        (kind == TypeResources.RarityItem ? GetCountItemByIdItem(kind, id) : GetResource(kind)?.GetValue(id) ?? 0) >= amount;

    public bool CheckResource(Item item) => CheckResource(item.type, item.id, item.value);

    /// <summary>Whether the player has so much; if not, they are shown where more comes from.</summary>
    public bool CheckOrSuggest(Item price)
    {
        if (CheckResource(price)) return true;
        PopupManager.Instance.OpenBuyItems(price.type, price.id, Missing(price));
        return false;
    }

    /// <summary>How much of a price the player lacks.</summary>
    public int Missing(Item price) => (int)Math.Max(price.value - (GetResource(price.type)?.GetValue(price.id) ?? 0), 0);

    /// <summary>One thing for another.</summary>
    public bool BuyResourceByIngameMoney(Item reward, Item price)
    {
        if (!CanReceive(reward.type, reward.id) || !CanPay(price)) return false;
        Manager.Together(() =>
        {
            SubResource(price, true);
            AddResource(reward, true);
        });
        this.PostEvent(EventID.BuyMoneySuccess, reward);
        return true;
    }

    /// <summary>Single accessories differ, so nobody pays with just any of them.</summary>
    bool CanPay(Item price)
    {
        var isMoney = price.type is TypeResources.Resources or TypeResources.PowerUp ||
                      price.type != TypeResources.Accessory && Bag(price.type) is not null;
        if (!isMoney) Log.Error($"Dont Support for {price.type}");
        return isMoney && CheckResource(price);
    }

    bool Takes(TypeResources kind, int id)
    {
        if (CanReceive(kind, id)) return true;
        Log.Error($"There is no place for {kind} {id}");
        return false;
    }

    bool CanReceive(ItemGroup goods) =>
        goods.allItem.TrueForAll(item => CanReceive(item.type, item.id)) && (goods.pu < 1 || Manager.currentDataPlayer is not null);

    /// <summary>Whether there is a place for this kind now; what belongs to a hero waits until one is selected.</summary>
    bool CanReceive(TypeResources kind, int id) => kind switch
    {
        TypeResources.Hero => true,
        TypeResources.Skin => id >= 0 || Manager.currentDataPlayer is not null,
        TypeResources.Resources => id != (int)TypeResourcesValue.EXP || Manager.currentDataPlayer is not null,
        TypeResources.PowerUp => Manager.currentDataPlayer is not null && id >= 0 && id < UtilityGame.listNamePowerUp.Length,
        _ => Bag(kind) is not null,
    };
}
