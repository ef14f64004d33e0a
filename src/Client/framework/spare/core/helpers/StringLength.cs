namespace Vantrel;

/// <summary>The room that a name or chat text takes: plain letters count 1, all others 2.</summary>
public static class StringLength
{
    public static int Caculate(string str)
    {
        var length = 0;
        foreach (var unit in str) length += unit < 0x80 ? 1 : 2;
        return length;
    }
}
