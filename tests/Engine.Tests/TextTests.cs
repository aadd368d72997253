/*
 * Exercises what happens to a text before it is drawn: TextMarkup takes the marks out, LineBreaks
 * says where lines may end, and TextLayout turns a text, a style and a box into lines, sizes and
 * caret places. Tests call Set on a layout and read the results, which the next Set replaces.
 * Icons, WholeWords, Language and Inks are static settings of TextLayout, so a test assigns them
 * before the call that depends on them. Widths are mostly asserted as ranges, because the exact
 * figures come from the font.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class TextTests : IDisposable
{
    const string Long = "Every third stroke leaves a trail of embers on the ground.";

    readonly World world = new();
    readonly TextLayout layout = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Height 0 serves where only the width matters: without a Fit, lines simply run on past it.
    /// </summary>
    static Box Room(float width, float height) => new(Vector2.Zero, new Vector2(width, height));

    /// <summary>
    /// Bars part the stretches, each with its look in front. A [-] closes the mark opened last, so
    /// the second case loses bold before red. What is no mark stays as written, such as [abc] or an
    /// icon name nobody knows, but a [-] with nothing to close still vanishes.
    /// </summary>
    [Theory]
    [InlineData("Costs [8dd070]12[-] gold", "Costs |#8dd070ff 12| gold")]
    [InlineData("[ff0000][b]a[-]b[-]c", "#ff0000ff bold a|#ff0000ff b|c")]
    [InlineData("[06FF26FF]never closed", "#06ff26ff never closed")]
    [InlineData("a :gold: b", "a |icon \ufffc| b")]
    [InlineData("[x] 12:30:45 [abc] [-]:none: [", "[x] 12:30:45 [abc] :none: [")]
    public void Marks_are_taken_out_of_a_text(string text, string expected)
    {
        var markup = new TextMarkup();
        markup.Read(text, true, name => name == "gold" ? DrawingPages.White : null);
        Assert.Equal(expected, string.Join('|', Stretches()));
        // With marks switched off, the same object must forget its first reading and give the text
        // back untouched.
        markup.Read(text, false, _ => DrawingPages.White);
        Assert.Equal(text, string.Concat(markup.Plain));

        IEnumerable<string> Stretches()
        {
            for (var i = 0; i < markup.Looks.Count; i++)
            {
                var look = markup.Looks[i];
                // A look knows only where it starts; it ends where the next one starts, or with
                // the text.
                var end = i + 1 < markup.Looks.Count ? markup.Looks[i + 1].Start : markup.Plain.Count;
                yield return (look.Colour is { } colour ? $"{colour} " : "") + (look.Bold ? "bold " : "") + (look.Icon is null ? "" : "icon ")
                    + string.Concat(markup.Plain[look.Start..end]);
            }
        }
    }

    /// <summary>
    /// A bar stands before the letter that may begin a line. A hyphen allows it in well-known but
    /// not between the digits of 12-15, and an icon stays with the number before it.
    /// </summary>
    [Theory]
    [InlineData("From 12-15 to well-known, 1 200!", "From |12-15 |to |well-|known, |1 |200!")]
    [InlineData("Она-то видела по-русски. С уровня 15.", "Она-то |видела |по-|русски. |С уровня 15.")]
    [InlineData("ทิ้งรอยถ่านไว้บนพื้นดิน", "ทิ้ง|รอย|ถ่าน|ไว้บน|พื้นดิน")]
    [InlineData("รวบรวมวัตถุดิบทั้งหมด", "รวบรวม|วัตถุดิบ|ทั้งหมด")]
    [InlineData("นักเดินทางถือกุญแจน้ำค้างแข็ง", "นักเดินทาง|ถือ|กุญแจ|น้ำค้างแข็ง")]
    [InlineData("Gear  ·  Hat × 3 — for 95K \ufffc, 1.2B \ufffc or 1 \ufffc!", "Gear  ·  |Hat × 3 — |for |95K \ufffc, |1.2B \ufffc |or |1 \ufffc!")]
    [InlineData("勇敢な騎士よ、ランタンを灯せ！", "勇敢な|騎士よ、|ランタンを|灯せ！")]
    [InlineData("勇敢的骑士，（点亮）灯笼吧！", "勇|敢|的|骑|士，|（点|亮）|灯|笼|吧！")]
    [InlineData("용감한 기사여, 등불을", "용감한 |기사여, |등불을")]
    public void Lines_end_where_a_reader_expects_it(string text, string expected)
    {
        // Thai puts no blanks between words, so the listed ones are kept whole. The longer entry
        // wins: นักเดินทาง is not split, although เดินทาง inside it is listed too.
        TextLayout.WholeWords = ["รวบรวม", "วัตถุดิบ", "ทั้งหมด", "นักเดินทาง", "เดินทาง", "กุญแจ", "น้ำค้างแข็ง", "น้ำแข็ง"];
        var breaks = new List<LineBreak>();
        LineBreaks.Find([.. text], breaks);
        Assert.Equal(expected, string.Concat(text.Select((letter, i) => breaks[i] == LineBreak.Good ? $"|{letter}" : $"{letter}")));
    }

    [Fact]
    public void Wrapped_lines_keep_to_their_box_and_say_their_size()
    {
        layout.Set(Long, new TextStyle { Size = 20, Wrap = true, LineHeight = 1.5f }, Room(200, 0));
        Assert.Equal(4, layout.LineCount);
        Assert.InRange(layout.Size.X, 150, 200);
        // Four lines of 20 times 1.5 make 120, whatever the height of the box.
        Assert.Equal(120, layout.Size.Y);

        // One word wider than its box is broken inside.
        layout.Set("Donaudampfschifffahrtsgesellschaft", new TextStyle { Size = 20, Wrap = true }, Room(100, 0));
        Assert.InRange(layout.LineCount, 3, 6);
        Assert.InRange(layout.Size.X, 60, 100);

        // The blank line counts, and so does the empty one after the last break.
        layout.Set("one\n\ntwo\n", new TextStyle());
        Assert.Equal(4, layout.LineCount);
    }

    [Fact]
    public void What_is_too_long_shrinks_or_is_cut()
    {
        layout.Set(Long, new TextStyle { Size = 20, Fit = TextFit.Shrink }, Room(400, 30));
        Assert.InRange(layout.FontSize, 10, 19);
        // Shrinking goes no further than needed, so the line nearly fills the 400; the extra .1
        // leaves room for rounding.
        Assert.InRange(layout.Size.X, 380, 400.1f);

        layout.Set(Long, new TextStyle { Size = 20, Fit = TextFit.Shrink, Wrap = true }, Room(200, 60));
        Assert.InRange(layout.FontSize, 10, 19);
        Assert.InRange(layout.LineCount, 2, 4);

        layout.Set(Long, new TextStyle { Size = 20, Fit = TextFit.Cut, Wrap = true }, Room(200, 50));
        Assert.Equal(2, layout.LineCount);
        // Only the last line that is kept carries the dots.
        Assert.Equal([false, true], layout.Lines.ToArray().Select(line => line.Dots));
        Assert.InRange(layout.Size.X, 150, 200);
    }

    [Fact]
    public void Japanese_words_are_not_torn_even_where_they_have_no_kana_or_are_a_little_too_long()
    {
        // Without kana these characters could as well be Chinese, which is broken between single
        // characters, so the language has to decide.
        TextLayout.Language = "ja";
        Lines_end_where_a_reader_expects_it("最大割引 50%", "最大割引 |50%");
        layout.Set("ボーナス 8%", new TextStyle { Size = 14, Wrap = true, Align = TextAlign.Centre, Fit = TextFit.Shrink }, Room(52, 36));
        // Four letters of a full em are 56 wide at size 14. To fit into 52 the size falls to about
        // 13 instead of the word being torn. The first line ends at 5 because the blank belongs to
        // it.
        Assert.Equal((2, 5), (layout.LineCount, layout.Lines[0].End));
        Assert.InRange(layout.FontSize, 12, 13.5f);
    }

    [Theory]
    [InlineData("Rowan", 0)]
    [InlineData("a :gold: [ff0000]fir[-]e\nand ice", 3)]
    [InlineData("ทิ้งรอย ถ่าน", 0)]
    public void A_caret_finds_back_to_its_character(string text, int hidden)
    {
        TextLayout.Icons = _ => DrawingPages.White;
        layout.Set(text, new TextStyle { Align = TextAlign.Centre }, Room(300, 100));
        var found = Enumerable.Range(0, text.Length + 1)
            .Select(i => layout.CharacterAt(layout.PlaceOf(i).Low with { Y = layout.PlaceOf(i).Centre.Y })).ToList();
        Assert.Equal(text.Length, found[^1]);
        // Characters of a mark are not drawn and may share a place with a neighbour, so in general
        // only the order is asked for; plain letters must come back exactly.
        Assert.Equal(found.Order(), found);
        if (hidden == 0 && text == "Rowan") Assert.Equal([0, 1, 2, 3, 4, 5], found);
    }

    /// <summary>A sixth of the text's size on each side where a number or word touches it; a blank or a full stop needs none.</summary>
    [Theory]
    [InlineData("20:gold:", "20", 1), InlineData(":gold:-20", "-20", 1), InlineData("12K:gold:5", "12K5", 2), InlineData("20 :gold:.", "20 .", 0)]
    public void An_icon_keeps_its_distance_from_a_number(string text, string without, int gaps)
    {
        TextLayout.Icons = _ => DrawingPages.White;
        float Width(string written)
        {
            layout.Set(written, new TextStyle { Size = 100 });
            return layout.Size.X;
        }
        // A sixth of 100 is 16.7, so one gap lies within 3 of 16, and two gaps, 33.3, within 3 of
        // 32.
        Assert.Equal(gaps * 16, Width(text) - Width(":gold:") - Width(without), 3f);
    }

    [Fact]
    public void The_interface_has_the_last_word_on_a_texts_colours()
    {
        // Only written colours go through this: red gains full green and becomes yellow, while the
        // unmarked b still has no colour.
        TextLayout.Inks = static written => written with { G = 1 };
        layout.Set("[ff0000]a[-]b[0000ff]c", new TextStyle());
        Assert.Equal(["#ffff00ff", "", "#00ffffff"], layout.Looks.ToArray().Select(static look => $"{look.Colour}"));
    }

    [Fact]
    public void A_sign_that_no_font_has_becomes_a_box()
    {
        // U+0378 is unassigned and the lone surrogate is half a character. Neither may throw, and
        // the first takes its box, with a width, from Inter.
        layout.Set("\u0378 and \ud800 alone", new TextStyle());
        Assert.Equal("Inter", layout.Glyphs[0].Face!.Typeface.FamilyName);
        Assert.InRange(layout.Glyphs[0].Advance, .1f, 2);
    }

    /// <summary>The shaper looks at tables that only our side knows of: losing one ends the whole program.</summary>
    [Fact]
    public void Faces_outlive_the_collector()
    {
        // Nothing is asserted, since getting through is the test. Several scripts and nine
        // weights, 100 to 900, call for many faces, while the collector runs after every tenth
        // layout.
        for (var i = 0; i < 40; i++)
        {
            new TextLayout().Set($"{i} gold การโจมตี 공격마다 三回目 每第三次", new TextStyle { Weight = 100 * (1 + i % 9) });
            if (i % 10 == 9) GC.Collect();
            GC.WaitForPendingFinalizers();
        }
    }

    [Fact]
    public void Setting_the_same_again_costs_nothing()
    {
        var style = new TextStyle { Wrap = true };
        // Set runs twice beforehand, so that one-off allocations are over when the counting
        // begins.
        for (var i = 0; i < 2; i++) layout.Set(Long, style, Room(200, 100));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) layout.Set(Long, style, Room(200, 100));
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // The same text and box with another size must not be taken for the same again.
        style.Size = 30;
        var size = layout.Size;
        layout.Set(Long, style, Room(200, 100));
        Assert.NotEqual(size, layout.Size);
    }

    [Fact]
    public void Centred_lines_are_about_equally_long()
    {
        var text = new TextLayout();
        text.Set("Every hero needs a name. Type one first.", new TextStyle { Size = 20, Wrap = true, Align = TextAlign.Centre },
            new Box(Vector2.Zero, new Vector2(380, 200)));
        Assert.Equal(2, text.LineCount);
        // A first line filled with words would come near 380; at most 260 shows that they were
        // shared out between both lines.
        Assert.InRange(text.Size.X, 190, 260);

        // No word is torn for it, nor to keep its size.
        text.Set("Lamplighter's Key", new TextStyle { Size = 20, Wrap = true, Align = TextAlign.Centre, Fit = TextFit.Shrink },
            new Box(Vector2.Zero, new Vector2(120, 46)));
        Assert.Equal(2, text.LineCount);
        Assert.InRange(text.Size.X, 110, 120);
    }

    /// <summary>
    /// The width is that of the longest line. With Markup the first line gives up words so that
    /// "top." is not left alone; without it the line is filled to 370 or more. In the third case
    /// enough words reach the last line anyway, so the first stays wide.
    /// </summary>
    [Theory]
    [InlineData("Take one hero from the first steps to the top.", true, 200, 340)]
    [InlineData("Take one hero from the first steps to the top.", false, 370, 400)]
    [InlineData("Take one hero from the first steps, and then go on to the top.", true, 340, 400)]
    public void No_line_of_the_game_is_a_lone_word_at_the_end(string words, bool isOurs, float least, float most)
    {
        layout.Set(words, new TextStyle { Size = 20, Wrap = true, Markup = isOurs }, Room(400, 0));
        Assert.Equal(2, layout.LineCount);
        Assert.InRange(layout.Size.X, least, most);
    }

    [Fact]
    public void Each_paragraph_sees_to_its_own_lone_word()
    {
        var (rule, ending) = ("The game plays their heroes, so that they never tire of it.", "Take one hero from the first steps to the top.");
        layout.Set($"{ending}\n{rule}\n{ending}", new TextStyle { Size = 20, Wrap = true, Markup = true }, Room(400, 0));
        Assert.Equal(6, layout.LineCount);
        foreach (var end in (int[])[1, 5]) Assert.InRange(layout.Lines[end].Width * 20, 95, 200);
        Assert.InRange(layout.Lines[2].Width * 20, 340, 400);

        // An empty line at the end is no last line that wants company.
        layout.Set($"{ending}\n", new TextStyle { Size = 20, Wrap = true, Markup = true }, Room(600, 0));
        Assert.Equal((2, 0), (layout.LineCount, layout.Lines[1].Width));
    }

    /// <summary>A long paragraph takes the whole width, which would leave a word of the next one alone.</summary>
    [Fact]
    public void No_centred_paragraph_ends_on_a_lone_word_either()
    {
        layout.Set("Take one hero from the first steps to the\nTake one hero from the first steps to the top.",
            new TextStyle { Size = 20, Wrap = true, Markup = true, Align = TextAlign.Centre }, Room(400, 0));
        Assert.Equal(3, layout.LineCount);
        // Equal heights put both words on one line. Were "top." alone, "the" would sit one line
        // higher.
        Assert.Equal(HeightOf("top."), HeightOf("the top."));

        float HeightOf(string words) => layout.PlaceOf(layout.Text.IndexOf(words, StringComparison.Ordinal)).Low.Y;
    }
}
