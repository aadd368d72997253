/*
 * Checks the dialog that repeats a won stage for tickets instead of a fight: what a skip costs,
 * what it pays and what holds it back. Open records a win, selects that stage on the map request
 * and brings up the dialog; the event test hands its stage to the dialog directly. Scripts then
 * press the buttons and run the world on before counting, because a skip is settled only once the
 * server has answered. Balances carry on from step to step, starting at 5 tickets and 100 stamina.
 */
namespace Tavro.Tests;

/// <summary>Stage 1-3 on Hard, which costs 6 stamina; its last win brought 100 gold and 10 experience, and its bonus is 1.8 times 51 and 5.1.</summary>
public sealed class SkipBattleTests : Lobby
{
    static ControlUISkipBattle Dialog => UI.controlUISkipBattle!;

    void Open(int gold = 100, TypeLevelMap difficulty = TypeLevelMap.Hard, int stage = 2)
    {
        var maps = MapLevelManager.Instance;
        Difficulty.Multiplies(TypeLevelMap.Hard, 1.8f);
        (maps.GetDataStageRaw(0, stage).rwGold, maps.GetDataStageRaw(0, stage).rwExp) = (51, 5.1f);
        // The stage counts from 0, so 2 is stage 1-3. The win has three stars and took 3725
        // seconds, which the dialog shows as 62:05.
        maps.DoneLevelStateGame(difficulty, 0, stage, 3, 3725, 65, gold, 10);
        UI.controlRequestMap!.RequestSelectMap(difficulty, 0, stage);
        game.Play("click btnSkipBattle; wait skipOne");
    }

    [Fact]
    public void Each_clear_takes_a_ticket_and_stamina_and_pays_the_last_win_with_its_bonus()
    {
        Open();
        var (gold, exp, stars) = (Campaign.Gold, Campaign.Experience, MapLevelManager.Instance.GetMapStar());
        // The bonus of 91.8 gold is cut to 91 and that of 9.18 experience to 9, so one skip brings
        // 191 gold and 19 experience.
        game.Play("expect txtTime \"62:05\"; expect txtGoldB \"+91\"; give Skip 6; click skipOne; run .1");
        // The first skip is still unanswered, so this press must not count: 5 + 6 - 1 leaves 10
        // tickets.
        Dialog.ClickSkipBattle();
        game.Play("run 1; owns Skip 10; owns Stamina 94; click skipTen; run .1; wait \"+1000\"; run 1; gone \"+1000\"");
        Restart();
        // Counted after a restart, so the sums must have been saved. Eleven skips take 66 of 100
        // stamina, and the stars stay as they were.
        game.Play($"owns Skip 0; owns Stamina 34; owns Gold {gold + 11 * 191}; owns Stars {stars}");
        Assert.Equal((11 * 19, 11), (Campaign.Experience - exp, Done(QuestType.UseSkip)));
    }

    [Fact]
    public void A_second_press_before_the_server_answers_skips_nothing_more()
    {
        Open();
        Dialog.ClickSkipBattle();
        Dialog.ClickSkipBattle();
        game.Play("run 1; owns Skip 4; owns Stamina 94; click skipOne; run 1; owns Skip 3");
    }

    [Fact]
    public void What_there_are_too_few_tickets_for_is_grey_with_its_cost_in_red()
    {
        Open();
        (bool One, bool Ten) Red() => (Dialog.txtSkip.Ink is not null, Dialog.txtSkipx10.Ink is not null);
        Assert.Equal((false, true), Red());
        Assert.True(Dialog.txtSkipx10.GetInParents<Button>()!.LooksOff);
        game.Play("give Skip 5; run .1");
        Assert.Equal((false, false), Red());
        Assert.False(Dialog.txtSkipx10.GetInParents<Button>()!.LooksOff);
        game.Play("take Skip 10; run .1");
        Assert.Equal((true, true), Red());
    }

    [Fact]
    public void Nothing_is_taken_without_tickets_stamina_a_server_or_leave_to_fill_the_bag()
    {
        Open();
        // With 9 tickets and 59 stamina both fall one short of ten skips, and the tickets are what
        // the player hears about first.
        game.Play("give Skip 4; take Stamina 41; click skipTen; run .5");
        Assert.Equal("You need 1 :skip: more.", PopupManager.Instance.whyNot!.words.Text);
        game.Play("give Skip 1; click skipTen");
        Lacks(TypeTabShop.Stamina);
        game.Play("click SkipBattlePVE/plus");
        Lacks(TypeTabShop.Skip);
        game.Play("give Stamina 1; server off; click skipTen; wait notice/text");
        Assert.Equal(Localize.GetLocalizedString("internet_required"), Visit.Notice);
        FillMaterials();
        // The full bag asks before anything is taken, so 10 tickets and 60 stamina are still there
        // until btnPlay is clicked.
        game.Play("press Escape; server on; run .5; click skipTen; run 1; owns Skip 10; owns Stamina 60");
        game.Play("click PopupFullSlot/btnPlay; run 1; owns Skip 0; owns Stamina 0");
    }

    [Fact]
    public void A_sure_find_comes_once_and_all_that_is_shown_is_in_the_bag()
    {
        var groups = ObjectDataManager.Instance.accessoriesData.allMapDropData[1].GetDataDropByTypeMap(TypeLevelMap.Normal)!;
        // Leaves the groups that are sure to drop, so ten skips would bring the recipe ten times
        // if it could come more than once.
        groups.RemoveAll(static group => group.totalRate < 100);
        Open(difficulty: TypeLevelMap.Normal, stage: 1);
        game.Play("give Skip 15; click skipTen; run 1; owns Recipes:2 1");
        Assert.Single(Dialog.gridAccessory.Cells<ItemAccessoryWinLose>(), static cell => cell is { type: TypeResources.Recipes, id: 2 });
        Restart();
        Open(difficulty: TypeLevelMap.Normal, stage: 1);
        game.Play("give Stamina 70; click skipTen; run 1; owns Skip 0; owns Recipes:2 1");
        var materials = Dialog.gridAccessory.Cells<ItemAccessoryWinLose>().Where(static cell => cell.type == TypeResources.Materials).ToList();
        // The bag may hold more than the dialog shows, as the first ten skips filled it too; hence
        // a lower bound.
        Assert.All(materials, cell => game.Play($"owns Materials:{cell.id} {cell.quantity}.."));
    }

    /// <summary>A boss who fell while the bag was full still owes his Dragonfly Brooch.</summary>
    [Fact]
    public void A_prize_that_only_a_ticket_brings_home_is_shown()
    {
        // With the resources and the stage's drop groups emptied, the brooch can come only as the
        // owed prize.
        ResourcesUtil.Instance.GetResourceAccessory().Clear();
        Loot.DroppedGroups(14).Clear();
        Open(difficulty: TypeLevelMap.Normal, stage: 14);
        game.Play("click skipOne; run 1; owns Accessory:31 1; gone nothingFound; wait \"Dragonfly Brooch\"");
    }

    [Fact]
    public void A_skip_counts_for_the_event_that_asks_for_its_stage()
    {
        var asked = ObjectDataManager.Instance.allDataEventStage.First(static row => row.typeMap != TypeLevelMap.None);
        Dialog.SetInfoBasePVE(asked.typeMap, asked.map, asked.stage);
        game.Play("open SkipBattlePVE; click skipOne; run 1");
        Assert.Contains(asked.id, GameManager.Instance.dataAccount.dataEventStage.allIdEventStageComplete);
    }

    [Fact]
    public void The_first_stage_leaves_nothing_and_a_fortune_does_not_turn_into_a_debt()
    {
        Open(gold: 2_000_000_000, stage: 0);
        // Ten wins of 2,000,000,000 pass the int limit of 2,147,483,647, so the sum has to stop
        // near it instead of wrapping below zero.
        game.Play("give Skip 5; click skipTen; run 1; owns Gold 2147000000..; wait nothingFound");
        Assert.Empty(Dialog.resourceAccessory);
    }
}
