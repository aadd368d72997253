/*
 * Tries what the detail window of the bag does with shards, pieces and chests: turn them into
 * accessories or open them for rewards. LookAt puts things in the bag and opens the window on the
 * first of them; a test then presses a button there and checks the notice, the stock and the
 * window in front. Shards need an answer from the server, so there are tests for what happens
 * without one or before it comes. Restart before the last checks shows that a result was saved and
 * not merely displayed. The drawing of rewards is also checked directly, with fixed rolls.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

/// <summary>Twenty shards make an elite accessory.</summary>
public sealed class FragmentAndChestItemTests : BagTestBase
{
    /// <summary>
    /// The number is the rarity. LookAt wants the amount after a further colon, scripts want it
    /// after a space.
    /// </summary>
    const string Shards = "FragmentRarityAccessory:2";

    static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;

    /// <summary>
    /// Opens the first cell of the page, so the thing to be looked at has to stand first in the
    /// list, which is separated by spaces.
    /// </summary>
    void LookAt(string things)
    {
        Give(things);
        OpenBag("pageOther");
        Click(0);
    }

    [Fact]
    public void Shards_become_one_accessory_of_their_rarity_which_is_on_its_page_at_once()
    {
        LookAt($"{Shards}:45");
        // 45 shards would pay for two accessories, so the double click proves that one request is
        // made: 45 - 20 = 25 are left.
        DoubleClick(Details.btnCraftRandom!);
        Play("wait ok");
        var made = AccessoriesHelper.GetAccessoryData(Assert.Single(Stock.accessories).idItem);
        Assert.Equal((RarityType.ELITE, Accessories), (made.rarity, InFront));
        Assert.Contains(made.NameLocalize, Notice);
        Play("click \"OK\"; expect OtherCell/txtCount \"25\"; click pageAccessory");
        Assert.Same(made, Page.firstAccessory!.data);
        Restart();
        Play($"owns {Shards} 25; owns Accessory:{made.id} 1");
    }

    [Theory]
    [InlineData(19, "on", "Not enough fragments"), InlineData(20, "off", "This needs a connection"), InlineData(20, "silent", "This needs a connection")]
    public void Too_few_shards_or_no_server_cost_nothing(int shards, string server, string told)
    {
        // 19 shards fail on the number although the server is on; 20 are enough and fail only for
        // want of an answer.
        LookAt($"{Shards}:{shards}");
        Play($"server {server}; click btnCraftRandom; patience 21; wait ok; owns {Shards} {shards}");
        Assert.StartsWith(told, Notice);
        Assert.Equal((0, PopupInfoItemInventory), (Stock.accessories.Count, InFront));
    }

    [Theory, InlineData("gone"), InlineData("closed"), InlineData("another"), InlineData("full"), InlineData("cut off")]
    public void The_servers_reply_takes_nothing_that_is_no_longer_meant(string meanwhile)
    {
        LookAt($"{Shards}:20 FragmentRarityAccessory:1:20");
        // Sends the request and returns before the reply has come. The game runs on only after the
        // switch, so the change there gets in first.
        Details.OnClickCraftFragmentAccessoryRandom();
        switch (meanwhile)
        {
            case "gone": Play($"take {Shards} 1"); break;
            case "closed": Details.Close(); break;
            case "another": Details.InitOther(Cells<ItemOtherUI>()[1], null); break;
            // Accessories of kind 0 fill the bag, which is why the last check looks for other
            // kinds only.
            case "full": Give("Accessory:0:52"); break;
            default: Restart(); break;
        }
        // One shard is taken in the case "gone", which leaves 19; the other cases must still have
        // 20.
        Play($"run 3; owns {Shards} 19..20; owns FragmentRarityAccessory:1 20");
        Assert.DoesNotContain(Stock.accessories, static item => item.idItem != 0);
    }

    [Fact]
    public void Each_roll_draws_the_first_accessory_of_the_rarity_that_lies_above_it()
    {
        // Tries the rolls 0 to 99. Distinct keeps the order of first appearance, so equality means
        // that each accessory of the rarity can be drawn and that their limits rise in the order
        // of the catalogue.
        foreach (var rarity in Enum.GetValues<RarityType>())
            Assert.Equal(Catalogue.listAccessoriesData.Where(accessory => accessory.rarity == rarity),
                Enumerable.Range(0, 100).Select(roll => PopupInventoryController.DrawAccessory(rarity, roll)).Distinct());
        (Catalogue.listAccessoriesData[0].fragmentRate, Catalogue.listAccessoriesData[1].fragmentRate) = (50, 80);
        // A roll must lie below the limit: 49 is under 50 and draws accessory 0, while 50 is not
        // and goes on to the limit of 80.
        Assert.Equal([0, 1], ((int[])[49, 50]).Select(static roll => PopupInventoryController.DrawAccessory(RarityType.BASIC, roll)!.id));
    }

    /// <summary>No page lists them, so the test hands the window a cell of its own.</summary>
    [Theory, InlineData(9, 9, 0), InlineData(10, 0, 1), InlineData(25, 15, 1), InlineData(10, 10, 0, true)]
    public void Ten_pieces_of_one_accessory_become_that_one(int pieces, int left, int made, bool isBagFull = false)
    {
        if (isBagFull) Give("Accessory:0:52");
        Give($"FragmentAccessory:3:{pieces}");
        var cell = Templates.Current.Make("UI/Items/OtherCell", game.World.Scene)!.Get<ItemOtherUI>()!;
        cell.Init(Stock.fragmentAccessories[0], TypeResources.FragmentAccessory);
        // Unlike shards, pieces are joined without a server.
        Play("server off; open PopupInfoItemInventory; run .5");
        Details.InitOther(cell, null);
        // 25 pieces would do for two, but the double click may use only 10 and leave 15.
        DoubleClick(Details.btnCraft!);
        Restart();
        Play($"owns FragmentAccessory:3 {left}; owns Accessory:3 {made}");
    }

    /// <summary>
    /// Guards the gap that the name tells of: as soon as a table hands out such pieces, this fails.
    /// The search text with its colon doesn't match FragmentRarityAccessory, which tables may give.
    /// </summary>
    [Fact]
    public void No_table_gives_pieces_of_one_accessory_since_no_screen_leads_to_them() => Assert.DoesNotContain(
        Directory.EnumerateFiles(Path.Combine(Content.DefaultFolder, "../../content/tables"), "*.csv", SearchOption.AllDirectories),
        static table => File.ReadAllText(table).Contains("FragmentAccessory:"));

    [Fact]
    public void Each_chosen_chest_gives_one_reward_and_is_gone()
    {
        var shown = new List<Item>();
        UI.RegisterListener(EventID.ReceiveItemData, (_, post) => shown.AddRange(((ItemDataPost)post!).data.allItem));
        // The reward is 100 and 25 more for each bonus level, so with a bonus of 4 it is 100 + 4 *
        // 25 = 200.
        Catalogue.ChestItemRateData[0].itemAndRate = [new(new ItemRange("Resources:Gold:100:25"), 1)];
        Profile.bonusLevelUp = 4;
        LookAt("ChestItem:0:5");
        // Half way along the slider, 3 of the 5 chests are opened. The double click must not open
        // the other 2.
        Details.slider!.Value = .5f;
        DoubleClick(Details.btnOpenCheat!);
        Assert.Equal([200, 200, 200], shown.Select(static reward => reward.value));
        Play("click ShowItems/claim; expect OtherCell/txtCount \"2\"");
        Restart();
        // 1000 gold from the start and three rewards of 200 make 1600.
        Play("owns Gold 1600; owns ChestItem:0 2");
    }

    /// <summary>A Snowed-in Trunk: whoever has read on the page of chests what is in one expects just that.</summary>
    [Fact]
    public void A_chest_in_the_bag_holds_what_its_namesake_on_the_page_does()
    {
        var (inBag, onPage) = (Catalogue.ChestItemRateData[1].itemAndRate, Catalogue._cratesData[1]);
        // The ids are compared in order, so both tables must list the same things in the same
        // sequence.
        Assert.Equal(onPage.singleRateMaterials.Select(static rate => rate.idItem), Ids(TypeResources.Materials));
        Assert.Equal(onPage.singleRateRecipes.Select(static rate => rate.idItem), Ids(TypeResources.Recipes));
        Assert.Contains(inBag, static entry => entry.itemRange is { type: TypeResources.Materials, valueRange.firstValue: > 1 });

        IEnumerable<int> Ids(TypeResources type) => inBag.Where(entry => entry.itemRange.type == type).Select(static entry => entry.itemRange.id);
    }

    [Fact]
    public void A_chest_draws_from_its_own_table()
    {
        // Finds the table by its id, not by its position. The reward is 7 without anything per
        // level, so 1000 gold become 1007.
        Catalogue.ChestItemRateData.Find(static table => table.id == 1)!.itemAndRate = [new(new ItemRange("Resources:Gold:7:0"), 1)];
        LookAt("ChestItem:1:1");
        Play("click btnOpenCheat; owns Gold 1007; owns ChestItem:1 0");
    }

    /// <summary>
    /// The rates are rising limits, and a roll equal to one still takes that entry: .7 gives the
    /// first, .71 the second. A roll of 1 is above .9999, so it tests the fall back to the last.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(.7, 0), InlineData(.71, 1), InlineData(1, 1)]
    public void A_chests_roll_takes_the_first_entry_that_reaches_it_or_else_the_last(float roll, int material)
    {
        var table = new ChestItemRate { itemAndRate = [new(new ItemRange("Materials:0:1:0"), .7f), new(new ItemRange("Materials:1:1:0"), .9999f)] };
        Assert.Equal(material, PopupInventoryController.DrawReward(table, roll).id);
    }

    [Theory]
    [InlineData($"{Shards}:20 Accessory:0:52", "btnCraftRandom", TypeResources.Accessory)]
    [InlineData("ChestItem:0:1 Recipes:0:52", "btnOpenCheat", TypeResources.Recipes)]
    public void Without_room_nothing_is_used_up(string things, string button, TypeResources full)
    {
        // 52 things fill the slots of the kind that the button would add to. The shards or the
        // chest stand first because LookAt opens the first cell.
        LookAt(things);
        Play($"click {button}; wait btnExpand");
        Assert.Equal(full, UI.controlUiFullSlot!.outbound.typeSlot);
        // The first word also names the amount, so the whole of it must still be there.
        Assert.True(ResourcesUtil.Instance.CheckResource(new Item(things.Split(' ')[0])));
        Play("click PopupFullSlot/btnCancel");
        Assert.Equal(Accessories, InFront);
    }
}
