/*
 * Tests the screen where a player chooses, makes and deletes heroes. A Camp opens it with the
 * heroes it is given, where the digit at the end of a name such as "Bess 1" tells which kind of
 * hero it is. Tests move camp.Choice.Index or press the buttons of SelectCharacterData, reply to
 * questions with camp.Answer, and read the rows and windows. What the screen decides on arrival,
 * such as a finished trial or the hero played last, has to be set before camp.Open is called.
 */
namespace Tavro.Tests;

public sealed class SelectionTests
{
    [Fact]
    public void Without_heroes_there_is_only_the_way_to_make_one()
    {
        using var camp = new Camp();
        Assert.Equal((true, false, false), (camp.Scene.createWindow.Active, camp.Scene.selectWindow.Active, camp.Scene.buttonBack.Active));
        // With no list to return to, going back raises a question about stopping instead.
        camp.Scene.BackButton();
        Assert.StartsWith("Stop here", camp.Notice);
    }

    [Fact]
    public void Everything_follows_the_chosen_hero()
    {
        using var camp = new Camp("Ash 0", "Bess 1", "Tom 1");
        Assert.Equal(("3/12", "Ash 0", 0), (camp.Scene.numberCharCurrent.Text, camp.Find<Label>("hero-name").Text, camp.Seen(camp.World.Scene)));
        camp.Choice.Index = 2;
        Assert.Equal(("Tom 1", 1), (camp.Find<Label>("hero-name").Text, camp.Seen(camp.World.Scene)));
        // Exactly one row is marked, so choosing another hero must also clear the mark of the
        // first.
        Assert.Equal([false, false, true], camp.World.Scene.GetAll<ItemSlotPlayer>().Select(static row => row.isEquip));
    }

    [Fact]
    public void The_panel_shows_the_accessories_that_the_chosen_hero_wears()
    {
        using var camp = new Camp("Ash 0", "Bess 1");
        ResourcesUtil.Instance.AddResource(TypeResources.Accessory, 0, 1, true);
        // The first place is empty, written as -1, and the second holds the accessory's inventory
        // number. The panel has to keep the two places apart and not move the accessory to the
        // front.
        camp.Heroes[1].IdAccessory = [-1, ResourcesUtil.Instance.GetResourceAccessory()[0].idOnInventory];
        SceneObject Icon(int place) => camp.World.Scene.Find($"accessory{place}")!.Find("icon")!;
        Assert.False(Icon(0).Active || Icon(1).Active);
        camp.Choice.Index = 1;
        Assert.Equal((false, true, "Tin Whistle"), (Icon(0).Active, Icon(1).Active, camp.World.Scene.Find("accessory1")!.Find("text")!.Get<Label>()!.Text));
    }

    [Fact]
    public void The_hero_of_the_level_challenge_wears_its_mark()
    {
        using var camp = new Camp("Ash 0", "Bess 1", "Tom 1");
        GameManager.Instance.RemovePlayer(camp.Heroes[0].indexCreate); // From here on places and slots differ.
        // After the removal Heroes[1] is Tom. The challenge stores his indexCreate, so the screen
        // must look for that number and not take it for a row.
        GameManager.Instance.dataAccount.dataEventLevelChallenges.ChallengesLevel(1, camp.Heroes[1].indexCreate);
        camp.Open();
        Assert.Equal([false, true], camp.World.Scene.GetAll<ItemSlotPlayer>().Select(static row => row.eventlabel!.Active));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void The_widest_name_leaves_the_delete_button_free(int width, int height)
    {
        using var camp = new Camp("WWWWWWWWWWWWWWW0");
        Screen.Size = new(width, height);
        // The layout needs some time to settle after the screen has changed its size.
        camp.World.Run(1);
        var (button, panel) = (camp.Find<Widget>("delete"), camp.Find<Widget>("attack").Object.Parent!.Get<Widget>()!);
        // The button's upper corner goes through world coordinates into those of the panel, so
        // that both edges are measured on one scale. Its right side may touch the panel's left
        // edge but not cross it.
        Assert.InRange(panel.Object.ToLocal(button.Object.ToWorld(button.Box.High)).X, float.MinValue, panel.Box.Low.X);
    }

    [Theory]
    [InlineData(0, "Bess 1", "Tom 1")]
    [InlineData(1, "Ash 0", "Tom 1")]
    [InlineData(2, "Ash 0", "Bess 1")]
    public void A_deleted_hero_leaves_no_gap(int place, params string[] left)
    {
        using var camp = new Camp("Ash 0", "Bess 1", "Tom 1");
        ControlSlotPlayer.idSlotOld = camp.Choice.Index = place;
        SelectCharacterData.Instance.ButtonDelete();
        // A refusal must leave all three heroes. Only the second question, answered with yes,
        // deletes one.
        camp.Answer(false);
        Assert.Equal(3, camp.Heroes.Count);

        SelectCharacterData.Instance.ButtonDelete();
        camp.Answer(true);
        var rows = camp.World.Scene.GetAll<ItemSlotPlayer>();
        Assert.Equal(left, rows.Select(static row => row.namePlayer!.Text));
        Assert.Equal([true, false], rows.Select(static row => row.isEquip));
        // Whichever hero goes, the first of those left is chosen, and the heading, the count and
        // the marks of the rows must agree on that.
        Assert.Equal((left[0], "2/12"), (camp.Find<Label>("hero-name").Text, camp.Scene.numberCharCurrent.Text));
        camp.Open();
        Assert.Equal(0, camp.Choice.Index);
    }

    [Fact]
    public void The_next_day_the_list_opens_on_the_hero_who_was_played_last()
    {
        using var camp = new Camp("Ash 0", "Bess 1", "Tom 1");
        GameManager.Instance.RemovePlayer(camp.Heroes[0].indexCreate); // From here on places and slots differ.
        // The preference holds the hero's slot, not his place. Heroes[1] is Tom by now, so the
        // screen has to turn his slot into place 1.
        Preferences.SetInt("PLAYED_HERO", camp.Heroes[1].indexCreate);
        camp.Open();
        Assert.Equal(("Tom 1", 1), (camp.Find<Label>("hero-name").Text, camp.Choice.Index));
    }

    [Fact]
    public void When_the_last_hero_goes_a_new_one_has_to_be_made()
    {
        using var camp = new Camp("Ash 0");
        SelectCharacterData.Instance.ButtonDelete();
        camp.Answer(true);
        Assert.Equal((true, false), (camp.Scene.createWindow.Active, camp.Scene.buttonBack.Active));
        // The list is still there, behind the window: it must not trip over what it showed.
        SelectCharacterData.Instance.ButtonStart();
        Assert.False(camp.Scene.IsLeaving);
    }

    [Fact]
    public void A_full_camp_takes_nobody_not_even_from_a_trial()
    {
        // Twelve heroes fill the camp, the number shown in "3/12" for a smaller one.
        using var camp = new Camp([.. Enumerable.Range(0, 12).Select(static number => $"Hero {number % 2}")]);
        camp.Scene.ShowCreate();
        Assert.StartsWith("12 heroes", camp.Notice);
        Assert.False(camp.Scene.createWindow.Active);
        camp.Answer(true);

        // A finished trial leads to the making of a hero on arrival, which is a second way in and
        // must meet the same limit.
        DataSceneManager.Instance.finishTryHero = true;
        camp.Open();
        Assert.StartsWith("12 heroes", camp.Notice);
    }

    /// <summary>The hero can be made as soon as somebody else has gone.</summary>
    [Fact]
    public void Whoever_buys_a_hero_after_a_trial_gets_him_into_a_full_camp_too()
    {
        using var camp = new Camp([.. Enumerable.Range(0, 12).Select(static number => $"Hero {number % 2}")]);
        IAPManager.Instance.Init();
        DeskStore.Current.StandIn.Answer = StandInAnswer.Agreed;
        var trial = DataSceneManager.Instance;
        (trial.finishTryHero, trial.buyTryHero, trial.heroId) = (true, true, 2);
        camp.Open();
        // The notice comes first and the purchase waits behind it. Hero 2 is unlocked only after
        // the answer and a moment for the shop to reply.
        Assert.Equal((true, false), (camp.Notice.StartsWith("12 heroes"), GameManager.Instance.dataPlayerCreated.IsUnlockedHero(2)));
        camp.Answer(true);
        camp.World.Run(1);
        Assert.True(GameManager.Instance.dataPlayerCreated.IsUnlockedHero(2));
    }

    /// <summary>The way back to the hero who was left would play another one in his place.</summary>
    [Fact]
    public void A_visitor_of_a_full_camp_who_makes_room_there_comes_back_to_the_list()
    {
        using var camp = new Camp([.. Enumerable.Range(0, 12).Select(static number => $"Hero {number % 2}")]);
        DataSceneManager.Instance.LeadToHero(3);
        camp.Open();
        // The first answer closes the notice about the full camp, and the second confirms the
        // deletion that makes room.
        camp.Answer(true);
        SelectCharacterData.Instance.ButtonDelete();
        camp.Answer(true);
        camp.Scene.ShowCreate();
        // Hiding the way back is not enough: the general back button must also lead to the list
        // and not out of the scene.
        Assert.False(camp.Scene.wayBack.Object.Active);
        camp.Scene.BackButton();
        Assert.Equal((11, true, false), (camp.Heroes.Count, camp.Scene.selectWindow.Active, camp.Scene.IsLeaving));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_from_a_trial_sees_the_hero_that_was_tried(bool buys)
    {
        using var camp = new Camp("Ash 0");
        IAPManager.Instance.Init();
        DeskStore.Current.StandIn.Answer = StandInAnswer.Agreed;
        var trial = DataSceneManager.Instance;
        (trial.finishTryHero, trial.buyTryHero, trial.heroId) = (true, buys, 3);
        camp.Open();
        // The hero tried is shown in either case, but belongs to the player only if he was bought.
        Assert.Equal(buys, GameManager.Instance.dataPlayerCreated.IsUnlockedHero(3));
        Assert.Equal((true, 3), (camp.Scene.createWindow.Active, camp.Making.heroId));
        Assert.Equal(3, camp.Seen(camp.Scene.createWindow));
        // Both flags must be used up, or the next opening would treat the trial as just finished
        // once more.
        Assert.False(trial.finishTryHero || trial.buyTryHero);
    }

    [Fact]
    public void The_list_opens_on_the_hero_that_was_played_last()
    {
        using var camp = new Camp("Ash 0", "Bess 1", "Tom 1");
        camp.Choice.Index = 1;
        SelectCharacterData.Instance.ButtonStart();
        // A second press while the scene is already being left must do no harm.
        SelectCharacterData.Instance.ButtonStart();
        camp.World.Run(3);
        Assert.Equal("mainMenu", camp.World.Scene.Name);
        camp.World.Run(60);
        // Time in the main menu counts as played: 3 and then 60 seconds make one full minute.
        Assert.Equal(1, GameCounter.Instance.allTimeCounterData.TotalPlayedTimeMinutes);
        camp.Open();
        Assert.Equal((1, "Bess 1"), (camp.Choice.Index, camp.Find<Label>("hero-name").Text));
    }
}
