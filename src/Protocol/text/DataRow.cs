/*
 * Turns the text cells of one table row into typed values, by column index or by column name. The
 * getters fetch their text through getString; numbers are then parsed in Number, which adds table,
 * row and column to an error, with a quick path for plain ints. DataTable.insertRow hands a row
 * its column names and its table, and before the names are set a read by name finds no column.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;

namespace Corvel;

/// <summary>
/// One row of a table. By index a cell is read as it stands, by name with its line-break markers turned into line breaks.
/// A cell that is no number, or one out of range, is an error that names its place.
/// </summary>
public sealed class DataRow(List<string> values)
{
    const string LIST_SEPARATOR = "|";
    const NumberStyles FLOAT = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>
    /// After insertRow this is the table's own list, shared by its rows, so a change to it shows in
    /// all of them.
    /// </summary>
    List<string> _fields = [];
    List<string> _values = values;
    internal DataTable? _table;

    public DataRow() : this([])
    {
    }

    public void setFields(List<string> fields) => _fields = fields;
    public void setValues(List<string> values) => _values = values;

    internal string ColumnName(int index) => _fields[index];

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison catches both ends.
    /// </summary>
    public string getString(int index) =>
        (uint)index < (uint)_values.Count ? _values[index] : throw new ArgumentOutOfRangeException(nameof(index), $"No cell at {Place(index)}.");

    public string getString(string name) =>
        getKeyString(name).Replace("\\n", "\n").Replace("<br>", "\n").Replace("<rn>", "\r\n").Replace("<rr>", "\r");

    /// <summary>By name, but as it stands.</summary>
    public string getKeyString(string name)
    {
        // The first column of that name counts. An unknown name gives an empty text, which the
        // number getters then refuse; a known name behind the end of a short row throws.
        var index = _fields.IndexOf(name);
        return index < 0 ? "" : getString(index);
    }

    /// <summary>Only "0" is false; an empty cell is true.</summary>
    public bool getBool(int index) => getString(index) != "0";
    public bool getBool(string name) => getString(name) != "0";

    public byte getInt8(int index) => Number<byte>(getString(index), index);
    public byte getInt8(string name) => Number<byte>(getString(name), name);
    public short getInt16(int index) => Number<short>(getString(index), index);
    public short getInt16(string name) => Number<short>(getString(name), name);
    /// <summary>
    /// One to nine digits take the quick path. A sign, a blank, a tenth digit or an empty cell
    /// gives -1 there and goes on to Number, which reads "-5" and refuses "".
    /// </summary>
    public int getInt32(int index) => PlainNumber(getString(index)) is var number and >= 0 ? number : Number<int>(getString(index), index);
    public int getInt32(string name) => Number<int>(getString(name), name);
    public long getInt64(int index) => Number<long>(getString(index), index);
    public long getInt64(string name) => Number<long>(getString(name), name);
    public float getFloat32(int index) => Number<float>(getString(index), index, FLOAT);
    public float getFloat32(string name) => Number<float>(getString(name), name, FLOAT);
    public double getFloat64(string name) => Number<double>(getString(name), name, FLOAT);
    public double getDouble(int index) => Number<double>(getString(index), index, FLOAT);

    public string[] getStringArray(int index, string delims) => Split(getString(index), delims);
    public string[] getStringArray(string name, string delims) => Split(getString(name), delims);
    public int[] getInt32Array(int index, string delims) => Numbers<int>(getStringArray(index, delims), index);
    public int[] getInt32Array(string name) => Numbers<int>(getStringArray(name, LIST_SEPARATOR), name);
    public short[] getInt16Array(string name) => Numbers<short>(getStringArray(name, LIST_SEPARATOR), name);
    public byte[] getInt8Array(string name) => Numbers<byte>(getStringArray(name, LIST_SEPARATOR), name);
    public float[] getFloat32Array(int index, string delims) => Numbers<float>(getStringArray(index, delims), index, FLOAT);
    public float[] getFloat32Array(string name) => Numbers<float>(getStringArray(name, LIST_SEPARATOR), name, FLOAT);

    /// <summary>A few digits, as nearly all cells hold them; -1 for everything else.</summary>
    public static int PlainNumber(ReadOnlySpan<char> text)
    {
        // Nine digits reach 999999999 at most, which fits an int, so the loop needs no overflow
        // check.
        if (text.Length is 0 or > 9) return -1;
        var number = 0;
        foreach (var letter in text)
        {
            if (!char.IsAsciiDigit(letter)) return -1;
            number = number * 10 + letter - '0';
        }
        return number;
    }

    /// <summary>
    /// Empty parts drop out: "1||2|" gives two parts and an empty cell none.
    /// </summary>
    static string[] Split(string text, string delims) => text.Split(delims, StringSplitOptions.RemoveEmptyEntries);

    T[] Numbers<T>(string[] parts, object column, NumberStyles style = NumberStyles.Integer) where T : INumber<T> =>
        [.. parts.Select(x => Number<T>(x, column, style))];

    T Number<T>(string text, object column, NumberStyles style = NumberStyles.Integer) where T : INumber<T>
    {
        try
        {
            var number = T.Parse(text, style, CultureInfo.InvariantCulture);
            // Parsing a float accepts "NaN" and turns a number that is too large, such as "1e39",
            // into infinity without an error. Both are thrown inside the try, so that the catch
            // blocks add the place.
            if (T.IsNaN(number)) throw new FormatException();
            if (T.IsInfinity(number)) throw new OverflowException();
            return number;
        }
        catch (FormatException e)
        {
            throw new FormatException($"\"{text}\" is no number ({typeof(T).Name}) at {Place(column)}.", e);
        }
        catch (OverflowException e)
        {
            throw new OverflowException($"\"{text}\" is out of range ({typeof(T).Name}) at {Place(column)}.", e);
        }
    }

    string Place(object column)
    {
        // An index is shown as the column's name where there is one, otherwise as the number
        // itself.
        var name = column is int index && index >= 0 && index < _fields.Count ? _fields[index] : column;
        return $"{_table?.Place(this) ?? "a row without a table"}, column \"{name}\"";
    }
}
