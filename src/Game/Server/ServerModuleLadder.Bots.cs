namespace Tavro.Server;

/// <summary>The bots of a hero's season, as they are stored.</summary>
public sealed class BotDataLadder
{
    public List<DataUser> botOnthisSeason = [];
}

/// <summary>A skill of a bot, and those that it may learn next.</summary>
public sealed class TreeSkillPVP(int indexSkill)
{
    public readonly int indexSkill = indexSkill;
    public readonly List<TreeSkillPVP> next = [];
}

/// <summary>The server only says how many places of a group are free. They go to bots in the player's likeness, who stay for the season.</summary>
public sealed partial class ServerModuleLadder
{
    public const int MaxSkill = 27;

    /// <summary>A name's index is so many times its first part, and its last.</summary>
    const int NameBase = 1000;

    const int DiscardedDraws = 9, MostDraws = 100, NoName = -1;
    const int LowestLevel = 4, SkillCode = 100, MostBotSkills = 10, MostRaises = 10;

    /// <summary>For each skill, those that may follow it.</summary>
    static readonly int[][] links =
        [[1], [3, 2], [4], [5], [6, 7], [8, 9], [10], [10], [11], [11], [12], [12], [13, 14], [15, 16], [17, 18], [19], [19], [19], [19]];

    [Live] public TreeSkillPVP[] listTreeSkillPVP = InitSkilLData(MaxSkill);

    static NameCollections Names => ObjectDataManager.Instance.allName;

    static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;

    internal static TreeSkillPVP[] InitSkilLData(int count)
    {
        TreeSkillPVP[] nodes = [.. Enumerable.Range(0, count).Select(static index => new TreeSkillPVP(index))];
        foreach (var (node, following) in nodes.Zip(links)) node.next.AddRange(following.Select(index => nodes[index]));
        return nodes;
    }

    /// <param name="slot">Whose bots they are.</param>
    /// <param name="player">That hero, whom new ones take after.</param>
    public AllDataGroupMem AddBotData(AllDataGroupMem group, int currentSession, int slot, DataPlayerInGamePlay player)
    {
        if (group.lbid.Count == 0) return group;
        var key = UtilityGame.KeySaveBotLadderData + slot;
        if (Read<BotDataLadder>(Preferences.GetString(key)) is not { } bots)
        {
            List<int> names = [];
            while (names.Count < group.lbid.Count) names.Add(GetRandomIndexName(names));
            var template = new DataUser { dt = player, dtl = group.pdt };
            bots = new BotDataLadder { botOnthisSeason = [.. group.lbid.Zip(names, (id, name) => GetBotRandom(template, id, name, currentSession))] };
            Preferences.SetString(key, Json.Write(bots));
        }
        group.ldtu.AddRange(Tamed(bots.botOnthisSeason));
        return group;
    }

    /// <summary>A name that is not taken; -1 where the table has none left.</summary>
    public static int GetRandomIndexName(List<int> taken)
    {
        var (firsts, lasts) = (Names.firstName.Count, Names.lastName.Count);
        for (var draw = 0; draw < MostDraws && firsts * lasts > 0; draw++)
        {
            var drawn = RandNumber.Random(0, firsts) * NameBase + RandNumber.Random(0, lasts);
            if (draw >= DiscardedDraws && !taken.Contains(drawn)) return drawn;
        }
        return Enumerable.Range(0, firsts * lasts).Select(pair => pair / lasts * NameBase + pair % lasts).Except(taken).FirstOrDefault(NoName);
    }

    public DataUser GetBotRandom(DataUser template, string id, int nameIndex, int season)
    {
        var player = template.dt;
        var spread = (int)(player.l * .3f);
        var bot = new DataPlayerInGamePlay
        {
            id = id, w = Gear(player.w), a = Gear(player.a), r = Gear(player.r), v = Gear(player.v),
            h = RandNumber.Random(0, UtilityGame.MAX_HERO_ID),
            sn = RandNumber.Random(-1, 8),
            l = Math.Clamp(player.l + RandNumber.Random(-spread, spread), LowestLevel, UtilityGame.MAX_HERO_LEVEL),
            e = Math.Clamp(player.e + RandNumber.Random(-20, 20), 0, 98),
            sl = GetSkill(player.l),
            n = NameOf(nameIndex) ?? id,
        };
        bot.al = GetRandomAccessories(player.al, bot.l, bot.h);
        var lowest = Tier(template.dtl.rk - 1);
        var standing = new DataLadder
        {
            id = id,
            rk = RandNumber.Random(lowest, Math.Max(lowest, Tier(season))),
            wa = RandNumber.Random(0, Math.Clamp(season - 1, 0, MostLosses)),
            wi = RandNumber.Random(0, 30),
        };
        bot.po = GameManager.GetBattlePoint(PeerRecord.Tame(bot));
        return new DataUser { dt = bot, dtl = standing };

        static int Gear(int level) => Math.Clamp(level + RandNumber.Random(-5, 6), 0, UtilityGame.MAX_EQUIPMENT_LEVEL);
    }

    static string? NameOf(int index) =>
        (Names.firstName.ElementAtOrDefault(index / NameBase), Names.lastName.ElementAtOrDefault(index % NameBase)) is ({ } first, { } last)
            ? $"{first} {last}"
            : null;

    /// <summary>A way through the skills, one for every five levels, for as long as the levels to hand out last.</summary>
    public List<int> GetSkill(int level)
    {
        List<int> pairs = [];
        var (node, budget) = (listTreeSkillPVP[0], (int)(level * 1.2f));
        for (var left = Math.Min(level / 5, MostBotSkills); left > 0 && budget > 0; left--)
        {
            pairs.Add(node.indexSkill * SkillCode);
            if (node.next.Count > 0) node = node.next[RandNumber.Random(0, node.next.Count)];
            pairs.Add(RandNumber.Random(1, Math.Min(budget, UtilityGame.MAX_SKILL_LEVEL)));
            budget -= pairs[^1];
        }
        return pairs;
    }

    /// <summary>For each of the player's accessories one that is as rare, and raised about as far.</summary>
    public static List<int> GetRandomAccessories(List<int> userAccessories, int levelChar, int heroId)
    {
        List<int> pairs = [], chosen = [];
        for (var i = 0; i + 1 < userAccessories.Count; i += 2)
        {
            var (id, level) = (userAccessories[i], userAccessories[i + 1]);
            RarityType? rarity = id >= 0 ? Catalogue.AccessoriesDataDict.GetValueOrDefault(id)?.rarity
                : RandNumber.Random(0, 2) == 0 ? RarityType.BASIC : null;
            var candidates = Candidates(rarity) is { Count: > 0 } asRare ? asRare : Candidates(rarity - 1);
            if (candidates.Count == 0)
            {
                pairs.AddRange(-1, -1);
                continue;
            }
            chosen.Add(candidates[RandNumber.Random(0, candidates.Count)].id);
            pairs.AddRange(chosen[^1], Math.Clamp(RandNumber.Random(level - 1, level + 3), 0, MostRaises));
        }
        return pairs;

        List<AccessoryData> Candidates(RarityType? rarity) => Catalogue._accessoriesData.FindAll(accessory =>
            accessory.rarity == rarity && !chosen.Contains(accessory.id) && accessory.levelRequired < levelChar
            && (!accessory.isRequiredHero || accessory.heroIDRequired.Contains(heroId)));
    }
}
