using System;
using System.Text;

/// <summary>Lengths in bytes, and Base64.</summary>
public static class StringUtil
{
    public static int GetByteLength(string str) => Encoding.UTF8.GetByteCount(str);

    /// <summary>Two bytes count as one letter.</summary>
    public static int GetStringLength(string str) => GetByteLength(str) / 2;

    public static string StringToBase64(string input_value) => Convert.ToBase64String(Encoding.UTF8.GetBytes(input_value));

    public static string FromBase64(string base64_value) => Encoding.UTF8.GetString(Convert.FromBase64String(base64_value));
}
