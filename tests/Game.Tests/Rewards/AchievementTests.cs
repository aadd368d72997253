/*
 * Follows achievements from the deed that counts towards them to the claim that pays. Do turns a
 * kind of achievement and the number of deeds done so far into one more deed, and Win records a
 * won stage for the kinds that look at maps. Shown finds the row on display for a kind, and the
 * tests watch that same row change while deeds are done. Books supplies the player and the tables
 * behind the static managers, so it has to exist before any of them is used.
 */
using static Tavro.Rewards.AchievementType;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class AchievementTests : IDisposable
{
    /// <summary>
    /// The order matters: Do takes the index as the number of the deed, and the test of map steps
    /// takes it as the step.
    /// </summary>
    static readonly TypeLevelMap[] difficulties = [TypeLevelMap.Normal, TypeLevelMap.Hard, TypeLevelMap.Extreme, TypeLevelMap.Nightmare, TypeLevelMap.Hell];

    readonly Books books = new();

    /// <summary>
    /// Field initializers run before the constructor body, so books has already set up the account
    /// that is changed here. Betting is on because the gambling kinds are among those tested.
    /// </summary>
    public AchievementTests() => Account.betData.IsEnable = true;

    public void Dispose() => books.Dispose();

    static AchievementManager Achievements => AchievementManager.Instance;

    static List<AchievementCsv> Rows => ObjectDataManager.Instance.listAchievement;

    /// <summary>
    /// Single also checks that the kind is on display exactly once.
    /// </summary>
    static AchievementCsv Shown(AchievementType type) => Achievements.GetListAchievementCurrent(true).Single(row => row.type == type);

    /// <summary>
    /// Maps are appended until the index exists: for map 5 an empty list grows to six entries.
    /// </summary>
    static void Win(TypeLevelMap difficulty, int map, int stage, int stars = 1)
    {
        while (Player.listDataMap.Count <= map) Player.listDataMap.Add(new MapDataLevel());
        Player.listDataMap[map].UpdateDataState(difficulty, stage, stars, 60, 60, 0, 0);
    }

    /// <summary>One more of what the achievement counts.</summary>
    static void Do(AchievementType type, int done)
    {
        var hero = Player.listPlayerCreated[0];
        // The number of deeds done starts at 0. Some cases add to a counter, while others set a
        // level or rank outright and depend on the number rising.
        switch (type)
        {
            case Level: Player.bonusLevelUp = done + 1; break;
            // Ten stages on normal, then hard: deed 12 is stage 2 on hard.
            case Perfectionism: Win(done < 10 ? TypeLevelMap.Normal : TypeLevelMap.Hard, 0, done % 10); break;
            // Each deed kills three of a new kind, since the kinds are what counts here; the next
            // case kills the same kind again and again.
            case MonsterHunter: Counts.AddKilledMonster(done, 3, 0); break;
            case Combative: Counts.AddKilledMonster(1, 1, 0); break;
            case GenerousMan: Counts.AddUsedResourceAmount(TypeResourcesValue.Soul, 1); break;
            case Bloodthirsty: hero.LvWeapon = done; break;
            case FearOfDeath: hero.LvArmor = done; break;
            case Immortal: hero.LvRing = done; break;
            case Artificer: hero.LvVong = done; break;
            // The other three pieces are far ahead, so the ring alone decides when the set is
            // complete: with the fifth deed, at level 4.
            case PerfectArmed: (hero.LvWeapon, hero.LvArmor, hero.LvRing, hero.LvVong) = (20, 30, done, 40); break;
            case CombatExpert: Counts.AddPassBattle(1, TypeMode.PVEMode); break;
            case BecomeAGod: Win(difficulties[done], 5, 14); break;
            case BattleTime: Counts.AddPassBattle(1, TypeMode.PVPMode); break;
            case GoodGambler: Counts.AddWinBattle(1, TypeMode.PVPMode, 5); break;
            case UnluckyMan: Counts.AddPassBattle(1, TypeMode.PVPMode, 5); break;
            // A lower rank is better. The first deed gives 101, which is not enough, and the
            // second gives 100.
            case RoadToGlory: Counts.TrySaveBestPVPRank(101 - done); break;
            // The remaining kinds are one per map, and their distance from CavalrymanIsNothing is
            // the map index. This holds only while the enum keeps them together in map order.
            default: Win(TypeLevelMap.Normal, type - CavalrymanIsNothing, done); break;
        }
    }

    [Theory]
    [InlineData(Level, 10), InlineData(Perfectionism, 15), InlineData(MonsterHunter, 8), InlineData(Combative, 100)]
    [InlineData(GenerousMan, 100), InlineData(Bloodthirsty, 5), InlineData(FearOfDeath, 5), InlineData(Immortal, 5), InlineData(Artificer, 5)]
    [InlineData(PerfectArmed, 5), InlineData(CombatExpert, 10), InlineData(CavalrymanIsNothing, 15), InlineData(ObnoxiousInsect, 15)]
    [InlineData(StopFallOnIce, 15), InlineData(CantBeBlowedByWind, 15), InlineData(DragonSlayer, 15), InlineData(InsectAgain, 15)]
    [InlineData(BecomeAGod, 5), InlineData(BattleTime, 5), InlineData(GoodGambler, 1), InlineData(UnluckyMan, 1), InlineData(RoadToGlory, 2)]
    public void Every_kind_is_reached_by_its_own_deeds_and_pays_once(AchievementType type, int deeds)
    {
        var first = Shown(type);
        for (var done = 0; done < deeds; done++)
        {
            // Asserted before every deed, so the row must open with the last one and no sooner.
            Assert.False(first.IsCanReward);
            Do(type, done);
        }
        Assert.True(first.IsCanReward);

        var before = Soul;
        Achievements.ClaimAchievement(first.id);
        // The second claim must change nothing: the saved gems rise by one reward and the id is
        // stored once.
        Achievements.ClaimAchievement(first.id);
        Assert.Equal(before + first.rewardValue, RecordStore.LoadDataCreatePlayer()!._gems);
        Assert.Equal([first.id], SavedAccount.achievementData.achievementClaimed);
        var next = Achievements.GetListAchievementCurrent().Single(row => row.type == type);
        // The next row of the kind moves up, except for BecomeAGod, where the claimed row itself
        // stays on display.
        Assert.Equal((type == BecomeAGod ? first.id : first.id + 1, false), (next.id, next.IsCanReward));
    }

    [Fact]
    public void The_steps_of_a_map_are_its_difficulties_in_order()
    {
        foreach (var (step, difficulty) in difficulties.Index())
        {
            Win(difficulty, 2, 14);
            // TakeWhile stops at the first row that cannot be claimed, so a gap would show. After
            // hard, the second difficulty, the count must be 2.
            Assert.Equal(step + 1, Rows.Where(static row => row.type == StopFallOnIce).TakeWhile(static row => row.IsCanReward).Count());
        }
    }

    [Fact]
    public void The_list_begins_with_what_can_be_claimed_and_ends_with_what_is_over()
    {
        // With betting off the list holds 20 rows, though the theory above finds 22 kinds with it
        // on.
        Account.betData.IsEnable = false;
        foreach (var row in Rows.FindAll(static row => row.type == Level)) Achievements.ClaimAchievement(row.id);
        // Ladder battles count for BattleTime, whose five are now complete. Nine of ten battles
        // put CombatExpert next, and 50 of 100 soul put GenerousMan third.
        Counts.AddPassBattle(5, TypeMode.Ladder);
        Counts.AddPassBattle(9, TypeMode.PVEMode);
        Counts.AddSpendSoul(50);
        var shown = Achievements.GetListAchievementCurrent().Order().ToList();
        Assert.Equal([BattleTime, CombatExpert, GenerousMan, Bloodthirsty], shown[..4].Select(static row => row.type));
        Assert.Equal((20, RoadToGlory, 4, true), (shown.Count, shown[^2].type, shown[^1].id, shown[^1].IsRewarded));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_a_platform_with_a_game_service_is_told_of_progress(bool onPhone)
    {
        StoreProduct.OnIphone = onPhone;
        var (battles, map) = (Shown(CombatExpert), Shown(CavalrymanIsNothing));
        Counts.AddPassBattle(3, TypeMode.PVEMode);
        Win(TypeLevelMap.Normal, 0, 14);
        Assert.Equal((3, 1), (battles.CurrentStep, map.CurrentStep));
        Assert.Equal(onPhone, battles.wasChange);

        Achievements.StartLoad();
        // Loading clears the mark of the counted kind, but the map row stays marked on a phone, as
        // it waits for its claim.
        Assert.Equal((false, onPhone), (battles.wasChange, map.wasChange));

        // What is either done or not is told only once it was claimed.
        Achievements.ClaimAchievement(map.id);
        Achievements.StartLoad();
        Assert.False(map.wasChange);
        // One line for the battles and one for the claimed map.
        Assert.Equal(onPhone ? 2 : 0, books.Lines.Count(static line => line.Contains("Sync success")));
    }
}
