using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A new player's first days, as <c>bench life</c> plays them: through the real buttons, with every gift and mode that opens.</summary>
public sealed class FirstDaysTests
{
    static GameManager Manager => GameManager.Instance;

    /// <summary>What nobody may lose between two visits.</summary>
    static (long Gold, long Soul, int Level, float Experience, int Stages, int Things) Belongings =>
    (
        ResourcesUtil.Instance.GetResourceGold(), ResourcesUtil.Instance.GetResourceSoul(), Manager.HeroLv.UILevel, Manager.HeroLv.ExpCurrent,
        StagesWon, Manager.dataPlayerCreated.Inventory.accessories.Count + Manager.dataPlayerCreated.Inventory.materials.Sum(static stack => stack.count)
    );

    static int StagesWon => Manager.dataPlayerCreated.listDataMap.Sum(static map =>
        Enumerable.Range(0, 15).Count(stage => map.CheckCompelte(TypeLevelMap.Normal, stage)));

    /// <summary>Two visits on the first day and one on the second, of eight minutes each.</summary>
    [Fact]
    public void Whatever_a_new_player_wins_is_kept_and_what_opens_can_be_played()
    {
        using var life = new Bench.Life(new Bench.Player(Manners.Dodger, true, 8), Run.SharedContent);
        var kept = (Gold: 0L, Soul: 0L, Level: 0, Experience: 0f, Stages: 0, Things: 0);
        for (var visit = 0; visit < 3; visit++)
            life.Visit(
                before: () =>
                {
                    if (visit > 0) Assert.Equal(kept, Belongings);
                },
                after: () =>
                {
                    kept = Belongings;
                    Assert.Equal(1 + visit / 2, Manager.dataPlayerCreated.dayCollectR);
                });
        Assert.InRange(kept.Stages, 10, 15);
        // What the bag's lesson makes is worn; survival opens with the tenth stage.
        Assert.All(["skipping", "accessory", "survival"], habit => Assert.True(life.Diary.Knows(habit), habit));
    }
}
