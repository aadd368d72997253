/*
 * Checks how more room is bought for a bag page and what the popup for a full bag offers. The
 * tests play clicks through the base class and then compare the counts in Bought, the notice and
 * the window in front. SetNumbers fixes the pack prices so that the starting 100 soul pays for
 * five or ten places but not for twenty. TellOfFull raises the event of a full bag directly, while
 * two tests reach the same popup through a stage that does not begin.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

/// <summary>Here five places cost 50 soul, ten 90 and twenty 160.</summary>
public sealed class BagRoomTests : BagTestBase
{
    protected override void SetNumbers()
    {
        base.SetNumbers();
        foreach (var (pack, price) in ObjectDataManager.Instance.accessoriesData.slotPurchaseData.Zip([50, 90, 160])) pack.price.value = price;
    }

    static (int, int, int) Bought => (Profile.SlotAccessoryPurchase, Profile.SlotMaterialPurchase, Profile.SlotOtherPurchase);

    void TellOfFull(TypeResources kind, Action? play = null)
    {
        UI.PostEvent(EventID.ShowFullSlotPopup, new FullSlotOutbound { typeSlot = kind, callBackPlay = play });
        Play("run .5");
    }

    [Theory]
    [InlineData("pageAccessory", "Accessories", 5, 0, 0), InlineData("pageMaterial", "Materials", 0, 5, 0), InlineData("pageOther", "Other items", 0, 0, 5)]
    public void Places_are_bought_once_and_for_the_page_on_show(string page, string name, int accessories, int materials, int others)
    {
        OpenBag(page);
        Play($"click btnAddSlot; run .5; expect partName \"{name}\"");
        var pack = UI.popupBuySlotInventoryController!.itemBuySlotUI[0];
        DoubleClick(pack.GetInChildren<Button>()!);
        // With the double click this makes three tries. 100 soul would pay for two packs of 50, so
        // the 50 that are left after the restart show that one was sold and that the sale was
        // saved.
        pack.OnClickBuySlot();
        Assert.Equal(($"{name}: 5 more slots.", Accessories), (Notice, InFront));
        Assert.EndsWith("]57", Page.txtSlotInventory.Text);
        Restart();
        Play("owns Soul 50");
        Assert.Equal((accessories, materials, others), Bought);
    }

    [Fact]
    public void An_empty_purse_buys_nothing()
    {
        OpenBag();
        Play("click btnAddSlot; click large/buy; owns Soul 100");
        // Twenty places cost 160 and the player has 100, so the popup must ask for the missing 60.
        Assert.Equal(((0, 0, 0), PopupType.BuyItem, 60), (Bought, PopupManager.Instance.currentPopup, PopupManager.Instance.controlBuyItems!.requireValue));
    }

    [Fact]
    public void The_last_pack_may_go_beyond_the_limit_and_then_no_more_is_sold()
    {
        Profile.SlotAccessoryPurchase = 949;
        Profile.SlotOtherPurchase = 950;
        OpenBag();
        // At 949 a pack is still sold and may overshoot: 949 + 10 = 959. From 950 on the add
        // button itself refuses, before any pack is chosen.
        Play("click btnAddSlot; click middling/buy; click \"OK\"; click btnAddSlot");
        Assert.Equal((959, "Accessories: there is no more room to buy.", Accessories), (Profile.SlotAccessoryPurchase, Notice, InFront));

        Play("click \"OK\"");
        TellOfFull(TypeResources.FragmentRarityAccessory);
        Play("expect partName \"Other items\"; click btnExpand");
        Assert.Equal(("Other items: there is no more room to buy.", TypeWindowInMainMenu.PopupFullSlot), (Notice, InFront));
    }

    /// <summary>51 are sold. The stage that was to begin is still there afterwards.</summary>
    [Fact]
    public void A_bag_full_of_twins_is_emptied_at_once()
    {
        Give("Recipes:0:52 Recipes:3:1");
        Play("click startPve; click stage1; click play; click sellTwins; click \"Yes\"; run .5; click \"OK\"");
        // One recipe of each kind stays. The 51 others bring 20 gold each, and 1000 + 1020 = 2020.
        Play("owns Recipes:0 1; owns Recipes:3 1; owns Gold 2020");
        Assert.Equal(MapRequest, InFront);
        TellOfFull(TypeResources.Accessory);
        Assert.False(UI.controlUiFullSlot!.sellTwins.Object.Active);
    }

    [Fact]
    public void Whoever_makes_room_before_a_stage_comes_back_to_it_and_may_begin()
    {
        Give("Recipes:0:52");
        Play("click startPve; click stage1; click play; click btnInventory; wait scrollViewMaterial; run .5");
        // 52 recipes fill the page, so a single sale is enough for the play button to work.
        Click(0);
        Play("click PopupInfoItemInventory/btnSell; click \"Yes\"; click \"OK\"; click Accessories/close; click play; wait gameplayPVEMode");
    }

    [Fact]
    public void A_full_bag_leads_to_more_room_to_the_things_or_on_into_battle()
    {
        OpenBag();
        Play("click tabChest; press Escape");
        TellOfFull(TypeResources.Recipes);
        Assert.False(UI.controlUiFullSlot!.btnPlay.Object.Active);
        Play("click btnExpand; click small/buy; click \"OK\"; run .5");
        // Recipes lie on the page of materials, so the five places are counted there.
        Assert.Equal(((0, 5, 0), None), (Bought, InFront));

        var battles = 0;
        TellOfFull(TypeResources.Materials, () => battles++);
        Assert.False(UI.controlUiFullSlot.btnCancel.Object.Active);
        DoubleClick(UI.controlUiFullSlot.btnPlay);
        Assert.Equal((1, None), (battles, InFront));

        TellOfFull(TypeResources.Materials, () => battles++);
        Play("click btnInventory; wait scrollViewMaterial");
        // Going to the bag must not run the callback, so the count stays at 1 from the double
        // click before.
        Assert.Equal((1, Accessories), (battles, InFront));
    }
}
