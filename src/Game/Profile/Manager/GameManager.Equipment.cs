namespace Tavro.Profile;

/// <summary>What heroes wear, the costumes they own, and the check of their skills.</summary>
public sealed partial class GameManager
{
    /// <summary>The worn accessories of the selected hero, as they lie in the bag.</summary>
    public List<ItemDistinc> GetAccessoryEquipped() => selected is null ? [] : Worn(selected);

    /// <summary>The worn accessories of the hero at this place in the list, in pairs: item id, level.</summary>
    public List<int> GetAccessoryIdAndLevelEquipped(int index) => Pairs(Worn(dataPlayerCreated.listPlayerCreated[index]));

    public List<int> GetCurrentAccessoryIdAndLevelEquipped() => Pairs(GetAccessoryEquipped());

    public bool CheckEquippedAccessory(int idItem) => GetAccessoryEquipped().Exists(accessory => accessory.idItem == idItem);

    List<ItemDistinc> Worn(DataCreatePlayerInfo hero)
    {
        var worn = new List<ItemDistinc>();
        foreach (var id in hero.IdAccessory)
            if (id >= 0 && dataPlayerCreated.Inventory.accessories.Find(accessory => accessory.idOnInventory == id) is { } accessory)
                worn.Add(accessory);
        return worn;
    }

    static List<int> Pairs(List<ItemDistinc> accessories) =>
        [.. accessories.SelectMany(accessory => new[] { accessory.idItem, accessory.level })];

    /// <summary>The picture of a piece of the selected hero, by the number of its look.</summary>
    public string GetIcon(EquipmentType type, int level) => GetIcon(type, selectedHeroId, level);

    public static string GetIcon(EquipmentType type, int heroId, int level)
    {
        var equipment = ObjectDataManager.Instance.equipmentCollection;
        var piece = type switch
        {
            EquipmentType.Weapon => equipment.GetWeapon(heroId),
            EquipmentType.Armor => equipment.GetArmor(heroId),
            EquipmentType.Ring => equipment.Ring,
            EquipmentType.Amulet => equipment.Armulet,
            _ => null,
        };
        return piece?.GetLinkIcon(level) ?? "";
    }

    // ---- costumes ----

    public bool IsOwnedSkin(int heroId, int skinId) =>
        dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(heroId).ownedSkinsId.Contains(skinId);

    public void SetSkinOwned(int heroId, int skinId)
    {
        dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(heroId).AddSkin(skinId);
        SaveDataPlayerCreated();
    }

    /// <summary>Puts a costume on the selected hero; -1 takes it off.</summary>
    public void SetEquipSkin(int skinId)
    {
        if (selected is null) return;
        currentDataPlayer.activeSkinId = selected.activeSkinId = skinId;
        selected.isActiveSkin = skinId >= 0;
        SaveDataToLocal();
    }

    // ---- skills ----

    /// <summary>The ids of the skills in the selected hero's tree that have been raised, in the tree's order.</summary>
    public List<int> GetActiveSkillsId() =>
    [
        .. from learnt in currentDataPlayer.skillData
        where learnt is { isEquip: true, level: > 0, indexSkill: < UtilityGame.MAX_SKILL }
        orderby learnt.indexSkill
        let skill = ObjectDataManager.Instance.GetSkill<Skill>(selectedHeroId, learnt.indexSkill)
        where skill is not null
        select skill.Id,
    ];

    /// <summary>The skills of the hero who was just selected did not follow one another and were taken back.</summary>
    public bool isResetSkill;

    /// <summary>What was paid back for them.</summary>
    public int goldRefund;

    /// <summary>
    /// Takes back skills that do not follow one another and pays for them, in one save. The menu only has to tell.
    /// </summary>
    public void ResetListSkillData()
    {
        var skills = currentDataPlayer.skillData;
        isResetSkill = IsNeedResetSkill(skills);
        goldRefund = isResetSkill ? skills.Where(skill => skill.isEquip).Sum(skill => GetGoldRefundForSkill(skill.indexSkill)) : 0;
        if (!isResetSkill) return;
        Together(() =>
        {
            skills.Clear();
            ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, goldRefund, true);
        });
    }

    /// <summary>Whether a learnt skill is another one than the skill before it chose.</summary>
    public static bool IsNeedResetSkill(List<SkillDataPlayer> skills)
    {
        if (skills.Count == 0) return false;
        var expected = skills[0].indexSelectLineSkill;
        foreach (var skill in skills.Skip(1))
        {
            if (!skill.isEquip) continue;
            if (skill.indexSkill != expected)
            {
                Log.Info("Something is not good");
                return true;
            }
            expected = skill.indexSelectLineSkill;
        }
        return false;
    }

    /// <summary>The gold that went into the levels of a skill of the selected hero.</summary>
    public int GetGoldRefundForSkill(int indexSkill)
    {
        if (currentDataPlayer.skillData.Find(skill => skill.indexSkill == indexSkill) is not { } skill)
        {
            Log.Error($"Skill cant find: {indexSkill}");
            return 0;
        }
        var gold = 0;
        if (indexSkill < UtilityGame.MAX_SKILL)
            for (var level = 0; level < Math.Min(skill.level, UtilityGame.MAX_SKILL_LEVEL + 1); level++)
                gold += ObjectDataManager.Instance.GetTier(indexSkill, level).goldUpgrade;
        return gold;
    }
}
