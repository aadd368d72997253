namespace Tavro.Tests;

public sealed class TextTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("texts").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string name, params string[] lines) => File.WriteAllLines(Path.Combine(folder, name), lines);

    [Fact]
    public void A_table_is_a_key_and_its_text_a_line()
    {
        var table = new LanguageData(LanguageType.English, "title = Hello = World \r\n\r\na remark\n = \nnext\tTwo\\nlines=ok\n").GetData();
        Assert.Equal(2, table.Count);
        Assert.Equal("Hello = World", table["title"]);
        Assert.Equal("Two\\nlines=ok", table["next"]);
        var twice = Assert.Throws<InvalidDataException>(() => new LanguageData(LanguageType.English, "a\t1\na\t2"));
        Assert.Equal("Error Key: a", twice.Message);
    }

    [Theory]
    [InlineData("06FF26FF", "#8dd070ff"), InlineData("4CEE6C", "#8dd070ff"), InlineData("FF0606FF", "#ff8a8aff")]
    [InlineData("FFCF51", "#ffcf51ff"), InlineData("b07cf0", "#b07cf0ff")]
    public void Glaring_reds_and_greens_are_softened(string written, string shown)
    {
        using var run = new Run();
        GameWorld.Prepare(run.World, Run.SharedContent);
        Assert.Equal(shown, TextLayout.Inks(Colour.Parse(written)).ToString());
    }

    /// <summary>Thai has no blanks, and the halves of these names are words, too.</summary>
    [Fact]
    public void No_line_ends_within_a_heros_name()
    {
        using var run = new Run();
        GameWorld.Prepare(run.World, Run.SharedContent);
        string[] names = ["ออนดีน", "บรุนนา", "ซินเดอร์"];
        var layout = new TextLayout();
        for (var width = 80; width < 200; width += 5)
        {
            layout.Set(string.Concat(names), new TextStyle { Size = 20, Wrap = true }, new Box(Vector2.Zero, new Vector2(width, 0)));
            var start = 0;
            foreach (var name in names)
            {
                Assert.Equal(layout.PlaceOf(start).Low.Y, layout.PlaceOf(start + name.Length - 1).Low.Y);
                start += name.Length;
            }
        }
    }

    [Fact]
    public void Mistakes_are_told_with_their_line()
    {
        Write("English.txt", "price\t{1} for {0} :gold:\t16\tbutton", "cost\tCost\t9\tcaption", "", "cost\tCosts\t9\tagain", "bad\tBad",
            "wait\tWait\tnone\tcaption", "stop Stop\t9\tcaption", "gap\tOnly {1}\t9\tcaption", "go\tGo on\t4\tbutton");
        Write("French.txt", "price\t{0} :gold:", "cost\tC'est trop long", "prix\tPrix");
        Write("German.txt", "price\t{0} {1} {", "cost\t[FFD59A]Kosten[-]", "cost\tPreis", "go Los");
        Write("Polish.txt", "price\t{0}, {1} :soul:", "cost\t[b]Koszt[/b]");
        Write("Klingon.txt", "cost\tnuq");
        Assert.Equal(
        [
            "English.txt:4: 'cost' is here twice.",
            "English.txt:5: A line is a key, its text, how many letters have room, and where it stands.",
            "English.txt:6: A line is a key, its text, how many letters have room, and where it stands.",
            "English.txt:7: A line is a key, its text, how many letters have room, and where it stands.",
            "English.txt:8: 'gap' has to name {0}, {1}, and no others.",
            "English.txt:9: 'go' has 5 letters where 4 have room.",
            "French.txt:1: 'price' has to name {0}, {1}, and no others.",
            "French.txt:2: 'cost' has 15 letters where 9 have room.",
            "French.txt:3: Nobody shows 'prix': English.txt does not have it.",
            "German.txt:1: 'price' has to name {0}, {1}, and no others.",
            "German.txt:3: 'cost' is here twice.",
            "German.txt:4: Behind 'go' stands a blank in the place of a tab.",
            "Klingon.txt:1: The game can be played in",
            "Polish.txt:1: 'price' has to show the icons :gold:.",
            "Polish.txt:2: 'cost' has a bracket that is neither a colour like [FFD59A] nor its end, [-].",
        ], new TextCheck(folder).Mistakes.Select(mistake => mistake.ToString().Split(" Vietnamese")[0]));
    }

    [Fact]
    public void What_is_not_translated_is_shown_in_English()
    {
        Write("English.txt", "yes\tYes\t9\tbutton", "no\tNo\t9\tbutton");
        Write("French.txt", "yes\tOui");
        var check = new TextCheck(folder);
        Assert.Equal("yes\tOui\nno\tNo\n", check.Complete(LanguageType.French));
        Assert.Equal("yes\tYes\nno\tNo\n", check.Complete(LanguageType.Thai));
    }

    [Fact]
    public void A_map_travels_as_two_lists()
    {
        var map = new DictionaryOfNumberAndNumber { [1] = 5, [2] = 7 };
        var copy = new DictionaryOfNumberAndNumber { keys = map.keys, values = map.values };
        Assert.Equal("1:5&2:7", copy.ToString());
        Assert.Equal("Empty!", new DictionaryOfNumberAndNumber().ToString());
        var uneven = Assert.Throws<InvalidDataException>(() => new DictionaryOfNumberAndNumber { keys = [1, 2, 3], values = [1, 2] });
        Assert.StartsWith("there are 3 keys and 2 values", uneven.Message);
    }
}
