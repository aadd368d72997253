namespace Tavro.HeroUI;

/// <summary>What would make the selected hero stronger right now. It is also asked after a battle, where there is no menu.</summary>
public static class HeroGrowth
{
    /// <summary>
    /// Whoever holds the price of so many levels of his usual gear is not saving for one. Measured by the weapon, which most raise first, stages' worth of
    /// gold lay idle later on.
    /// </summary>
    const int LevelsOfIdleGold = 2;

    /// <summary>Whoever holds so many lacks them at the next boss.</summary>
    const int LevelsOfMuchGold = 3;

    /// <summary>A level of a skill costs about as much as so many of the gear that a hero has by then. Where it costs more, his gear is behind.</summary>
    const float GearLevelsOfSkill = 1.2f;

    /// <summary>A level of a passive skill is worth about so much of one of gear.</summary>
    const float PassivePerGear = .6f;

    /// <summary>A step of all gear makes a hero as much stronger as so many levels.</summary>
    public const int LevelsPerStep = 2;

    const int WeaponOfBeginner = 4;

    /// <summary>What the other pieces reach before the amulet is begun.</summary>
    const int LevelsBeforeAmulet = 4;

    const float FarBehind = .6f;

    public static bool HasGear => EquipmentStat.CanRaiseAny();

    public static bool HasSkill => SkillPlayer.CanRaiseAny(SkillPlayer.ReadTree());

    public static bool HasAccessory => ToWear is not null;

    /// <summary>A thing from the bag, or else with its recipe what could be made for a free place on the hero, or finer than all that he wears.</summary>
    public static (AccessoryData Thing, RecipeData? Recipe)? ToWear =>
        SpareAccessories.ToPutOn is { } spare ? (spare, null)
        : SpareAccessories.FinerToMake is { } finer ? (finer.Accessory()!, finer)
        : ModeManager.Instance.CanUnlockAccessory && SpareAccessories.HasFreePlace
            && ReadyRecipes.First is { } recipe && !GameManager.Instance.CheckEquippedAccessory(recipe.idAccessory) ? (recipe.Accessory()!, recipe)
        : null;

    /// <summary>Nothing has been done for it yet.</summary>
    public static bool IsGearBare =>
        GameManager.Instance.currentDataPlayer is { itemWeapon.level: 0, itemArmor.level: 0, itemRing.level: 0, itemVong.level: 0 };

    /// <summary>The middle of the four pieces.</summary>
    public static double GearLevel => GameManager.Instance.currentDataPlayer is { } hero
        ? (hero.itemWeapon.level + hero.itemArmor.level + hero.itemRing.level + hero.itemVong.level) / 4.0
        : 0;

    /// <summary>
    /// How far somebody gets by his gear: the least of weapon, armour and ring, since all the gold in one of them lets him fall to a few blows. The amulet
    /// is nobody's hindrance.
    /// </summary>
    public static int ReliableGear(DataPlayer hero) => Math.Min(hero.itemWeapon.level, Math.Min(WorthOfArmour(hero), hero.itemRing.level));

    /// <summary>What a hero of this level has paid for by then, both as players count levels: that of the last stage that is meant for him.</summary>
    public static int UsualGearAt(int heroLevel) => LevelBase.Displayed(MapLevelManager.Instance.listAllMap.SelectMany(static map => map.listMapState)
        .SelectMany(static stage => stage.heroLevels.Zip(stage.heroGear))
        .Where(told => told.First <= heroLevel).Select(static told => told.Second).DefaultIfEmpty().Max());

    /// <summary>The levels that his gear is worth beyond a third of his own, which few have who do not play every mode.</summary>
    public static int LevelsOfGear(DataPlayer hero)
    {
        var level = LevelBase.Displayed(hero.Level);
        return Math.Clamp(LevelsPerStep * (ReliableGear(hero) - level / 3), 0, level / 4);
    }

    /// <summary>
    /// A level of armour takes far less off a blow than one of the ring adds to health. At a third of the level it costs so much less that it is as well paid;
    /// whoever was sent to it later paid a battle's gold for what he could not feel.
    /// </summary>
    static int WorthOfArmour(DataPlayer hero) => 3 * hero.itemArmor.level;

    /// <summary>Few blows are critical, so its levels bring little. But at a sixth of the others' they cost next to nothing.</summary>
    static int WorthOfAmulet(DataPlayer hero) => LevelsBeforeAmulet + 6 * hero.itemVong.level;

    /// <summary>
    /// The key of armour or ring and its level, where it is far behind the weapon. Many put all their gold into that one, win for an hour, and then fall to
    /// a single blow.
    /// </summary>
    public static (string Name, int Level)? PieceBehind
    {
        get
        {
            if (GameManager.Instance.currentDataPlayer is not { itemWeapon.level: > WeaponOfBeginner } hero) return null;
            var (armour, ring) = (WorthOfArmour(hero), hero.itemRing.level);
            if (Math.Min(armour, ring) >= FarBehind * hero.itemWeapon.level) return null;
            return armour <= ring ? ("label_armour", hero.itemArmor.level) : ("label_ring", ring);
        }
    }

    /// <summary>
    /// What the next gold for gear is best spent on: the piece that lags behind, since each step costs more than the one before.
    /// </summary>
    public static EquipmentType? NextPiece
    {
        get
        {
            if (GameManager.Instance.currentDataPlayer is not { } hero) return null;
            var next = new (EquipmentType Piece, int Level, int Worth)[]
            {
                (EquipmentType.Weapon, hero.itemWeapon.level, hero.itemWeapon.level),
                (EquipmentType.Armor, hero.itemArmor.level, WorthOfArmour(hero)),
                (EquipmentType.Ring, hero.itemRing.level, hero.itemRing.level),
                (EquipmentType.Amulet, hero.itemVong.level, WorthOfAmulet(hero)),
            }.Where(static piece => EquipmentStat.MayRise(piece.Level)).ToArray();
            return next.Length == 0 ? null : next.MinBy(static piece => piece.Worth).Piece;
        }
    }

    /// <summary>One more button in battles changes them more than any step of what is there.</summary>
    public static string? NewSkill => SkillPlayer.NewForBattles(SkillPlayer.ReadTree())?.SkillBase.Name;

    /// <summary>The first gold of a new hero belongs to his gear.</summary>
    public static bool HasNewSkill => !IsGearBare && NewSkill is not null;

    /// <summary>Only while a new skill can be paid or much gold lies idle: else the player may be saving it.</summary>
    public static TypeWindowInMainMenu AdviceOnTheWay => HasNewSkill ? TypeWindowInMainMenu.Skill
        : HasGoldFor(LevelsOfIdleGold) ? Advice : TypeWindowInMainMenu.None;

    public static bool HasMuchToSpend => HasGoldFor(LevelsOfMuchGold) && Advice != TypeWindowInMainMenu.None;

    static bool HasGoldFor(int levels) => ResourcesUtil.Instance.GetResourceGold() >= levels * EquipmentStat.GoldAt((int)GearLevel);

    /// <summary>
    /// The window that helps most; none where everything is done. Soul is not counted, since it may be kept for a hero. Once gear is begun, a new button in
    /// battles comes first, then something finer than all that he wears or could make. Then come the other skills: gear nearly always has a level that can be
    /// paid, and would leave no gold for them. But one more level of a skill waits for gear that is behind, and one without a button also for gear that is
    /// hardly dearer: nobody feels two hundredths of anything.
    /// </summary>
    public static TypeWindowInMainMenu Advice
    {
        get
        {
            var hasGear = EquipmentStat.CanRaiseAny(forGoldOnly: true);
            var tree = SkillPlayer.ReadTree();
            var skill = SkillPlayer.BestToRaise(tree);
            return hasGear && IsGearBare ? TypeWindowInMainMenu.Update
                : SkillPlayer.NewForBattles(tree) is not null ? TypeWindowInMainMenu.Skill
                : SpareAccessories.FinerThanWorn is not null || SpareAccessories.FinerToMake is not null ? TypeWindowInMainMenu.Accessories
                : skill?.CanPayWith(TypeResourcesValue.Gold) == true && !(hasGear && IsAfterGear(skill)) ? TypeWindowInMainMenu.Skill
                : hasGear ? TypeWindowInMainMenu.Update
                : HasAccessory ? TypeWindowInMainMenu.Accessories
                : TypeWindowInMainMenu.None;
        }
    }

    /// <summary>
    /// Who has just been to one of them, and still has gold for the other. Players who were sent to their skills again and again went home each time for a
    /// better weapon.
    /// </summary>
    public static TypeWindowInMainMenu Besides(TypeWindowInMainMenu window) => window switch
    {
        TypeWindowInMainMenu.Skill when EquipmentStat.CanRaiseAny(forGoldOnly: true) => TypeWindowInMainMenu.Update,
        TypeWindowInMainMenu.Update when SkillPlayer.BestToRaise(SkillPlayer.ReadTree())?.CanPayWith(TypeResourcesValue.Gold) == true =>
            TypeWindowInMainMenu.Skill,
        _ => window,
    };

    static bool IsAfterGear(SkillPlayer skill) => skill.IsForIncome || skill.IsEquip && (PieceBehind is not null
        || skill.SkillBase is not SkillActive && skill.GoldUpgrade > PassivePerGear * EquipmentStat.GoldAt((int)GearLevel)
        || LevelBase.Displayed(ReliableGear(GameManager.Instance.currentDataPlayer)) < UsualGearAt(GameManager.Instance.HeroLv.UILevel)
            && skill.GoldUpgrade > GearLevelsOfSkill * EquipmentStat.GoldAt((int)GearLevel));
}
