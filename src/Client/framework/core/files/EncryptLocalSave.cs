using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Corvel;

/// <summary>
/// The same store with hashed names and encrypted values. Numbers are kept as texts. An entry that can't be read, because it is
/// damaged or was written with another key, counts as missing.
/// </summary>
public static class EncryptLocalSave
{
    static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    static string sKey => Settings.sKey;
    static string sIv => Settings.sIv;

    public static string GetHash(string key) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key)));

    public static string Encrypt(string encrypt_str)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(encrypt_str), Convert.FromBase64String(sIv), PaddingMode.Zeros));
    }

    /// <summary>An error for a text that is no Base64, has a wrong length, or was written with another key.</summary>
    public static string Decrypt(string value_str)
    {
        using var aes = Cipher();
        return Strict.GetString(aes.DecryptCbc(Convert.FromBase64String(value_str), Convert.FromBase64String(sIv), PaddingMode.None)).TrimEnd('\0');
    }

    public static void SetString(string key, string val) => LocalSave.SetString(GetHash(key), Encrypt(val));
    public static void SetInt(string key, int val) => SetString(key, Text(val));
    public static void SetFloat(string key, float val) => SetString(key, Text(val));

    public static string GetString(string key, string default_value)
    {
        var stored = LocalSave.GetString(GetHash(key), default_value);
        if (stored == default_value) return default_value;
        try
        {
            return Decrypt(stored);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            Log.Write(LogKind.Error, $"The saved value of \"{key}\" cannot be read; its default serves.");
            return default_value;
        }
    }

    /// <summary>0 when something is saved that is no number.</summary>
    public static int GetInt(string key, int default_value) =>
        int.TryParse(GetString(key, Text(default_value)), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static float GetFloat(string key, float default_value) =>
        float.TryParse(GetString(key, Text(default_value)), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static bool HasKey(string key) => LocalSave.HasKey(GetHash(key));
    public static void DeleteKey(string key) => LocalSave.DeleteKey(GetHash(key));
    /// <summary>The plain entries too.</summary>
    public static void DeleteAll() => LocalSave.DeleteAll();
    public static void Save() => LocalSave.Save();

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(sKey);
        return aes;
    }
}
