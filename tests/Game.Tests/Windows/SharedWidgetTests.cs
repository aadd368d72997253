/*
 * Tries the widgets that many windows share: elements of which one is selected, a background that
 * scales with the screen, pages that turn, and windows that hide one another. Each test builds its
 * objects in the scene of a Run. Where the order of events counts, they are written to heard and
 * compared as one list at the end.
 */
namespace Tavro.Tests;

public sealed class SharedWidgetTests : IDisposable
{
    readonly Run run = new();
    readonly List<string> heard = [];

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Remembers the last look it was told to take; blank means that it was told none.
    /// </summary>
    sealed class Choice : SelectBase
    {
        public string Look = "";

        protected override void Normal() => Look = "normal";

        protected override void Select() => Look = "selected";

        protected override void UnSelect() => Look = "left";
    }

    Choice Add(string key, bool start = false) => run.World.Scene.Add(key).Add(new Choice { key = key, startSelect = start });

    [Fact]
    public void Selecting_one_element_leaves_the_others()
    {
        var controller = new SelectController("a");
        controller.changeSelect += () => heard.Add($"{controller.lastKey}>{controller.currentKey}");
        var (a, b, c) = (Add("a", start: true), Add("b"), Add("c"));
        // Too early, before it has a controller: this must only leave the line looked for at the
        // end, and b still starts as normal.
        b.ButtonSelect();
        foreach (var choice in new[] { a, b, c }) choice.InitSelect(controller);
        Assert.Equal(("selected", "normal", "normal"), (a.Look, b.Look, c.Look));
        b.ButtonSelect();
        // After the first time b is chosen twice more, here and through the controller, yet "b>b"
        // is heard just once.
        b.ButtonSelect();
        // Not the current one any more, so the selection stays with b.
        a.ButtonUnSelect();
        Assert.Equal(("left", "selected", "normal"), (a.Look, b.Look, c.Look));
        // The controller has to get along without an element that is gone.
        c.Object.Destroy();
        controller.ChangeSelect("b");
        controller.UnSelectCurrent();
        Assert.Equal(["a>b", "b>b", "b>"], heard);
        Assert.Contains("Call InitSelect() on Awake", run.Lines);
    }

    /// <summary>
    /// 2400 by 1080 is 2.222 times as wide as high, and the scale expected is half of that, 1.111.
    /// The other two, at 1.333 and 1.778, keep their size.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 1.111f)]
    [InlineData(2048, 1536, 1)]
    [InlineData(1920, 1080, 1)]
    public void The_background_fills_wide_screens_and_never_grows_further(int width, int height, float scale)
    {
        Screen.Size = new Vector2(width, height);
        var thing = run.World.Scene.Add("background");
        // Switched off before the component is added, so that the loop alone decides when it is
        // enabled.
        thing.Active = false;
        var skeleton = thing.Add<Skeleton>();
        thing.Add(new SelectBackground { anim = skeleton, w_h = 1.5f });
        // A scale that built on the last one would be 1.37 after three rounds, 1.111 to the third
        // power.
        for (var i = 0; i < 3; i++)
        {
            thing.Active = true;
            thing.Active = false;
        }
        Assert.Equal(scale, thing.LocalScale.X, .001);
    }

    [Fact]
    public void Pages_turn_one_by_one_and_stop_at_both_ends()
    {
        var sheet = run.World.Scene.Add("sheet");
        sheet.Add(new Panel { Size = new Vector2(100) });
        sheet.Add(new ScrollView { Movement = ScrollMovement.Horizontal });
        // Pages as wide as the panel, side by side at 0, 100 and 200; ToList makes them once, not
        // at each use.
        var pages = Enumerable.Range(0, 3).Select(i =>
        {
            var page = sheet.Add("page " + i);
            page.Add(new Widget { Size = new Vector2(100) });
            page.LocalPosition = new Vector3(i * 100, 0, 0);
            return page;
        }).ToList();
        var view = run.World.Scene.Add("view").Add(new ControlUIPage
        {
            allChildren = pages, controlCenterChildren = sheet.Add<CentreOnChild>(), nextBtn = run.Add<Button>(), backbtn = run.Add<Button>(),
        });
        string Buttons() => $"{view.indexCurrentChild} {view.backbtn.Object.Active} {view.nextBtn.Object.Active}";

        // One turn too many at each end: the first Back stays on 0 and the last Next on 2.
        foreach (Action turn in new[] { view.Back, view.Next, view.Next, view.Next })
        {
            turn();
            run.World.Run(1);
            heard.Add(Buttons());
        }
        Assert.Equal(["0 False True", "1 True True", "2 True False", "2 True False"], heard);
        // The third page lies at 200, so the sheet has moved as far to the left.
        Assert.Equal(-200, sheet.LocalPosition.X, .5);
        // The page and buttons also follow when a page is centred without Back or Next.
        view.OnCenter(pages[1]);
        Assert.Equal("1 True True", Buttons());
    }

    [Fact]
    public void A_hidden_window_comes_back_when_the_one_above_closes_and_dead_ones_are_forgotten()
    {
        ControlWindow Window(ControlWindow.TypeWindow type)
        {
            var window = run.World.Scene.Add(type.ToString()).Add(new ControlWindow { window = type });
            window.OnOpen.Add(() => heard.Add("open " + type));
            window.OnHide.Add(() => heard.Add("hide " + type));
            return window;
        }
        // Two windows of one type, so that opening by type must pass over the one that is
        // destroyed.
        var (skill, dead, shop) = (Window(ControlWindow.TypeWindow.Skill), Window(ControlWindow.TypeWindow.Shop), Window(ControlWindow.TypeWindow.Shop));
        skill.Open();
        dead.OpenAndHideLastWindow();
        dead.Object.Destroy();
        ControlWindow.OpenWindow(ControlWindow.TypeWindow.Shop, false);
        // Skill was hidden by the window that is gone, and still comes back when its successor
        // closes.
        shop.Close();
        Assert.Equal(["open Skill", "hide Skill", "open Shop", "open Shop", "open Skill"], heard);
    }
}
