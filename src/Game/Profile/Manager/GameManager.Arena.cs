namespace Tavro.Profile;

/// <summary>The selected hero as others meet it in the arena, and opponents made up in its likeness.</summary>
public sealed partial class GameManager
{
    public DataPlayerInGamePlay GetDataPlayerInGamePlay()
    {
        var hero = currentDataPlayer;
        return new DataPlayerInGamePlay
        {
            h = selectedHeroId,
            l = hero.Level,
            w = hero.itemWeapon.level,
            a = hero.itemArmor.level,
            r = hero.itemRing.level,
            v = hero.itemVong.level,
            sn = hero.activeSkinId,
            e = HeroLv.ExpCurrent,
            n = hero.namePVP,
            sl = [.. hero.skillData.Where(skill => skill.isEquip).SelectMany(skill => new[] { skill.indexSkill * 100, skill.level })],
            al = GetCurrentAccessoryIdAndLevelEquipped(),
        };
    }

    /// <summary>How the selected hero stands in the arena, for the server.</summary>
    public EndBattleData GetEndBattleData()
    {
        var (hero, record) = (currentDataPlayer, GetDataPlayerInGamePlay());
        record.h = Math.Clamp(record.h, 0, UtilityGame.MAX_HERO_ID);
        return new EndBattleData
        {
            id = DataPlayer.GetPVPId(), na = hero.namePVP, lv = hero.Level, lel = hero.EloLifeTime, wel = hero.EloWeek,
            bc = hero.BattleCount, bw = hero.battleWin, bs = hero.battleQuit, wr = hero.WinRating, dt = record.Pack(),
            ss = Preferences.GetInt(UtilityGame.Session + selectedSlotId), ti = ServerManager.TimeNow,
        };
    }

    /// <summary>An opponent where the server has none, or another one is wanted. The hero wins about half of such fights.</summary>
    public FindMatchingData GetBotFindMatching(string name)
    {
        var hero = currentDataPlayer;
        var bot = GetDataPlayerInGamePlay();
        bot.h = RandNumber.Random(0, UtilityGame.MAX_HERO_ID);
        bot.l = Math.Clamp(HeroLv.Lv + RandNumber.Random(-5, 5), ModeManager.Instance.RequireLevelToUnlockPVP, UtilityGame.MAX_HERO_LEVEL);
        bot.w = Piece(bot.w);
        bot.a = Piece(bot.a);
        bot.r = Piece(bot.r);
        bot.v = Piece(bot.v);
        for (var i = 1; i < bot.sl.Count; i += 2)
            bot.sl[i] = Math.Clamp(bot.sl[i] + RandNumber.Random(-2, 2), 1, UtilityGame.MAX_SKILL_LEVEL);
        bot.sn = RandNumber.Random(0, 8);
        bot.al = RandomAccessories(bot.l, bot.h);
        return new FindMatchingData
        {
            na = name,
            bc = Math.Max(hero.BattleCount + RandNumber.Random(-10, 10), 0),
            el = Math.Max(hero.EloLifeTime + 5 * RandNumber.Random(-10, 10), 0),
            lv = bot.l,
            wr = RandNumber.Random(0.3f, 1f),
            dt = bot.Pack(),
        };

        static int Piece(int level) => Math.Clamp(level + RandNumber.Random(-2, 3), 1, UtilityGame.MAX_EQUIPMENT_LEVEL);
    }

    /// <summary>Two accessories with their levels, or none where the table has no row for this hero and level.</summary>
    public static List<int> RandomAccessories(int level, int heroId)
    {
        var tables = ObjectDataManager.Instance.managerPvpData.listDataRandomAccessories;
        if (heroId < 0 || heroId >= tables.Count) return [];
        var row = tables[heroId].listDataRandomAccessories.Find(row => row.level.x <= level && level < row.level.y);
        return row is null ? [] : GetListAccessories(row);
    }

    /// <summary>A row may offer only one accessory; then the bot goes with that.</summary>
    public static List<int> GetListAccessories(DataRandomAccessory row)
    {
        List<int> first = [GetIndex(row.listAccessories), GetIndex(row.listTierSlot1)];
        for (var draw = 0; draw < 20; draw++)
            if (GetIndex(row.listAccessories) is var second && second != first[0])
                return [.. first, second, GetIndex(row.listTierSlot2)];
        return first;
    }

    /// <summary>Draws from values with rising thresholds.</summary>
    public static int GetIndex(List<Vector2> list) =>
        (int)(RandNumber.Pick(list, static pair => pair.Y) is { Y: > 0 } drawn ? drawn : list[0]).X;

    /// <summary>A new session of the arena begins for the selected hero.</summary>
    public void ResetDataSessionPVP(int session)
    {
        var hero = currentDataPlayer;
        hero.EloWeek = 1000;
        hero.SoulStreak = hero.battleWin = hero.battleLose = hero.battleQuit = hero.battleStreak = 0;
        hero.isPlayingBattlePVP = false;
        hero.soulBet = hero.goldBet = 0;
        dataAccount.betData.ResetBetData(session);
        SaveDataToLocal();
    }
}
