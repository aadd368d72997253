using Tavro.Tutorial;

namespace Tavro.Bench;

/// <summary>What the player does with gold and things.</summary>
sealed partial class Visit
{
    static long Gold => ResourcesUtil.Instance.GetResourceGold();

    /// <summary>Things that can be made or worn first, then skills, and gear for the rest of the gold.</summary>
    void Grow()
    {
        if (Modes.CanUnlockAccessory) UseBag();
        if (Array.Exists(MainMenuController.Instance!.ListSkillPlayer, IsPayable)) Learn();
        if (MainMenuController.Instance!.CanUpdateEquipment()) Equip();
    }

    static bool IsPayable(SkillPlayer node) => !node.IsHighest && node.CheckIsActive() && node.CheckLevelUpdateByGold() && node.GoldUpgrade <= Gold;

    void Learn()
    {
        Go("buttons/skill");
        while (Array.Find(MainMenuController.Instance!.ListSkillPlayer, IsPayable) is { } node)
        {
            var level = node.Level.Lv;
            if (!Click($"node{node.SkillIndex}") || !Click("btnGoldButton")) return;
            // The first fork asks whether the player is sure.
            if (Popups.IsNotificationOpening) Play("click \"Yes\"; run .3");
            if (node.Level.Lv == level) throw new InvalidOperationException($"{node.SkillBase.Name} was not raised.");
        }
    }

    /// <summary>Whatever piece is the cheapest, as long as there is gold.</summary>
    void Equip()
    {
        Go("buttons/upgrade");
        while (true)
        {
            var gear = Menu.controlUpgradeEquipment!;
            var payable = new[] { gear.weapon, gear.armor, gear.ring, gear.armulet }.Where(static piece => piece.btnUpdateGold.Usable && piece.valgold <= Gold);
            if (payable.MinBy(static piece => piece.valgold) is not { } next || !Click(next.btnUpdateGold)) return;
        }
    }

    // ---- the bag ----

    static List<int> Worn => Manager.GetCurrDataPlayerCreated().IdAccessory;

    void UseBag()
    {
        if (ReadyRecipes.Any) Craft();
        for (var better = BetterToWear(); better is not null; better = BetterToWear())
            if (!Wear(better))
                return;
    }

    /// <summary>The cheapest first, and none that would take more than half of the gold.</summary>
    void Craft()
    {
        Go("buttonAccessory", "tabCraft");
        while (BagPages.ReadyRecipe is { } recipe && recipe.data.craftPriceGold is > 0 and var price && price <= Gold / 2)
        {
            if (!Click(recipe) || !Click("btnGold") || !Click("\"Yes\"") || !Click("btnClaim")) return;
            Play("run .6");
        }
    }

    /// <summary>Something that the hero may wear and that is worth more than what is worn.</summary>
    ItemDistinc? BetterToWear()
    {
        var owned = ResourcesUtil.Instance.GetResourceAccessory();
        var worn = owned.FindAll(static thing => Worn.Contains(thing.idOnInventory));
        var best = owned.Where(thing => !worn.Exists(other => other.idItem == thing.idItem) && IsForHero(thing)).MaxBy(WorthOf);
        return best is not null && (Worn.Contains(-1) || worn.Exists(other => WorthOf(other) < WorthOf(best))) ? best : null;
    }

    static bool IsForHero(ItemDistinc thing) => AccessoriesHelper.GetAccessoryData(thing.idItem) is var design
        && design.levelRequired <= Manager.HeroLv.UILevel && (!design.isRequiredHero || design.heroIDRequired.Contains(Manager.selectedHeroId));

    static int WorthOf(ItemDistinc thing) =>
        AccessoriesHelper.GetAccessoryData(thing.idItem) is var design ? ((int)design.rarity * 1000 + design.levelRequired) * (10 + thing.level) : 0;

    bool Wear(ItemDistinc thing)
    {
        Go("buttonAccessory", "tabInventory", "pageAccessory");
        // A lesson on the way may have seen to it.
        if (Worn.Contains(thing.idOnInventory)) return true;
        if (!Worn.Contains(-1))
        {
            var worst = Menu.controlAccessory!.Object.GetAll<SlotEquipAccessoryUI>().MinBy(static place => WorthOf((ItemDistinc)place.item!))!;
            Touch(worst.takeOff);
        }
        var cell = Menu.controlAccessory!.Object.GetAll<ItemAccessoryUI>().Find(cell => cell.item == thing);
        return cell is not null && Click(cell) && Click("btnEquip");
    }
}
