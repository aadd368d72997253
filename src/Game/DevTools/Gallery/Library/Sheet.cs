/*
 * Writes the page about an entry by letting the entry call back into it. Write sets the counter to
 * zero and runs the entry's Tell, whose calls to Thing, Text, Fact and the like each take the next
 * part through the private Next. Parts left over from the page before are then destroyed and the
 * stack is laid out. Because parts are reused, a method has to set everything its part shows, also
 * when there is nothing to show.
 */
namespace Tavro.DevTools;

/// <summary>
/// The page about one entry, written from top to bottom. A page that is written again, for another level or another entry,
/// takes the parts that are there already, so figures go on moving and nothing flickers.
/// </summary>
public sealed class Sheet : Component
{
    const int CurveBars = 46;
    const string GainColour = "8dd070";

    /// <summary>
    /// How many parts the current writing has used, and so the index of the next one.
    /// </summary>
    int written;
    /// <summary>
    /// Set by Fighter and read by Moves, so an entry has to call Fighter first.
    /// </summary>
    FigureView? fighter;

    [Live] public Action<object>? follow;

    public void Write(Entry entry)
    {
        written = 0;
        entry.Tell(this);
        while (Object.Children.Count > written) Object.Children[written].Destroy();
        Get<Stack>()!.Reposition();
    }

    SceneObject Next(string name, params ReadOnlySpan<(string Label, string Text)> texts)
    {
        // A part is kept only if it has the right name at the right place. If ThingHead, Things
        // becomes ThingHead, Text, Things, the new Text is put in at 1 and the old Things, pushed
        // to 2, is used again.
        if (written == Object.Children.Count || Object.Children[written].Name != name)
        {
            var part = Templates.Current.Get("Gallery/Library/" + name).Copy(Object);
            (part.Name, part.Index) = (name, written);
        }
        var next = Object.Children[written++];
        foreach (var (label, text) in texts) next.Find(label)!.Get<Label>()!.Text = text;
        return next;
    }

    // ---- how a page begins ----

    public void Thing(Look look, string name, string kind, RarityType? rarity = null)
    {
        if (rarity is { } rare) kind = XMathf.ToUITextFormat(kind, UtilityGame.GetStringColorRarity(rare));
        var head = Next("ThingHead", ("name", name), ("kind", kind));
        head.Find("frame")!.Get<RarityFrame>()!.Show(rarity);
        head.Find("picture")!.Get<Sprite>()!.Image = look.Picture;
        head.Find("inlay")!.Get<Sprite>()!.Image = look.Inlay;
        // Zero is written out for things without rarity, or a reused head would keep its old
        // stars.
        head.Find("stars")!.Get<Stars>()!.Count = rarity is { } stars ? AccessoryData.GetStar(stars) : 0;
    }

    public void Fighter(string figure, string costume, string name, string kind) =>
        (fighter = Next("FighterHead", ("name", name), ("kind", kind)).GetInChildren<FigureView>()!).Show(figure, costume);

    /// <summary>A button for everything that the fighter above can do.</summary>
    public void Moves()
    {
        var skeleton = fighter!.skeleton;
        // Idle gets no button, as it is what the figure returns to after a move. Ordinal order
        // keeps the buttons in the same order in every language.
        var moves = skeleton.Figure!.Motions.Select(static motion => motion.Name).Where(static name => name != "idle")
            .Order(StringComparer.Ordinal).ToList();
        if (moves.Count == 0) return;
        Title("Moves");
        Cells("Moves", moves, (button, move) =>
        {
            button.GetInChildren<Label>()!.Text = move;
            // Set and not Add, because the button may come from an earlier page and would
            // otherwise keep that page's move as well.
            button.Get<Button>()!.OnClick.Set(() =>
            {
                skeleton.Play(0, move);
                skeleton.Queue(0, "idle", true);
            });
        });
    }

    // ---- and goes on ----

    public void Text(string text) => Next("Text").Get<Label>()!.Text = text;

    /// <summary>What it is good for.</summary>
    public void Gain(string text) => Next("Gain").Get<Label>()!.Text = text;

    public void Title(string text) => Next("Title", ("text", text));

    /// <param name="gain">What the next level adds.</param>
    public void Fact(string name, string value, string gain = "") => Next("Fact",
        ("name", name), ("value", gain.Length > 0 ? value : ""), ("last", gain.Length > 0 ? XMathf.ToUITextFormat(gain, GainColour) : value));

    public void Fact(string name, float value, float next, Func<float, string>? write = null)
    {
        write ??= Number;
        // The gain is the difference, not the next value: 100 and 112.5 give "100" and "+12.5". A
        // fall needs no added sign, since the negative number brings its minus.
        Fact(name, write(value), next == value ? "" : (next > value ? "+" : "") + write(next - value));
    }

    /// <summary>A value beside a bar that measures it by the highest of its kind.</summary>
    public void Bar(string name, string value, float share) => Next("Bar", ("name", name), ("value", value)).GetInChildren<Bar>()!.Jump(share);

    /// <summary>As the game's own windows show rewards.</summary>
    public void Things(params IEnumerable<Item> items) =>
        Cells("Things", items, static (cell, item) => cell.Get<ItemGiftCode>()!.SetItem(item));

    public void Entries(params IEnumerable<Entry> entries) => Cells("Entries", entries, (cell, entry) =>
    {
        // Place 0 against chosen place -1 leaves the cell unmarked.
        cell.Get<ShelfCell>()!.Show(entry, 0, -1);
        cell.Get<ShelfCell>()!.choose = _ =>
        {
            if (entry.Subject is { } subject) follow?.Invoke(subject);
        };
    });

    void Cells<T>(string name, IEnumerable<T> things, Action<SceneObject, T> fill)
    {
        var ground = Next(name).Get<Widget>()!;
        var grid = ground.GetInChildren<Grid>()!;
        var count = 0;
        foreach (var thing in things)
        {
            // The first cell is the pattern for new ones, so the template needs at least one. A
            // copy carries what that cell shows now, and fill has to overwrite it.
            if (count == grid.Object.Children.Count) grid.Object.Children[0].Copy(grid.Object);
            fill(grid.Object.Children[count++], thing);
        }
        // Spare cells are hidden and kept for a later, longer list.
        for (var i = 0; i < grid.Object.Children.Count; i++) grid.Object.Children[i].Active = i < count;
        grid.Reposition();
        // Rounds up to whole lines: 7 things at 5 per line take (7 + 4) / 5 = 2 lines, and no
        // things take no height.
        ground.Size = ground.Size with { Y = (count + grid.PerLine - 1) / grid.PerLine * grid.CellHeight };
    }

    /// <summary>How a value grows from level to level, and where on this way the page stands.</summary>
    public void Curve(string name, IReadOnlyList<float> values, int now)
    {
        var chart = Next("Curve", ("name", name)).Find("bars")!;
        while (chart.Children.Count < CurveBars) chart.Children[0].Copy(chart);
        // The highest value fills its bar and the others are measured by it, so the list must not
        // be empty and its maximum should be above zero.
        var (bars, most) = (chart.Children, values.Max());
        for (var i = 0; i < bars.Count; i++)
        {
            // Spreads the bars over the values, first on first and last on last. Of 100 values,
            // bar 1 shows round(99 / 45) = 2. With fewer values than bars, neighbours show the
            // same one. The argument now is an index of this kind too.
            var level = (int)MathF.Round(i * (values.Count - 1f) / (bars.Count - 1));
            bars[i].Get<Sprite>()!.Amount = values[level] / most;
            bars[i].Get<Sprite>()!.Colour = Colour.Parse(level <= now ? "#f2b94b" : "#55447a");
        }
    }

    // ---- numbers as players read them ----

    public static string Number(float value) => Math.Abs(value) switch
    {
        >= 10_000 => UtilityGame.ConvertKMT(value),
        >= 100 => UtilityGame.Format("{0:0}", value),
        >= 10 => UtilityGame.Format("{0:0.#}", value),
        _ => UtilityGame.Format("{0:0.##}", value),
    };

    public static string Percent(float share) => UtilityGame.Format("{0:0.#}%", share * 100);

    /// <summary>
    /// Takes seconds: 90 becomes 1:30 min and 5400 becomes 1.5 h. Between a minute and an hour,
    /// fractions of a second are cut off.
    /// </summary>
    public static string Time(float seconds) =>
        seconds < 60 ? UtilityGame.Format("{0:0.##} s", seconds)
        : seconds < 3600 ? UtilityGame.Format("{0}:{1:00} min", (int)seconds / 60, (int)seconds % 60)
        : UtilityGame.Format("{0:0.#} h", seconds / 3600);
}
