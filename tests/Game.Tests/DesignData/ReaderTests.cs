namespace Tavro.Tests;

public sealed class ReaderTests
{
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
        Assert.Equal(["1", ""], columns["id"]);
        Assert.Equal(["abc"], columns["name"]);
    }

    [Fact]
    public void A_cell_that_cannot_be_used_is_told_with_its_line_and_column()
    {
        var row = CSVReader.Read(new TextAsset("tables/a.csv", "id,flag\nx,perhaps", [3, 8]))[0];
        Assert.Equal("tables/a.csv:8: id: 'x' is no whole number", Assert.Throws<TableError>(() => row.Int("id")).Message);
        Assert.Equal("tables/a.csv:8: flag: 'perhaps' is neither true nor false", Assert.Throws<TableError>(() => row.Flag("flag")).Message);
        Assert.Equal("tables/a.csv:8: gold: there is no such column", Assert.Throws<TableError>(() => row.Int("gold")).Message);
    }
}
