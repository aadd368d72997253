/*
 * Covers the way from CSV text to typed records. CSVReader.Read gives one TableRow per line, keyed
 * by the header, while ReadPro gives one list per column. A row then hands out single cells
 * through Int and Flag, or fills a whole object by matching columns to its fields, with Ware as
 * the sample. Cells that do not fit raise a TableError that names file, line and column.
 */
namespace Tavro.Tests;

public sealed class ReaderTests
{
    /// <summary>
    /// Any kind of line break ends a row, and a line with an empty first cell is skipped as a note.
    /// Quotes at the ends of a cell are stripped but do not protect a comma, so a comma inside a
    /// cell is written as |. Surplus cells are dropped, and a missing last cell leaves its key out
    /// of the row.
    /// </summary>
    [Theory]
    [InlineData("id,name\n1,abc", "id=1 name=abc")]
    [InlineData("id,name\n1,abc\n", "id=1 name=abc")]
    [InlineData("id,name\r\n1,a\n\r2,b\r3,c\n4,d", "id=1 name=a; id=2 name=b; id=3 name=c; id=4 name=d")]
    [InlineData("id,name\n\n,a note\n1,a", "id=1 name=a")]
    [InlineData("id,name\n1,x|y", "id=1 name=x,y")]
    [InlineData("id,name,more\n1,\"x,y\"", "id=1 name=x more=y")]
    [InlineData("id,name\n\"\"7\"\",\"a\"b\"", "id=7 name=a\"b")]
    [InlineData("id,name\n1,a,b,c", "id=1 name=a")]
    [InlineData("id,name,more\n1,a", "id=1 name=a")]
    [InlineData("id,name", "")]
    public void Rows_are_read_as_they_are_written(string text, string rows) =>
        Assert.Equal(rows,
            string.Join("; ", CSVReader.Read(Tables.Text(text)).Select(row => string.Join(' ', row.Select(cell => $"{cell.Key}={cell.Value}")))));

    [Fact]
    public void Columns_take_every_line_even_the_last_empty_one()
    {
        var columns = CSVReader.ReadPro(Tables.Text("id,name\n1,abc\n"));
        // The text after the final line break counts as a line with one empty cell: id gets an
        // extra "", name gets nothing, so the lists can differ in length.
        Assert.Equal(["1", ""], columns["id"]);
        Assert.Equal(["abc"], columns["name"]);
    }

    [Fact]
    public void A_cell_that_cannot_be_used_is_told_with_its_line_and_column()
    {
        // The numbers give each line its place in the source: header 3, row 8, hence the 8 in the
        // messages.
        var row = CSVReader.Read(new TextAsset("tables/a.csv", "id,flag\nx,perhaps", [3, 8]))[0];
        Assert.Equal("tables/a.csv:8: id: 'x' is no whole number", Assert.Throws<TableError>(() => row.Int("id")).Message);
        Assert.Equal("tables/a.csv:8: flag: 'perhaps' is neither true nor false", Assert.Throws<TableError>(() => row.Flag("flag")).Message);
        Assert.Equal("tables/a.csv:8: gold: there is no such column", Assert.Throws<TableError>(() => row.Int("gold")).Message);
    }

    sealed class Ware
    {
        public int id = -1;
        [Column("store_key")] public string key = "";
        [Column("dollars", MayBeEmpty = true)] public float price = 5;
        [Column(MayBeMissing = true)] public bool isNew = true;
        [Column(IsShort = true)] public int count;
        [NoColumn] public int sold = 3;
        public TypeResources Kind { get; set; }
        public List<string> notes = ["mine"];
    }

    [Fact]
    public void A_record_takes_what_stands_in_the_columns_of_its_fields()
    {
        var ware = new Ware();
        // Empty dollars keeps 5 and the absent isNew keeps true, while sold and notes are ignored
        // although columns of that name exist. Lower-case "cards" is accepted here, unlike the
        // kinds in item texts.
        Only("id,store_key,dollars,count,kind,sold,notes\n7,gem|x,,12,cards,9,theirs").Fill(ware);
        Assert.Equal((7, "gem,x", 5f, true, 12, 3, TypeResources.Cards, "mine"),
            (ware.id, ware.key, ware.price, ware.isNew, ware.count, ware.sold, ware.Kind, ware.notes[0]));
    }

    [Theory]
    [InlineData("id,key,dollars,count,kind\n7,a,1,1,Cards", "store_key: there is no such column")]
    [InlineData("id,store_key,count,kind\n7,a,1,Cards", "dollars: there is no such column")]
    [InlineData("id,store_key,dollars,count,kind\n7,a,much,1,Cards", "dollars: 'much' is no number")]
    [InlineData("id,store_key,dollars,count,kind\n7,a,1,40000,Cards", "count: 40000 is beyond 32767")]
    [InlineData("id,store_key,dollars,isNew,count,kind\n7,a,1,perhaps,1,Cards", "isNew: 'perhaps' is neither true nor false")]
    [InlineData("id,store_key,dollars,count,kind\n7,a,1,1,Card", "kind: there is no 'Card'; is it Cards")]
    public void A_column_that_does_not_fit_its_field_is_told(string table, string complaint) =>
        Assert.StartsWith("table.csv:2: " + complaint, Assert.Throws<TableError>(() => Only(table).Fill(new Ware())).Message);

    static TableRow Only(string table) => Assert.Single(CSVReader.Read(Tables.Text(table)));
}
