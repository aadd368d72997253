namespace Tavro.Bench;

/// <summary>What the player buys: skills, gear, and now and then something nice.</summary>
sealed partial class Visit
{
    const int PriceOfCostume = 350, SoulForBadDays = 60;

    static readonly string[] costumes = ["Harvest Hand", "Beekeeper", "Deep Diver", "Red Fox", "Cherry Blossom"];

    static long Gold => ResourcesUtil.Instance.GetResourceGold();
    static long Soul => ResourcesUtil.Instance.GetResourceSoul();

    long SoulKept => SoulForBadDays + (diary.Knows("costume") ? 0 : PriceOfCostume);

    /// <summary>Things that can be made or worn first, then skills, and gear for the rest of the gold.</summary>
    void Grow()
    {
        if (Modes.CanUnlockAccessory) UseBag();
        if (!diary.Knows("costume") && Soul >= SoulKept) BuyCostume();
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

    /// <summary>Whatever piece is the cheapest, as long as there is gold, and then soul that is not kept for a costume or a bad day.</summary>
    void Equip()
    {
        Go("buttons/upgrade");
        var gear = Menu.controlUpgradeEquipment!;
        TypeUIUpdateChar[] pieces = [gear.weapon, gear.armor, gear.ring, gear.armulet];
        while (pieces.Where(static piece => piece.btnUpdateGold.Usable).MinBy(static piece => piece.valgold) is { } next)
            if (!(next.valgold <= Gold ? Click(next.btnUpdateGold) : next.valgem <= Soul - SoulKept && Click(next.btnUpdateGem)))
                return;
    }

    /// <summary>One costume for soul, which is worn from then on.</summary>
    void BuyCostume()
    {
        Go("buttonCostume");
        if (Menu.Object.GetAll<Label>().Find(static label => label.Text == costumes[Manager.selectedHeroId]) is not { } costume) return;
        if (!Click(costume) || !Click("SkinEquip/buy1Obj") || !Click("\"Yes\"") || !Click("\"OK\"")) return;
        _ = Click("tabWardrobe") && Click("equipButton");
        diary.Meet("costume");
    }
}
