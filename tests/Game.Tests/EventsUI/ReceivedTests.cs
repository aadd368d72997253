/*
 * Checks the windows that tell the player what has come in: their order, queueing, pop-up timing
 * and closing. Tell posts a notice as an event, which may have to wait behind an open one, while
 * window.Open shows a post directly. Cells then reads what a window holds, and Current which
 * window is in front. The menu must have run for a moment before any of this, which the
 * constructor sees to.
 */
namespace Tavro.Tests;

public sealed class ReceivedTests : IDisposable
{
    readonly SampleGame game = new();

    public ReceivedTests() => game.Play("run 1");

    public void Dispose() => game.Dispose();

    static ControlUIMainMenu Ui => SceneMainMenu.controls!.controlsUI!;

    static TypeWindowInMainMenu Current => Ui.controllerPanel!.currentWindow;

    /// <summary>
    /// Items are texts divided by spaces, each read as one Item. Every call builds a new post, so a
    /// mark such as isPassing stays with one test.
    /// </summary>
    static ItemDataPost Post(string title, string items = "Resources:Gold:5", int powerUps = 0, bool keepsParent = true) => new()
    {
        title = title,
        data = new ItemGroup { allItem = [.. items.Split(' ').Select(static text => new Item(text))], pu = powerUps },
        isKeepParent = keepsParent,
    };

    static void Tell(ItemDataPost post) => Ui.PostEvent(EventID.ReceiveItemData, post);

    static List<ItemGiftCode> Cells(RewardItems window) => window.items.itemsGrid.Object.GetAll<ItemGiftCode>();

    [Fact]
    public void Things_come_before_currencies_and_power_ups_last_and_nothing_is_left_of_the_last_time()
    {
        var window = Ui.rewardItems!;
        var post = Post("First", "Resources:Gold:500 Accessory:7:1 Accessory:3:2", 6);
        // A random arrangement is turned off here, as the check compares the cells in order.
        window.Open(post, randomPosItem: false);
        // Six power-ups appear as four cells that each show 6, after the accessories and the gold.
        Assert.Equal("2 1 500 6 6 6 6", string.Join(" ", Cells(window).Select(static cell => cell.txtValue.Text)));
        // The gold still stands first in the post itself, so the window must sort without
        // reordering the caller's list.
        Assert.Equal(TypeResources.Resources, post.data.allItem[0].type);

        game.Play("click ShowItems/claim; gone ShowItems/claim");
        window.Open(Post("Second", powerUps: 1), randomPosItem: false);
        // One gold and four power-up cells. Those for power-ups carry no ItemData, and none of the
        // seven cells from before is left over.
        Assert.Equal([true, false, false, false, false], Cells(window).Select(static cell => cell.ItemData is not null));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void More_rewards_than_fit_still_show_the_first_one_whole_after_they_have_popped_up()
    {
        Tell(Post("Many", "Accessory:7:1 Accessory:3:1 Accessory:5:1 Resources:Soul:5", 3));
        game.Play("run 3");
        Assert.Equal(0, Ui.rewardItems!.items.scrollItem!.Reached, .001);
    }

    [Theory]
    [InlineData("click ShowItems/claim"), InlineData("press Escape")]
    public void The_latest_notice_waits_until_the_open_one_is_left(string leave)
    {
        var gold = Books.Gold;
        foreach (var title in new[] { "First", "Second", "Third" }) Tell(Post(title));
        // "Second" does not come up: while a notice is open one place waits behind it, and "Third"
        // has taken it over. After the second leave nothing follows.
        game.Play($"wait \"First\"; run .5; {leave}; wait \"Third\"; run .5; {leave}; gone ShowItems/claim; run 1");
        // The gold is unchanged because a notice only tells of things. Giving them is done
        // elsewhere.
        Assert.Equal((TypeWindowInMainMenu.None, gold), (Current, Books.Gold));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_window_below_stays_or_makes_room_and_is_there_again_afterwards(bool keepsParent)
    {
        Ui.rewardOneItem!.Open(Post("Below"));
        Tell(Post("Above", keepsParent: keepsParent));
        Assert.Equal((TypeWindowInMainMenu.ShowItems, keepsParent), (Current, Ui.rewardOneItem.IsOpened));
        // Whether it stayed or made room, the lower window must be back. It was opened without
        // draw actions, so it has no spin buttons.
        game.Play("click ShowItems/claim; wait \"Below\"; gone ShowOneItem/spin1; gone ShowOneItem/spin10; click ShowOneItem/claim");
        Assert.Equal(TypeWindowInMainMenu.None, Current);
    }

    [Fact]
    public void A_look_at_a_reward_keeps_the_next_notice_waiting()
    {
        Tell(Post("First", "Accessory:47:1"));
        Tell(Post("Second"));
        // Leaving the look at the item must lead back to "First". Were the queue to move on at any
        // closed window, "Second" would come up here.
        game.Play("click ShowItems/cell; wait PopupInfoItem/close; run .5; press Escape; gone PopupInfoItem/close; wait \"First\"");
        game.Play("click ShowItems/claim; wait \"Second\"");
    }

    [Fact]
    public void A_passing_notice_goes_by_itself_but_not_from_under_what_is_looked_at()
    {
        var notice = Post("Passing", "Accessory:47:1");
        notice.isPassing = true;
        Tell(notice);
        // Five seconds pass under the item popup without the notice closing. Once the popup is
        // gone it leaves without a click on claim.
        game.Play("click ShowItems/cell; wait PopupInfoItem/close; run 5; wait PopupInfoItem/close; press Escape; wait \"Passing\"; gone ShowItems/claim");
        Assert.Equal(TypeWindowInMainMenu.None, Current);
    }

    [Fact]
    public void What_came_pops_up_one_by_one_and_keeps_nobody_waiting()
    {
        // A cell counts as seen once its scale is above zero; cells that have yet to pop up are
        // there already at scale zero.
        int Seen() => Cells(Ui.rewardItems!).Count(static cell => cell.Object is { Active: true, LocalScale.X: > 0 });
        Tell(Post("First", "Resources:Gold:5 Materials:0:1 Materials:1:1 Materials:2:1"));
        Assert.Equal(0, Seen());
        game.Play("run .25");
        Assert.InRange(Seen(), 1, 3);
        // Claimed while cells may still be on their way. The next notice must then show both of
        // its own, unharmed by the pop-up that was cut short.
        game.Play("click ShowItems/claim; gone ShowItems/claim");
        Tell(Post("Second", "Resources:Gold:5 Materials:0:1"));
        game.Play("run 1");
        Assert.Equal(2, Seen());
    }

    [Theory]
    [InlineData(5, 5), InlineData(8, 8), InlineData(9, 6)]
    public void Eight_rewards_are_seen_at_once_in_the_middle_and_a_longer_row_begins_with_its_first(int rewards, int seen)
    {
        Tell(Post("Many", string.Join(' ', Enumerable.Range(0, rewards).Select(static id => $"Materials:{id}:1"))));
        game.Play("run 2");
        var strip = Ui.rewardItems!.items.scrollItem!;
        var view = strip.Get<Panel>()!.Box;
        // Both edges have to lie in the view, 48 to each side of the cell's middle, so a cell that
        // is cut off does not count.
        bool IsSeen(float place) => place - 48 >= view.Low.X && place + 48 <= view.High.X;
        var places = Cells(Ui.rewardItems).Select(cell => strip.Object.ToLocal(cell.Object.ToWorld(default)).X).Order();
        // Sorted from left to right, the first places must be seen and the rest not. For nine
        // rewards that is six true and then three false.
        Assert.Equal(Enumerable.Range(0, rewards).Select(place => place < seen), places.Select(IsSeen));
        // A row that fits is centred, so the mean of its places is the middle of the view. A
        // longer one starts at its left end and is left out.
        if (seen == rewards) Assert.Equal(view.Centre.X, places.Average(), 1f);
    }

    [Fact]
    public void A_reveal_cannot_be_left_and_then_draws_again_once()
    {
        var (window, draws, isFinished) = (Ui.rewardTenItems!, "", false);
        window.Open(Post("Wheel", "Materials:0:1 Materials:1:1 Materials:2:1"), () => draws += "one", () => draws += "ten");
        window.ShowEffect(() => isFinished = true);
        int Seen() => Cells(window).Count(static cell => cell.Object.LocalScale.X > 0);
        Assert.Equal((0, "1 spin", "10 spins"), (Seen(), window.lbSpin1!.Text, window.lbSpin10!.Text));
        game.Play("run .6");
        Assert.Equal(1, Seen());

        // The last cell comes after .9 seconds, and the buttons .7 after it.
        game.Play("click ShowTenItems/claim; click ShowTenItems/spin1; press Escape; run .4");
        // All three cells are out but the reveal is not finished, and so the two clicks and Escape
        // have neither closed the window nor drawn.
        Assert.Equal((3, true, false, ""), (Seen(), window.IsOpened, isFinished, draws));
        game.Play("run .4");
        Assert.True(isFinished);
        game.Play("click ShowTenItems/spin10");
        // Plays the second half of a double click. If it counted, draws would read "tenten".
        window.OnClickSpin10();
        Assert.Equal(("ten", TypeWindowInMainMenu.None), (draws, Current));
    }
}
