using Engine;

namespace Corvel;

/// <summary>Settings that stay on the device, as they are. On disk only after <see cref="Save"/> or a normal exit.</summary>
public static class LocalSave
{
    public static int GetInt(string key, int defaultValue = 0) => KeyStore.Get(key, defaultValue);
    public static void SetInt(string key, int value) => KeyStore.Set(key, value);
    public static float GetFloat(string key, float defaultValue = 0) => KeyStore.Get(key, defaultValue);
    public static void SetFloat(string key, float value) => KeyStore.Set(key, value);
    public static string GetString(string key, string defaultValue = "") => KeyStore.Get(key, defaultValue);
    public static void SetString(string key, string value) => KeyStore.Set(key, value);
    public static bool HasKey(string key) => KeyStore.Has(key);
    public static void DeleteKey(string key) => KeyStore.Delete(key);
    public static void DeleteAll() => KeyStore.DeleteAll();
    public static void Save() => KeyStore.Save();
}
