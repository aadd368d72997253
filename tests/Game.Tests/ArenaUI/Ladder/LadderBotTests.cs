/*
 * Checks the bots that fill a ladder group, and the order of its members, by calling the ladder's
 * module directly instead of playing through the window. Bots are drawn at random, so the tests
 * draw many times and judge the extremes and the distinct values. Where an exact range is
 * expected, both of its ends must have come up. Names and accessories come from the tables of the
 * shared ObjectDataManager.
 */
namespace Tavro.Tests;

public sealed class LadderBotTests : OnLadder
{
    [Theory]
    [InlineData(4, 0), InlineData(5, 1), InlineData(54, 10), InlineData(300, 10)]
    public void A_bot_learns_a_skill_for_every_five_levels_along_one_way(int level, int most)
    {
        // Skills come as pairs of id and level, and the id divided by 100 is the number used here:
        // 400 to 599 belong to the fourth step. One skill is taken per step, so level 54 reaches
        // 54 / 5 = 10 steps, and level 300 gets no more because the table ends there.
        int[][] steps = [[0], [1], [2, 3], [4, 5], [6, 7, 8, 9], [10, 11], [12], [13, 14], [15, 16, 17, 18], [19]];
        var drawn = Enumerable.Range(0, 200).Select(_ => Module.GetSkill(level).Chunk(2).ToArray()).ToArray();
        Assert.Equal(most, drawn.Max(static pairs => pairs.Length));
        for (var step = 0; step < most; step++)
            Assert.Equal(steps[step], drawn.Where(pairs => pairs.Length > step).Select(pairs => pairs[step][0] / 100).Distinct().Order());
        Assert.All(drawn.SelectMany(static pairs => pairs), pair => Assert.InRange(pair[1], 1, level == 5 ? 5 : 9));
        Assert.All(drawn, pairs => Assert.InRange(pairs.Sum(static pair => pair[1]), 0, level * 1.2));
    }

    /// <summary>
    /// The text holds the lowest and highest level, the same for rk, and the greatest wa. Level 10
    /// gives 7 to 12, level 1 is lifted to 4, and nothing goes beyond 499.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 2, "7 12, 0 1, 0"), InlineData(1, 3, 9, "4 4, 2 5, 1"), InlineData(499, 6, 1, "350 499, 5 5, 0")]
    public void Levels_ranks_and_losses_keep_near_the_player(int level, int rank, int season, string ranges)
    {
        var player = new DataUser { dt = new() { l = level }, dtl = new() { rk = rank } };
        var bots = Enumerable.Range(0, 2000).Select(_ => Module.GetBotRandom(player, "bot", 0, season)).ToList();
        var (levels, ranks) = (bots.ConvertAll(static bot => bot.dt.l), bots.ConvertAll(static bot => bot.dtl.rk));
        Assert.Equal(ranges, $"{levels.Min()} {levels.Max()}, {ranks.Min()} {ranks.Max()}, {bots.Max(static bot => bot.dtl.wa)}");
    }

    [Fact]
    public void On_the_first_rungs_nobody_strikes_with_skills_beyond_his_level_and_the_points_are_those_of_who_is_met()
    {
        var player = new DataPlayerInGamePlay { l = 17, w = 9, a = 9, r = 8, v = 8, al = [0, 1, 2, 0] };
        var group = Module.AddBotData(new AllDataGroupMem { lbid = [.. Enumerable.Range(0, 50).Select(static id => $"{id}")] }, Season, 0, player);
        // Six numbers are three skills, as 17 / 5 allows; the limit lowers their levels and not
        // their count, and the check below has something to look at.
        Assert.Contains(group.ldtu, static bot => bot.dt.sl.Count == 6);
        Assert.All(group.ldtu, static bot =>
        {
            Assert.All(bot.dt.sl.Chunk(2), static pair => Assert.InRange(pair[1], 1, 2));
            Assert.Equal(GameManager.GetBattlePoint(bot.dt), bot.dt.po);
        });
    }

    [Theory, InlineData(17, 9), InlineData(35, 15), InlineData(89, 28)]
    public void Equals_of_all_classes_have_about_as_many_battle_points(int level, int gear)
    {
        var points = Enumerable.Range(0, 5).Select(hero => GameManager.GetBattlePoint(new() { h = hero, l = level, w = gear, a = gear, r = gear })).ToList();
        Assert.InRange((double)points.Max() / points.Min(), 1, 1.1);
    }

    [Fact]
    public void Accessories_are_as_rare_as_the_players_and_fit_the_bot()
    {
        var elites = ObjectDataManager.Instance.accessoriesData._accessoriesData.FindAll(static one => one.rarity == RarityType.ELITE);
        var elite = elites[0];
        // The list has four pairs of id and level: two elites, an empty place and an id that no
        // accessory has. The bot gets two different elites, the first within one level of 9, then
        // a basic one or nothing, and nothing for the unknown id.
        var drawn =
            Enumerable.Range(0, 400).Select(_ => ServerModuleLadder.GetRandomAccessories([elite.id, 9, elite.id, 0, -1, -1, 99_999, 3], 400, 2)).ToArray();
        Assert.All(drawn, static pairs =>
        {
            var first = AccessoriesHelper.GetAccessoryData(pairs[0]);
            Assert.True(first.rarity == RarityType.ELITE && (!first.isRequiredHero || first.heroIDRequired.Contains(2)) && pairs[0] != pairs[2]);
            Assert.True(pairs[4] < 0 || AccessoriesHelper.GetAccessoryData(pairs[4]).rarity == RarityType.BASIC);
            Assert.Equal([-1, -1], pairs[6..]);
        });
        Assert.Equal([8, 9, 10], drawn.Select(static pairs => pairs[1]).Distinct().Order());
        // About half of the 400 bots leave the player's empty place empty.
        Assert.InRange(drawn.Count(static pairs => pairs[4] < 0), 160, 240);

        var lowest = elites.Min(static one => one.levelRequired);
        Assert.Equal(RarityType.COMMON, AccessoriesHelper.GetAccessoryData(ServerModuleLadder.GetRandomAccessories([elite.id, 0], lowest, 2)[0]).rarity);
    }

    /// <summary>
    /// Two first and two last names make four bots, so the fifth keeps its id. Ordinal order puts
    /// it last, as small letters follow capitals.
    /// </summary>
    [Theory]
    [InlineData(0, "a b c d e"), InlineData(2, "Alda Thorne Alda Wick Bram Thorne Bram Wick e")]
    public void Bots_for_whom_no_name_is_left_go_by_their_ids(int rows, string names)
    {
        var table = ObjectDataManager.Instance.allName;
        (table.firstName, table.lastName) = (table.firstName[..rows], table.lastName[..rows]);
        var group = Module.AddBotData(new AllDataGroupMem { lbid = ["a", "b", "c", "d", "e"] }, Season, 0, GameManager.Instance.GetDataPlayerInGamePlay());
        Assert.Equal(names, string.Join(' ', group.ldtu.Select(static bot => bot.dt.n).Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// The beaten need not keep their own order: 1 and 3 come out as 3 1. If nobody or everybody is
    /// beaten, nothing moves.
    /// </summary>
    [Theory]
    [InlineData("1 3", "2 4 3 1"), InlineData("", "1 2 3 4"), InlineData("1 2 3 4", "1 2 3 4")]
    public void The_beaten_go_behind_the_others(string beaten, string order)
    {
        // Splitting an empty text yields one empty id, which matches no member.
        var group =
            new AllDataGroupMem { ldid = [.. beaten.Split(' ')], ldtu = [.. "1234".Select(static id => new DataUser { dtl = new() { id = $"{id}" } })] };
        Assert.Equal(order, string.Join(' ', ServerModuleLadder.SortAllGroupData(group).ldtu.Select(static member => member.dtl.id)));
    }
}
