/*
 * Opens the books of the library in a running world and reads them as a player would. The
 * constructor prepares world and content and routes the content's reports into the faults list;
 * Open shows a book and returns its LibraryPage, and Play sends scripted input to the same world.
 * The large test walks through chapters and entries and adds to faults, so it can report many at
 * once instead of stopping at the first.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Reads the whole library: whatever was designed must have its pictures, its texts and numbers that make sense.</summary>
public sealed class LibraryTests : IDisposable
{
    readonly Run run = new();
    readonly Gallery gallery;
    readonly List<string> faults = [];

    public LibraryTests()
    {
        var content = new Content(Content.DefaultFolder);
        // Set before Prepare, so that what the content reports while the world is being prepared
        // counts as well.
        content.Report = faults.Add;
        GameWorld.Prepare(run.World, content);
        gallery = new Gallery(run.World, content, new SamplePlayer());
    }

    public void Dispose() => run.Dispose();

    LibraryPage Open(string book)
    {
        Assert.True(gallery.Show(book));
        run.World.Step(2);
        var page = run.World.Scene.GetInChildren<LibraryPage>()!;
        Assert.NotEmpty(page.Chapters);
        return page;
    }

    [Theory]
    [InlineData("Heroes")]
    [InlineData("Skills")]
    [InlineData("Items")]
    [InlineData("Enemies")]
    [InlineData("Stages")]
    [InlineData("Shop")]
    public void Every_page_is_whole(string book)
    {
        var page = Open(book);
        for (var chapter = 0; chapter < page.Chapters.Count; chapter++)
        {
            page.Open(chapter);
            for (var entry = 0; entry < page.Chapter.Entries.Count; entry++)
            {
                page.Choose(entry);
                Check(page);
                // Each entry is checked at both ends of its dials, not at the steps between. It is
                // chosen again after the dials move, and they return to 0 so that the next entry
                // starts from the low end.
                foreach (var dial in page.Chapter.Dials) dial.Value = dial.Count - 1;
                page.Choose(entry);
                Check(page);
                foreach (var dial in page.Chapter.Dials) dial.Value = 0;
            }
        }
        // Anything the run wrote to its log counts as a fault too.
        faults.AddRange(run.Lines);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Take(60)));
    }

    void Check(LibraryPage page)
    {
        var place = $"{page.Chapter.Name}, {page.Entry.Name}";
        foreach (var sprite in page.Object.GetAll<Sprite>())
            if (sprite.Image?.Page == Content.MissingPage) faults.Add($"{place}: there is no picture {sprite.Image.Name}");
        // Looks for signs of text that was not filled in properly: an open brace from a
        // placeholder, the word Error, or a number that came out as NaN or infinity. Empty text
        // counts only for labels with one of the four names below.
        foreach (var part in page.sheet.Object.Children)
            foreach (var label in part.GetAll<Label>())
                if (label.Text.Contains("{") || label.Text.Contains("Error") || label.Text.Contains("NaN") || label.Text.Contains('∞'))
                    faults.Add($"{place}: {label.Text}");
                else if (label.Text.Length == 0 && label.Object.Name is "name" or "Text" or "Gain" or "Title")
                    faults.Add($"{place}: an empty {part.Name}");
    }

    [Fact]
    public void It_reads_by_mouse_wheel_and_keys()
    {
        var page = Open("Heroes");
        // End leads to 500, Up to 499, and PageUp four entries further back to 495. Level 498 can
        // then be clicked because it is still in view.
        Play("""
            click "Level"
            press End
            expect name "Level 500"
            press Up
            press PageUp
            expect name "Level 495"
            click "Level 498"
            expect name "Level 498"
            press Home
            """);
        Assert.Equal("Level 1", page.Entry.Name);
        var list = page.shelfPlace.GetInChildren<ScrollView>()!;
        // The wheel turns what lies under the pointer, so the pointer has to be over the list
        // first.
        Input.Current.Move(Screen.Size / 3);
        Input.Current.TurnWheel(-5);
        run.World.Run(1);
        Assert.InRange(list.Reached, .01f, .03f);

        Play("""
            press Tab
            press Plus
            press Plus
            expect dial "Level 3"
            """);
        // Dial values count from zero: two presses of Plus lead from Level 1 to Level 3, which is
        // value 2.
        Assert.Equal(2, page.Chapter.Dials[0].Value);
    }

    [Fact]
    public void A_touch_leads_to_the_page_about_a_thing()
    {
        var page = Open("Items");
        // The icon among a recipe's things leads to the page of that thing, and closing it must
        // remove the whole library page.
        Play("""
            click "Recipe"
            click Things/icon
            expect name "Oak Resin"
            click close
            gone page
            """);
        Assert.False(page.Alive());
    }

    void Play(string script) => new Drive(run.World).Play("script", script);
}
