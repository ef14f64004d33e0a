/*
 * Pins down how CsvText cuts text into lines, cells and typed values. SplitLine is tested alone,
 * then Read builds tables whose rows are asked by column place or column name. The last test
 * covers the errors, which must lead a reader back to table, row and column.
 */
using System;
using Corvel;
using Xunit;

namespace Protocol.Tests;

public class CsvTests
{
    /// <summary>
    /// A quote only switches quoting on and off, so a doubled one vanishes and an unclosed one runs
    /// to the end of the line. Outer blanks go even inside quotes, tabs go only outside them, and a
    /// no-break space stays.
    /// </summary>
    [Theory]
    [InlineData("""a, "b,c" ,d""", "a|b,c|d")]
    [InlineData("\"x\"\"y\"", "xy")]
    [InlineData("\" padded \"", "padded")]
    [InlineData("a\tb,\"c\td\"", "ab|c\td")]
    [InlineData("a,", "a|")]
    [InlineData(",", "|")]
    [InlineData("a,\"b,c", "a|b,c")]
    [InlineData("1d\u00A0, 2", "1d\u00A0|2")]
    public void A_line_splits_into_cells(string line, string cells) => Assert.Equal(cells.Split('|'), CsvText.SplitLine(line));

    [Theory]
    [InlineData("id,name\n\n1,a\n2,b\n", 2)]
    [InlineData("id,name\r\n1,a\r\n\r\n2,b\r\n", 3)] // a blank line with a carriage return is a row without cells
    [InlineData("id,name", 0)]
    [InlineData("", 0)]
    [InlineData("\n\n", 0)]
    public void Lines_become_rows(string text, int rows)
    {
        var table = CsvText.Read(text);
        Assert.Equal(rows, table.getRowCount());
        if (rows > 0) Assert.Equal("b", table.getDataRow(rows - 1).getString("name"));
    }

    [Fact]
    public void Cells_are_read_by_place_and_by_name()
    {
        // Two columns are called "a", and the first one wins. Only getString by name turns the
        // break marks into line breaks; by place, or through getKeyString, the cell stays raw.
        var row = CsvText.Read("a,b,a,list,n\nA<br>B\\nC<rn>D,0,second,1|2||3,\"1,234.5\"").getDataRow(0);
        Assert.Equal("A\nB\nC\r\nD", row.getString("a"));
        Assert.Equal("A<br>B\\nC<rn>D", row.getString(0));
        Assert.Equal("A<br>B\\nC<rn>D", row.getKeyString("a"));
        Assert.False(row.getBool("b"));
        Assert.True(row.getBool("list"));
        // A missing column reads as true, unlike a place beyond the last cell, which throws.
        Assert.True(row.getBool("no such column"));
        Assert.Equal([1, 2, 3], row.getInt32Array("list"));
        Assert.Equal(["1|2", "3"], row.getStringArray(3, "||"));
        Assert.Equal(1234.5f, row.getFloat32("n"));
        Assert.Throws<ArgumentOutOfRangeException>(() => row.getString(5));
    }

    [Fact]
    public void A_cell_that_is_no_number_is_named()
    {
        // getDataRow counts from 0 but the message counts from 1, so row 1 is reported as row 2.
        // The cells beyond the two headed columns can only be read by place.
        var row = CsvText.Read("id,rate\n1,2\nabc,1e99,,-1,NaN", "cfg_chest").getDataRow(1);
        var error = Assert.Throws<FormatException>(() => row.getInt32(0));
        Assert.Contains("abc", error.Message);
        Assert.Contains("\"cfg_chest\", row 2, column \"id\"", error.Message);
        Assert.Throws<OverflowException>(() => row.getFloat32("rate"));
        Assert.Throws<FormatException>(() => row.getInt32(2));
        Assert.Throws<OverflowException>(() => row.getInt8(3));
        Assert.Throws<FormatException>(() => row.getFloat32(4));
    }
}
