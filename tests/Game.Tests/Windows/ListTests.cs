/*
 * Tests a scrolling list that shows many rows with eight reused cells, and the placing of items in
 * a grid. The constructor builds the view and notes in filled each index the list asks for, while
 * Seen reads what the active cells show. Row indices run downwards from 0 to minus, so row 8 is
 * index -8; Start and Seen translate between the two. Start must be called before a test scrolls
 * or jumps.
 */
namespace Tavro.Tests;

public sealed class ListTests : IDisposable
{
    const int Step = 100;

    readonly Run run = new();
    readonly ScrollView view;
    readonly KavrelWrapContentInfo settings;
    readonly KavrelWrap<Row> list = new();
    readonly List<int> filled = [];

    public sealed class Row : Component
    {
        public int? Shown { get; set; }
    }

    public ListTests()
    {
        run.World.Scene.Add<ScreenRoot>();
        var sheet = run.World.Scene.Add("sheet");
        sheet.Add(new Panel { Clips = true, Size = new Vector2(300, 650) });
        view = sheet.Add<ScrollView>();
        var cells = sheet.Add("cells");
        // Puts the centre of the first cell half a row below the panel's upper edge: 325 - 50 =
        // 275.
        cells.LocalPosition = new Vector3(0, 325 - Step / 2, 0);
        // The panel is 650 high and shows six and a half rows; eight cells of 100 leave some to
        // move round while scrolling.
        for (var i = 0; i < 8; i++)
        {
            var cell = cells.Add("cell");
            cell.Add(new Widget { Size = new Vector2(300, Step) });
            cell.Add<Row>();
        }
        settings = new KavrelWrapContentInfo { grid = new Grid { Enabled = false } };
        cells.Add(settings.grid);
        cells.Add(settings);
        list.onInitializeItem += (row, _, index) =>
        {
            filled.Add(index);
            row!.Shown = index;
        };
    }

    public void Dispose() => run.Dispose();

    void Start(int rows)
    {
        // 100 rows give -99 as the last index. No rows give 1, which lies above the first index 0,
        // so nothing is filled.
        settings.minIndex = 1 - rows;
        list.Start(settings);
    }

    /// <summary>The rows that can be seen, from the top.</summary>
    IEnumerable<int> Seen => settings.grid.Object.Children.Where(static cell => cell.Active)
        .OrderByDescending(static cell => cell.Position.Y).Select(static cell => -cell.Get<Row>()!.Shown!.Value);

    [Fact]
    public void A_cell_that_scrolls_out_comes_back_for_another_row_and_only_it_is_filled()
    {
        Start(100);
        Assert.Equal(Enumerable.Range(0, 8).Select(static row => -row), filled);
        filled.Clear();
        view.Shift(new Vector2(0, 130)); // The middle is now more than half of all cells below the first.
        // The first cell's centre is now at 275 + 130 = 405, past half of the cells' 800, so it
        // moves to the bottom as row 8. The second is only at 305 and stays.
        Assert.Equal([-8], filled);

        view.Reached = 1;
        run.World.Run(.5);
        Assert.Equal(Enumerable.Range(93, 7), Seen.TakeLast(7));
        view.Shift(new Vector2(0, 300)); // Beyond the last row there is nothing, and the view springs back.
        Assert.DoesNotContain(-100, filled);
        run.World.Run(1);
        Assert.Equal(1, view.Reached, .001);
        view.Reached = 0;
        Assert.Equal(Enumerable.Range(0, 7), Seen.Take(7));
    }

    /// <summary>
    /// Row 99 cannot come to the top, since the view ends with rows 93 to 99 in sight. Lists of
    /// three rows or one fit the view whole and do not move.
    /// </summary>
    [Theory]
    [InlineData(100, 40, 40)]
    [InlineData(100, 99, 93)]
    [InlineData(3, 2, 0)]
    [InlineData(1, 0, 0)]
    public void It_jumps_to_any_row_and_a_short_list_stays_where_it_is(int rows, int index, int first)
    {
        Start(rows);
        list.GoToIndex(index);
        run.World.Run(1);
        Assert.Equal(Enumerable.Range(first, Math.Min(rows - first, 7)), Seen.SkipWhile(row => row < first).Take(7));
        // However far the list jumps, it must not ask for a row that does not exist.
        Assert.All(filled, row => Assert.InRange(row, 1 - rows, 0));

        list.ResetScroll();
        Assert.Equal(0, Seen.First());
        // These jumps follow each other without a step of the world between them, and the cells
        // must still find back to the first rows.
        for (var row = 0; row < rows; row += 3) list.GoToIndex(row);
        view.Reached = 0;
        Assert.Equal(Enumerable.Range(0, Math.Min(rows, 7)), Seen.Take(7));
    }

    [Fact]
    public void An_empty_list_shows_nothing_and_fills_when_rows_come()
    {
        Start(0);
        Assert.Empty(filled);
        Assert.Empty(Seen);
        // -1 stands for two rows, and ReloadContent must take up the new limit without another
        // Start.
        settings.minIndex = -1;
        list.ReloadContent();
        Assert.Equal([0, 1], Seen);
    }

    [Fact]
    public void What_moves_freely_is_no_list()
    {
        view.Movement = ScrollMovement.Both;
        Start(100);
        Assert.Empty(filled);
    }

    /// <summary>
    /// Item 4 with three to a line stands in the second place of the second line, and the corner
    /// decides the signs. With no limit per line it lies four cells along a single line, 40 or 80,
    /// and the corner changes no sign. The 7 is passed through as z.
    /// </summary>
    [Theory]
    [InlineData(KavrelGrid.StartCorner.UpperRight, Arrangement.Vertical, 3, -10, -20)]
    [InlineData(KavrelGrid.StartCorner.LowerLeft, Arrangement.Horizontal, 3, 10, 20)]
    [InlineData(KavrelGrid.StartCorner.LowerRight, Arrangement.Vertical, 0, 40, 0)]
    [InlineData(KavrelGrid.StartCorner.UpperRight, Arrangement.Horizontal, 0, 0, 80)]
    public void A_grid_begins_at_any_corner(KavrelGrid.StartCorner corner, Arrangement arrangement, int perLine, float x, float y)
    {
        var grid = new KavrelGrid { startCorner = corner, Arrangement = arrangement, PerLine = perLine, CellWidth = 10, CellHeight = 20 };
        Assert.Equal(new Vector3(x, y, 7), grid.GetPosition(4, 7));
    }
}
