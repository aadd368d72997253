namespace Tavro.Bench;

/// <summary>What the player buys: skills, gear, and now and then something nice.</summary>
sealed partial class Visit
{
    const int PriceOfCostume = 60, SoulForBadDays = 10;

    /// <summary>Of all soul, this share is kept for the heroes that have to be bought.</summary>
    const float ShareForHeroes = .5f;

    static long Gold => ResourcesUtil.Instance.GetResourceGold();
    static long Soul => ResourcesUtil.Instance.GetResourceSoul();

    long SoulKept => SavedForHeroes + SoulForBadDays + (diary.Knows("costume") ? 0 : PriceOfCostume);

    static List<PurchaseHeroData> Sold => ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas;

    static long SavedForHeroes
    {
        get
        {
            var bought = Sold.Where(static hero => Manager.dataPlayerCreated.IsUnlockedHero(hero.HeroId)).ToList();
            if (bought.Count == Sold.Count) return 0;
            var earned = Soul + GameCounter.Instance.allTimeCounterData.SpenedSoul;
            return Math.Min(Soul, (long)(earned * ShareForHeroes) - bought.Sum(static hero => (long)hero.Gem));
        }
    }

    /// <summary>Things that can be made or worn first, then skills, and gear for the rest of the gold.</summary>
    void Grow()
    {
        diary.NoteFirsts();
        if (IsOnTheWay) return;
        TakeForDeeds();
        TakeBehind(Menu.controlPanelRight.buttonOnlineGift);
        if (Modes.CanUnlockAccessory)
        {
            if (!IsBagNearlyFull) OpenChests();
            UseBag();
        }
        if (!diary.Knows("costume") && Soul >= SoulKept && Menu.controlPanelRight.buttonCostume.Object.ActiveInTree) BuyCostume();
        if (Array.Exists(MainMenuController.Instance!.ListSkillPlayer, IsPayable)) Learn();
        if (MainMenuController.Instance!.CanUpdateEquipment()) Equip();
        diary.NoteFirsts();
        MeetHero();
    }

    /// <summary>Pays or puts on what a defeat has led to, and goes back.</summary>
    /// <returns>False in any other window.</returns>
    bool GrowsAsLed()
    {
        switch (Window)
        {
            case TypeWindowInMainMenu.Update: RaiseGear(); break;
            case TypeWindowInMainMenu.Skill: RaiseSkills(); break;
            case TypeWindowInMainMenu.Accessories:
                if (Sees("btnEquip")) Click("btnEquip");
                break;
            default: return false;
        }
        Play(IsLessonWaiting ? "follow" : "press Escape; run .5");
        return true;
    }

    static bool IsPayable(SkillPlayer node) => !node.IsHighest && node.CheckIsActive() && node.CheckLevelUpdateByGold() && node.GoldUpgrade <= Gold;

    void Learn()
    {
        Go("buttons/skill");
        RaiseSkills();
    }

    void RaiseSkills()
    {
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
        RaiseGear();
    }

    void RaiseGear()
    {
        var gear = Menu.controlUpgradeEquipment!;
        TypeUIUpdateChar[] pieces = [gear.weapon, gear.armor, gear.ring, gear.armulet];
        while (pieces.Where(static piece => piece.btnUpdateGold.Usable).MinBy(static piece => piece.valgold) is { } next)
            if (!(next.valgold <= Gold ? Click(next.btnUpdateGold) : next.valgem <= Soul - SoulKept && Click(next.btnUpdateGem)))
                return;
    }

    /// <summary>The costume on the shop's stage, which is worn from then on.</summary>
    void BuyCostume()
    {
        Go("buttonCostume");
        if (!Click("itemStore1/buy1Obj") || !Click("\"Yes\"") || !Click("\"OK\"")) return;
        diary.Meet("costume");
    }

    /// <summary>The next hero for what was kept; the player stays with the own one.</summary>
    void MeetHero()
    {
        if (Sold.Find(static hero => ControlUICreateCharacter.OfferOf(hero.HeroId) == HeroOffer.Sold) is not { } next || SavedForHeroes < next.Gem) return;
        var name = ObjectDataManager.Instance.GetHero(next.HeroId).NameLocalize;
        Clear();
        Play($"run 1; press Escape; press Escape; wait SelectCharacter; run .5; click new-hero; run .5; click \"{name}\"");
        Play("click purchase/gem; run .5; click \"Yes\"; run .5; click \"OK\"; run .3");
        Play("click create/back; run .5; click selection/play; wait mainMenu; run 1.5");
        diary.Meet($"hero: {name}");
    }
}
