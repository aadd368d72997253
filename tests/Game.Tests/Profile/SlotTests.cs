/*
 * Exercises GameManager's handling of hero slots: creating, selecting, deleting and saving heroes,
 * and what becomes of their records, levels, costumes and campaign stars. xUnit makes a new
 * instance for each test, so each has its own SavedGame and begins with LoadPlayerCreated, after
 * which heroes can be created. A hero is addressed by its position in the list, while its slot id
 * and hero id are separate numbers; several tests depend on these not being mixed up. Where
 * storage matters, a test saves, loads again and looks at what came back.
 */
namespace Tavro.Tests;

public sealed class SlotTests : IDisposable
{
    readonly SavedGame game = new();

    GameManager Manager => game.Manager;

    public SlotTests() => Manager.LoadPlayerCreated();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reads the profile from storage first, then joins, for each hero, the slot id and name of the
    /// list entry with the name and weapon id of its record. If a record ended up under another
    /// hero, the two halves would no longer match.
    /// </summary>
    string Heroes()
    {
        Manager.LoadPlayerCreated();
        return string.Join(", ", Manager.dataPlayerCreated.listPlayerCreated.Select(hero =>
            $"{hero.indexCreate} {hero.Name} {hero.dataPlayer!.Name} {hero.dataPlayer.itemWeapon.id}"));
    }

    [Fact]
    public void Deleting_a_hero_moves_nobody_elses_record()
    {
        Manager.CreateHero(1, "Ann");
        Manager.CreateHero(2, "Bob");
        Manager.CreateHero(3, "Cid");
        // The argument is a position: 2 is Cid, whose slot id is also 2 as long as nobody is
        // deleted.
        Manager.SelectPlayerStartGame(2);
        Manager.RemovePlayer(0);
        Manager.currentDataPlayer.Name = "Cider";
        Manager.SaveDataPlayer();

        // With Ann gone Cid moves from position 2 to 1 but keeps slot id 2 and hero id 3. The new
        // name went only into the record, so the list entry still says Cid beside Cider.
        Assert.Equal((1, 2, 3), (Manager.selectedSlotIndex, Manager.selectedSlotId, Manager.selectedHeroId));
        Assert.Equal("1 Bob Bob 2, 2 Cid Cider 3", Heroes());
    }

    [Fact]
    public void A_slot_id_that_comes_again_brings_nothing_of_the_deleted_hero()
    {
        Manager.CreateHero(1, "Ann");
        Manager.SelectPlayerStartGame(0);
        Manager.currentDataPlayer.soulBet = 9;
        Manager.SaveDataPlayer();
        // These keys end in Ann's slot id 0. Bob gets the same id below, so whatever RemovePlayer
        // left under them would become his.
        Preferences.SetInt("SESSION0", 12);
        Preferences.SetString("KeyGroupLadder0", "Ann's group");
        Preferences.SetInt("RaidPrize0", 1);
        new TrickStake { items = [Item.Soul(5)] }.Keep();
        Manager.dataAccount.dataEventLevelChallenges.ChallengesLevel(1, 0);

        Manager.RemovePlayer(0);
        Assert.Null(Manager.currentDataPlayer);
        // No hero is selected now; this save must work all the same and must not write Ann's
        // record back.
        Manager.SaveDataToLocal();
        Manager.CreateHero(4, "Bob");

        Assert.Equal("0 Bob Bob 4", Heroes());
        Assert.Equal(0, Manager.dataPlayerCreated.listPlayerCreated[0].dataPlayer!.soulBet);
        Assert.DoesNotContain(["SESSION0", "KeyGroupLadder0", "RaidPrize0"], Preferences.HasKey);
        Assert.Empty(PendingPay.PayAll());
        Assert.NotEqual(0, Manager.dataAccount.dataEventLevelChallenges.GetCurrentData()!.createIndexSlot);
    }

    [Fact]
    public void Each_hero_keeps_its_own_level_power_ups_and_costumes()
    {
        Manager.CreateHero(1, "Ann");
        Manager.CreateHero(2, "Bob");
        var told = new List<LevelChangeEventArgs>();
        // Collects the level-up events over the whole test; the last assert allows just one, from
        // 0 to 7, although heroes of different levels are selected in between.
        Manager.RegisterListener(EventID.LevelUp, (_, change) => told.Add((LevelChangeEventArgs)change!));
        Manager.SelectPlayerStartGame(0);
        Manager.HeroLv.SetLevel(7);
        game.Resources.AddResource(TypeResources.PowerUp, 1, 3, true);
        // With -1 for the hero the costume goes to the one selected: hero 1 owns costume 5
        // afterwards and hero 2 does not.
        game.Resources.AddResource(TypeResources.Skin, -1, 5, true);

        Manager.SelectPlayerStartGame(1);
        Assert.Equal((0, 0, false), (Manager.HeroLv.Lv, game.Resources.GetResourcePowerUp()[1].total, Manager.IsOwnedSkin(2, 5)));
        game.Resources.AddResource(TypeResources.PowerUp, 1, 1, true);

        Manager.SelectPlayerStartGame(0);
        Assert.Equal((7, 3, true), (Manager.HeroLv.Lv, game.Resources.GetResourcePowerUp()[1].total, Manager.IsOwnedSkin(1, 5)));
        Assert.Equal(7, Manager.currentDataPlayer.Level);
        Manager.SetEquipSkin(5); // The choice of heroes reads it from the list.
        Assert.Equal((5, 5, true), (Manager.currentDataPlayer.activeSkinId, Manager.GetCurrDataPlayerCreated().activeSkinId,
            Manager.GetCurrDataPlayerCreated().isActiveSkin));
        Manager.SetEquipSkin(-1);
        Assert.Equal((-1, false), (Manager.currentDataPlayer.activeSkinId, Manager.GetCurrDataPlayerCreated().isActiveSkin));
        Assert.Equal((0, 7), (Assert.Single(told).OldLevel, told[0].NewLevel)); // Going from hero to hero is no level-up.
    }

    [Fact]
    public void The_old_campaign_of_several_heroes_becomes_the_best_of_each_stage()
    {
        Manager.CreateHero(1, "Ann");
        Manager.CreateHero(2, "Bob");
        var heroes = Manager.dataPlayerCreated.listPlayerCreated;
        // Puts stars into the heroes' own map lists, where loading expects the old campaign: Ann
        // has 1 and 3, Bob has 2, 1 and 3.
        foreach (var (hero, stars) in heroes.Zip(new[] { new[] { 1, 3 }, [2, 1, 3] }))
        {
            var map = new MapDataLevel();
            for (var stage = 0; stage < stars.Length; stage++) map.UpdateDataState(TypeLevelMap.Hard, stage, stars[stage], 60, 60, 0, 0);
            hero.dataPlayer!.ListDataMap.Add(map);
        }
        Manager.SaveDataToLocalAllSlot();

        Manager.LoadPlayerCreated();

        var profile = Manager.dataPlayerCreated;
        // The best of both for each stage: max(1, 2) = 2, max(3, 1) = 3, then Bob's 3 alone, and 0
        // for a stage nobody played. The heroes' lists are empty afterwards, so the profile is the
        // one place that holds the stars.
        Assert.Equal([2, 3, 3, 0], Enumerable.Range(0, 4).Select(stage => profile.GetStarStage(TypeLevelMap.Hard, 0, stage)));
        Assert.All(profile.listPlayerCreated, hero => Assert.Empty(hero.dataPlayer!.ListDataMap));
    }

    [Fact]
    public void The_minutes_of_play_go_on_through_changes_of_scene()
    {
        // 70 and 60 seconds make two full minutes only if the count survives StopRoutines in
        // between. The last 60 come after the stop and must not make a third.
        Manager.StartTimeSlotPlay();
        World.Current.Run(70);
        Manager.StopRoutines();
        World.Current.Run(60);
        Manager.StopTimeSlotPlay();
        World.Current.Run(60);
        Assert.Equal(2, Manager.dataAccount.achievementData.allTimeCounterData.TotalPlayedTimeMinutes);
    }

    [Fact]
    public void A_levels_reward_stays_due_while_nobody_can_hand_it_out()
    {
        Manager.CreateHero(1, "Ann");
        Manager.SelectPlayerStartGame(0);
        Manager.HeroLv.SetLevel(1);
        Manager.CheckLevelUp(null);
        World.Current.Step(90);
        // After 90 steps the reward is still counted as due, both in the hero's record and in the
        // profile.
        Assert.Equal((1, 1), (Manager.currentDataPlayer.bonusLevelUp, Manager.dataPlayerCreated.bonusLevelUp));
    }
}
