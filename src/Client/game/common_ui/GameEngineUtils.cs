/// <summary>How much room texts take.</summary>
public static class GameEngineUtils
{
    /// <summary>Chinese, Japanese and Korean letters, and all others from U+0800 to U+9FA5, count two, the rest one.</summary>
    public static int GetTextLength(string expect_text)
    {
        var length = 0;
        foreach (var letter in expect_text) length += letter is >= '\u0800' and <= '\u9FA5' or >= '\uAC00' and <= '\uD7FF' ? 2 : 1;
        return length;
    }
}
