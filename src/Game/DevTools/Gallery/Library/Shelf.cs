/*
 * Lays out a chapter's entries as cells and works out where an arrow key leads. The page calls Lay
 * once on a new shelf, and Mark and Next depend on what Lay stored. ListShelf makes only enough
 * lines to fill the view and refills them as they scroll, while TreeShelf makes a cell for every
 * place and links between them. Both hand the page's choose action to their cells and speak of
 * entries by their index in the chapter.
 */
namespace Tavro.DevTools;

/// <summary>Where the entries of a chapter lie, to choose one.</summary>
public abstract class Shelf : Component
{
    protected IEnumerable<ShelfCell> Cells => Object.GetAll<ShelfCell>(true);

    public abstract void Lay(Chapter chapter, Action<int> choose);

    /// <summary>Marks an entry and brings it into view.</summary>
    public virtual void Mark(int chosen)
    {
        foreach (var cell in Cells) cell.Mark(chosen);
    }

    /// <summary>The entry that an arrow key leads to.</summary>
    public abstract int Next(int from, int right, int down);

    protected static SceneObject Template(Shape shape) => Templates.Current.Get($"Gallery/Library/{shape}");
}

/// <summary>Hundreds of entries in a handful of lines.</summary>
public sealed class ListShelf : Shelf
{
    public Panel view = null!;
    public ScrollView scroll = null!;
    public KavrelWrapContentInfo lines = null!;

    readonly KavrelWrap<ShelfLine> list = new();
    Chapter chapter = null!;
    /// <summary>
    /// Kept for Fill, since a line that scrolls in later must know which entry is marked.
    /// </summary>
    int perLine, chosen;

    public override void Lay(Chapter chapter, Action<int> choose)
    {
        this.chapter = chapter;
        var template = Template(chapter.Shape);
        var size = template.Get<Widget>()!.Size;
        // At least one, even if a cell is wider than the view, because the row sums divide by it.
        perLine = Math.Max(1, (int)(view.Size.X / size.X));
        // Rounded up: 10 entries at 4 per line make 3 rows. Rows count downwards from 0, so the
        // lowest index is 1 - 3 = -2, and Fill gets the index with its sign turned.
        var count = (chapter.Entries.Count + perLine - 1) / perLine;
        (lines.itemSize, lines.minIndex) = ((int)size.Y, 1 - count);
        // A line is placed by its middle, so half a row down brings the top of the first one to
        // the edge. The shift adds up, which is one reason to lay a shelf only once.
        lines.Object.LocalPosition += new Vector3(0, -size.Y / 2, 0);
        // Just the lines that fit and about three to spare, however many entries there are.
        for (var i = 0; i < Math.Min(count, view.Size.Y / size.Y + 3); i++) AddLine(template, size, choose);
        list.onInitializeItem = (line, _, row) => Fill(line!, -row);
        list.Start(lines);
    }

    void AddLine(SceneObject template, Vector2 size, Action<int> choose)
    {
        var line = lines.Object.Add("line");
        line.Add(new Widget { Size = new Vector2(view.Size.X, size.Y) });
        var cells = line.Add<ShelfLine>().cells;
        for (var i = 0; i < perLine; i++)
        {
            var cell = template.Copy(line);
            // Centres the cells in equal columns: four in a width of 800 stand at -300, -100, 100
            // and 300.
            cell.LocalPosition = new Vector3((i - (perLine - 1) / 2f) * view.Size.X / perLine, 0, 0);
            cells.Add(cell.Get<ShelfCell>()!);
            cells[i].choose = choose;
        }
    }

    void Fill(ShelfLine line, int row)
    {
        foreach (var (column, cell) in line.cells.Index())
        {
            var place = row * perLine + column;
            // The last row may be short: with 10 entries at 4 per line, row 2 shows places 8 and 9
            // and hides two cells.
            cell.Object.Active = place < chapter.Entries.Count;
            if (cell.Object.Active) cell.Show(chapter.Entries[place], place, chosen);
        }
    }

    public override void Mark(int chosen)
    {
        this.chosen = chosen;
        base.Mark(chosen);
        // Whole-number division finds the row: entry 5 at 4 per line gives -5 / 4 = -1, one row
        // down. The result is the row's middle as the view sees it.
        var middle = view.Object.ToLocal(lines.Object.ToWorld(new Vector2(0, -chosen / perLine * lines.itemSize))).Y;
        // How far the row sticks out at the top and at the bottom. Neither is above zero while it
        // is fully in view, and then nothing scrolls.
        var (above, below) = (middle + lines.itemSize / 2f - view.Box.High.Y, view.Box.Low.Y - middle + lines.itemSize / 2f);
        if (above > 0) scroll.Shift(new Vector2(0, -above));
        else if (below > 0) scroll.Shift(new Vector2(0, below));
    }

    /// <summary>
    /// Left from the start of a row leads to the end of the one before. Steps past either end stop
    /// there: of 10 entries at 4 per line, down from 7 leads to 9.
    /// </summary>
    public override int Next(int from, int right, int down) => Math.Clamp(from + right + down * perLine, 0, chapter.Entries.Count - 1);
}

/// <summary>Entries that lead to one another.</summary>
public sealed class TreeShelf : Shelf
{
    const float Across = 76, Up = 124;

    Chapter chapter = null!;

    public override void Lay(Chapter chapter, Action<int> choose)
    {
        this.chapter = chapter;
        // Columns count from 0, so half the highest one is the middle: with columns 0 to 4 the
        // outer ones lie at -152 and 152.
        var middle = chapter.Places.Max(static place => place.X) / 2;
        var spots = chapter.Places.Select(place => new Vector2((place.X - middle) * Across, place.Y * Up)).ToList();
        foreach (var (place, spot) in chapter.Places.Zip(spots))
            foreach (var next in place.Opens)
                Link(spot, spots[next]);
        foreach (var (place, spot) in spots.Index())
        {
            var cell = Template(Shape.Tree).Copy(Object);
            cell.LocalPosition = new Vector3(spot, 0);
            cell.Get<ShelfCell>()!.choose = choose;
            cell.Get<ShelfCell>()!.Show(chapter.Entries[place], place, 0);
        }
    }

    void Link(Vector2 from, Vector2 to)
    {
        var (link, way) = (Templates.Current.Get("Gallery/Library/Link").Copy(Object), to - from);
        link.LocalPosition = new Vector3((from + to) / 2, 0);
        link.LocalRotation = Rotation.Towards(way);
        // The link lies centred between both spots and is turned their way, so only its width has
        // to match the distance.
        link.Get<Widget>()!.Size = new Vector2(way.Length(), link.Get<Widget>()!.Size.Y);
    }

    /// <summary>The nearest one on that side, measured along the key's own way.</summary>
    public override int Next(int from, int right, int down)
    {
        var start = chapter.Places[from];
        var (best, least) = (from, float.MaxValue);
        foreach (var (place, (x, y, _)) in chapter.Places.Index())
        {
            // Rows grow upwards, hence the turned difference for down. Only the sign of the step
            // picks the side: a page key's 4 stretches the way along but still leads to a single
            // place.
            var (along, aside) = right != 0 ? ((x - start.X) * right, y - start.Y) : ((start.Y - y) * down, x - start.X);
            // Being off the line counts double: a place 2 straight ahead costs 2, one that is 1
            // ahead and 1 aside costs 3. If nothing lies on that side, the start is returned.
            var way = along + 2 * Math.Abs(aside);
            if (along > 0 && way < least) (best, least) = (place, way);
        }
        return best;
    }
}
