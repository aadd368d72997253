/*
 * Answers questions about levels, heroes, skills, skins and names from the loaded tables, usually
 * taking the id as a place in a list. Power-up and revive rows fall back to row 0 past the end, so
 * those tables need at least one row. A skill is found in steps: hero, skill tree, entry in the
 * tree, then the collection by that entry's type name. The skin lookups have no fallback and throw
 * for a player id outside their list.
 */
namespace Tavro.DesignData;

/// <summary>Questions by id or place. A wrong one is told in the log and answered with something fixed.</summary>
public sealed partial class ObjectDataManager
{
    [Live] Dictionary<int, DataLevelConfig>? _dataLevelConfigPVE;

    /// <summary>How strong each enemy of the campaign is, by its id.</summary>
    public Dictionary<int, DataLevelConfig> dataLevelConfigPVE
    {
        get
        {
            // The index is built at the first read and again whenever the number of enemies
            // differs. Only the count is compared, so other changes to dataEnemyPVE don't cause a
            // rebuild.
            if (_dataLevelConfigPVE?.Count == dataEnemyPVE.Count) return _dataLevelConfigPVE;
            _dataLevelConfigPVE = [];
            // Add throws on a repeated key, so enemy ids must be unique.
            foreach (var enemy in dataEnemyPVE) _dataLevelConfigPVE.Add(enemy.id, enemy.dataLevel);
            return _dataLevelConfigPVE;
        }
        set => _dataLevelConfigPVE = value;
    }

    public CSVDataPowerUp GetDataPowerUp(int mapLevel)
    {
        if (mapLevel < listDataPowerUp.Count) return listDataPowerUp[mapLevel];
        Log.Error("Error Data Power Up: " + mapLevel);
        return listDataPowerUp[0];
    }

    /// <summary>
    /// With 10 rows, level 12 and power-up 5 log two errors and return priceDamage of row 0.
    /// </summary>
    public int GetPricePowerUp(int mapLevel, int powerUpId)
    {
        var row = GetDataPowerUp(mapLevel);
        return powerUpId switch
        {
            0 => row.priceDamage,
            1 => row.priceHP,
            2 => row.priceSpeed,
            3 => row.priceDef,
            _ => Unknown(powerUpId, row.priceDamage),
        };
    }

    /// <summary>
    /// Uses the same ids as the price, but an unknown one gets the defence percentage, not that of
    /// damage.
    /// </summary>
    public float GetPercentPowerUp(int mapLevel, int powerUpId)
    {
        var row = GetDataPowerUp(mapLevel);
        return powerUpId switch
        {
            0 => row.percentDamage,
            1 => row.percentHP,
            2 => row.percentSpeed,
            3 => row.percentDef,
            _ => Unknown(powerUpId, row.percentDef),
        };
    }

    static T Unknown<T>(int powerUpId, T instead)
    {
        Log.Error("PowerId is not exist: " + powerUpId);
        return instead;
    }

    public CSVDataRevivePrice GetDataRevive(int levelMap)
    {
        if (levelMap < listDataRevivePrice.Count) return listDataRevivePrice[levelMap];
        Log.Info("Get Data Revive Failed: " + levelMap);
        return listDataRevivePrice[0];
    }

    public Hero GetHero(int heroId) => heroCollection.GetHero(heroId);

    public DataLevel GetHeroDataLevel(int heroId, int level) => GetHero(heroId).GetDataLevel(level);

    public SkillsConnection GetSkillsConnection(int heroId) => GetHero(heroId).SkillTree;

    public SkillData GetSkillData(int heroId, int skillIndex)
    {
        // A hero without a skill list and an index outside it both end in the fallback: a new,
        // blank SkillData that belongs to no table.
        if (GetSkillsConnection(heroId).listSkills is { } skills && skillIndex >= 0 && skillIndex < skills.Count) return skills[skillIndex];
        Log.Error($"Can't find skill connection: {heroId} {skillIndex}");
        return new SkillData();
    }

    /// <summary>
    /// A wrong index still reaches the collection, with the type name of a blank SkillData, after
    /// the error is logged.
    /// </summary>
    public T? GetSkill<T>(int heroId, int skillIndex) where T : Skill => skillCollection.GetSkill<T>(GetSkillData(heroId, skillIndex).typeName);

    public Tier GetTier(int skillIndex, int level) => skillPrice.GetTier(skillIndex, level);

    public List<SkinData> GetListSkinData(int playerId) => listSkinsData[playerId].GetListSkins();

    public SkinData? GetSkinData(int playerId, int skinId) => listSkinsData[playerId].GetSkinById(skinId);

    public static string GetSkinName(int heroId, int skinId) => UtilityGame.GetSkinName(heroId, skinId);

    /// <summary>What players call an enemy. <see cref="listEnemiesName"/> has its name in the tables, which is also that of its template.</summary>
    public string GetEnemyNameById(int id)
    {
        // Enemy 7 is looked up as "enemy_name_7", with its name from the table passed along as the
        // second argument.
        if (id < listEnemiesName.Count) return Localize.GetLocalizedString("enemy_name_" + id, listEnemiesName[id]);
        Log.Error("Id enemy is not exist: " + id);
        return "";
    }

    public string GetRandomCharacterFirstName() => AnyOf(firstName);

    public string GetRandomCharacterLastName() => AnyOf(lastName);

    /// <summary>
    /// The upper bound is exclusive, so each name can come and the array must not be empty.
    /// </summary>
    static string AnyOf(string[] names) => names[RandNumber.Random(0, names.Length)].Trim();

    /// <summary>
    /// Every type other than Peasant gets the royal list.
    /// </summary>
    public List<LuckyPrizeItem> GetLuckyPrizeItem(TypeLuckyPrize type) =>
        type == TypeLuckyPrize.Peasant ? luckyPrizeData.listPeasantPrize : luckyPrizeData.listRoyalPrize;
}
