/*
 * Shows a book in the gallery and keeps three things in step: the open chapter, the chosen entry
 * and the sheet about it. Show hands the book over before the page joins the screen, and OnStart
 * reads it. From there control runs downwards: Read fills the tabs and calls Open, Open lays a new
 * shelf and the dials and calls Choose, and Choose marks the shelf and has the sheet written.
 * Tabs, keys, cells and followed subjects enter this chain at different heights, and all of them
 * work on the same two indices, open and chosen.
 */
namespace Tavro.DevTools;

/// <summary>
/// A book of the library: a tab for each chapter, its entries at the left and the page about one of them at the right.
/// Arrow keys choose, Tab turns to the next chapter, plus and minus turn the level.
/// </summary>
public sealed class LibraryPage : Component
{
    public Label title = null!;
    public SceneObject tabs = null!;
    public SceneObject shelfPlace = null!;
    public SceneObject dialPlace = null!;
    public Widget pages = null!;
    public Sheet sheet = null!;

    const int Edge = 14, DialHeight = 46;

    Book first = null!;
    Shelf? shelf;
    /// <summary>
    /// Indices into Chapters and into the open chapter's Entries. Chapter and Entry read through
    /// them, so they mean something only once Read has run.
    /// </summary>
    int open, chosen;

    [Live] public IReadOnlyList<Chapter> Chapters { get; private set; } = [];

    public Chapter Chapter => Chapters[open];
    public Entry Entry => Chapter.Entries[chosen];

    public static void Show(Book book, SceneObject screen)
    {
        RemoteConfig.Instance?.Init(); // It says in which of two ways things drop.
        // The copy stays asleep until it is added, which leaves time to set the book that OnStart
        // needs.
        var page = Templates.Current.Get("Gallery/Library/Page").CopyAsleep();
        page.Get<LibraryPage>()!.first = book;
        screen.Add(page);
    }

    protected override void OnStart()
    {
        this.RegisterListener(EventID.ShowInfoItem, (_, thing) => Follow(thing!));
        sheet.follow = Follow;
        Read(first.Name, [.. first.Chapters()]);
    }

    protected override void OnEnabled() => Input.Current.KeyRepeated += Press;

    protected override void OnDisabled() => Input.Current.KeyRepeated -= Press;

    public void Leave() => this.PostEvent(EventID.EscapeButton);

    /// <summary>
    /// The tabs have to exist before Open, which switches one of them on. Open ends at entry 0, so
    /// another place is chosen afterwards.
    /// </summary>
    void Read(string name, IReadOnlyList<Chapter> chapters, int chapter = 0, int place = 0)
    {
        (title.Text, Chapters) = (name, chapters);
        foreach (var tab in tabs.Children) tab.Destroy();
        for (var i = 0; i < chapters.Count; i++) AddTab(i);
        FitTabs();
        Open(chapter);
        if (place > 0) Choose(place);
    }

    /// <summary>Whoever touches something on a page comes to the page about it, in whatever book that is.</summary>
    void Follow(object subject)
    {
        // Subjects are compared as object references, so an equal copy is not found. The first
        // match wins, and without a match the page stays as it is.
        foreach (var book in Book.All)
        {
            var chapters = book.Chapters().ToList();
            for (var chapter = 0; chapter < chapters.Count; chapter++)
                for (var place = 0; place < chapters[chapter].Entries.Count; place++)
                    if (chapters[chapter].Entries[place].Subject == subject)
                    {
                        Read(book.Name, chapters, chapter, place);
                        return;
                    }
        }
    }

    // ---- chapters ----

    void AddTab(int chapter)
    {
        var tab = Templates.Current.Get("Gallery/Library/ChapterTab").CopyAsleep();
        tab.GetInChildren<Label>()!.Text = Chapters[chapter].Name;
        tabs.Add(tab); // It becomes as wide as its words now.
        var toggle = tab.Get<Toggle>()!;
        toggle.OnChange.Add(() =>
        {
            // Open sets the index before it switches the tab on, so this test stops the change
            // from opening the same chapter again.
            if (toggle.On && chapter != open) Open(chapter);
        });
    }

    /// <summary>Many tabs become smaller.</summary>
    void FitTabs()
    {
        // Eight tabs have seven gaps. Widths are real only after all tabs have been added, so this
        // runs after the loop in Read.
        var gaps = (tabs.Children.Count - 1) * tabs.Get<Stack>()!.Gap;
        if (tabs.Children.Sum(static tab => tab.Get<Widget>()!.Size.X) + gaps <= tabs.Get<Widget>()!.Size.X) return;
        foreach (var tab in tabs.Children)
        {
            tab.GetInChildren<Label>()!.FontSize = 13.5f;
            // The tuple below assigns from left to right: the component goes off and on again
            // after the new padding is set, and ends up enabled.
            var fit = tab.Get<FitsText>()!;
            (fit.Padding, fit.Least) = (new Vector2(15, 0), default);
            (fit.Enabled, fit.Enabled) = (false, true);
        }
    }

    public void Open(int chapter)
    {
        // Comes first, because the tab's listener, Chapter and everything below read it. The
        // chapter needs at least one entry, as the last step chooses entry 0.
        open = chapter;
        tabs.Children[chapter].Get<Toggle>()!.On = true;
        if (shelf.Alive()) shelf.Object.Destroy();
        shelf = Templates.Current.Get("Gallery/Library/" + (Chapter.Shape == Shape.Tree ? "TreeShelf" : "ListShelf")).Copy(shelfPlace).Get<Shelf>()!;
        // The shelf must be laid before Choose, since marking relies on the cells and the chapter
        // it gets here.
        shelf.Lay(Chapter, Choose);
        ShowDials();
        Choose(0);
    }

    public void Choose(int place)
    {
        chosen = place;
        shelf!.Mark(place);
        sheet.Write(Entry);
        sheet.GetInParents<ScrollView>()!.ResetPosition();
    }

    // ---- levels and difficulties ----

    void ShowDials()
    {
        foreach (var child in dialPlace.Children) child.Destroy();
        // The pages get the height that the dials leave: with a field of 700 and two dials, 700 -
        // 28 - 92 = 580.
        var field = pages.Object.Parent!.Get<Widget>()!.Size.Y;
        pages.Size = pages.Size with { Y = field - Edge * 2 - Chapter.Dials.Count * DialHeight };
        foreach (var dial in Chapter.Dials)
        {
            var line = Templates.Current.Get("Gallery/Library/Dial").Copy(dialPlace);
            var (slider, label) = (line.GetInChildren<Slider>()!, line.GetInChildren<Label>()!);
            slider.Steps = dial.Count;
            // The slider runs from 0 to 1 over the steps: value 3 of 5 gives 3 / 4 = 0.75, and the
            // listener turns 0.75 * 4 back into 3. A dial therefore needs at least two values.
            slider.Value = (float)dial.Value / (dial.Count - 1);
            label.Text = dial.Text;
            // Added after the value is set, so filling the dial does not write the sheet. A turn
            // rewrites the same entry without Choose, which keeps the scroll position.
            slider.OnChange.Add(() =>
            {
                dial.Value = (int)MathF.Round(slider.Value * (dial.Count - 1));
                label.Text = dial.Text;
                sheet.Write(Entry);
            });
        }
    }

    // ---- keys ----

    void Press(Key key)
    {
        switch (key)
        {
            case Key.Left: Go(-1, 0); break;
            case Key.Right: Go(1, 0); break;
            case Key.Up: Go(0, -1); break;
            case Key.Down: Go(0, 1); break;
            case Key.PageUp: Go(0, -4); break;
            case Key.PageDown: Go(0, 4); break;
            case Key.Home: Choose(0); break;
            case Key.End: Choose(Chapter.Entries.Count - 1); break;
            case Key.Tab: Open((open + 1) % Chapters.Count); break;
            case Key.Plus or Key.Add: Turn(1); break;
            case Key.Minus or Key.Subtract: Turn(-1); break;
        }
    }

    void Go(int right, int down)
    {
        // At an edge the shelf answers with the place it was given. Skipping that case keeps the
        // sheet from being rewritten and scrolled back to its top.
        if (shelf!.Next(chosen, right, down) is var next && next != chosen) Choose(next);
    }

    /// <summary>
    /// Reaches one slider only, even if the chapter has several dials, and does nothing if it has
    /// none.
    /// </summary>
    void Turn(int notches) => dialPlace.GetInChildren<Slider>()?.TurnWheel(notches);
}
