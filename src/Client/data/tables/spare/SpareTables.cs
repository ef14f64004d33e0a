/*
 * Pairs row classes with the managers that load them, for messages, help texts, talks, settings
 * and names. A table is read when its manager's Instance is first asked for, directly or through
 * Get or ConfigMap of the row class; the constructor then loads the whole file named in the base
 * call. Column 0 is the key and must differ from row to row, or the load ends with an error. Texts
 * that go through Localised hold a key until their first read.
 */
using Corvel;

// Nothing asks for these tables, and they have no files.

public sealed class ErrorConfig : ConfigRow<int, ErrorConfig, ErrorConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// The 1 picks this column's bit in the row's record of translated texts. The first read puts
    /// the translation in place of the key, so the key is gone afterwards, and a value set later is
    /// returned as it stands.
    /// </summary>
    [Col(1)] public string value { get => Localised(ref field, 1); set; } = "";
    /// <summary>
    /// The getter of value does not look at this: it translates either way.
    /// </summary>
    [Col(2)] public bool need_multiLang { get; set; }
}

public sealed class ErrorConfigManager() : ConfigTable<int, ErrorConfig, ErrorConfigManager>("cfg_error");

public sealed class FaqConfig : ConfigRow<int, FaqConfig, FaqConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int main_id { get; set; }
    /// <summary>
    /// Each localised text of a row needs a number of its own. If main_name and key_name shared 2,
    /// reading one would mark both, and the other would stay an untranslated key.
    /// </summary>
    [Col(2)] public string main_name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string key_name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string title { get => Localised(ref field, 4); set; } = "";
    [Col(5)] public string content { get => Localised(ref field, 5); set; } = "";
    [Col(6)] public int show_type { get; set; }
}

public sealed class FaqConfigManager() : ConfigTable<int, FaqConfig, FaqConfigManager>("cfg_faq");

public sealed class TipsConfig : ConfigRow<int, TipsConfig, TipsConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string text { get => Localised(ref field, 1); set; } = "";
}

public sealed class TipsConfigManager() : ConfigTable<int, TipsConfig, TipsConfigManager>("cfg_tips");

public sealed class GuideTalkConfig : ConfigRow<int, GuideTalkConfig, GuideTalkConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// An empty array rather than null until the row is filled.
    /// </summary>
    [Col(1)] public float[] position { get; set; } = [];
    [Col(2)] public int show_type { get; set; }
    [Col(3)] public int hide_type { get; set; }
    [Col(4)] public int direction { get; set; }
    [Col(5)] public string name { get => Localised(ref field, 5); set; } = "";
    [Col(6)] public string model { get; set; } = "";
    [Col(7)] public int flip_x { get; set; }
    [Col(8)] public int show_model_type { get; set; }
    [Col(9)] public int hide_model_type { get; set; }
    [Col(10)] public float[] model_position { get; set; } = [];
    /// <summary>
    /// Sets bit 11, which is 2048. The numbers must stay below 64, as a shift of a ulong wraps
    /// there and 64 would fall on the bit of column 0.
    /// </summary>
    [Col(11)] public string content { get => Localised(ref field, 11); set; } = "";
    [Col(12)] public int next_id { get; set; }
    [Col(13)] public string play_sound { get; set; } = "";
    [Col(14)] public int hide_mask { get; set; }
    [Col(15)] public int highlight { get; set; }
}

public sealed class GuideTalkConfigManager() : ConfigTable<int, GuideTalkConfig, GuideTalkConfigManager>("cfg_guide_talk");

public sealed class PermissionSettingConfig : ConfigRow<int, PermissionSettingConfig, PermissionSettingConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Returned as the row holds it, without a look-up in Lang; detail is treated the same way.
    /// </summary>
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public string detail { get; set; } = "";
}

public sealed class PermissionSettingConfigManager() : ConfigTable<int, PermissionSettingConfig, PermissionSettingConfigManager>("cfg_permission_setting");

public sealed class PrivacySettingConfig : ConfigRow<int, PrivacySettingConfig, PrivacySettingConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public string detail { get; set; } = "";
}

public sealed class PrivacySettingConfigManager() : ConfigTable<int, PrivacySettingConfig, PrivacySettingConfigManager>("cfg_privacy_setting");

public sealed class RealNameConfig : ConfigRow<int, RealNameConfig, RealNameConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string tips { get; set; } = "";
    [Col(2)] public string mandatory_tips { get; set; } = "";
    [Col(3)] public int diamonds { get; set; }
}

public sealed class RealNameConfigManager() : ConfigTable<int, RealNameConfig, RealNameConfigManager>("cfg_real_name");

public sealed class FirstNameEnConfig : ConfigRow<int, FirstNameEnConfig, FirstNameEnConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
}

public sealed class FirstNameEnConfigManager() : ConfigTable<int, FirstNameEnConfig, FirstNameEnConfigManager>("cfg_first_name_en");

public sealed class LastNameEnConfig : ConfigRow<int, LastNameEnConfig, LastNameEnConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
}

public sealed class LastNameEnConfigManager() : ConfigTable<int, LastNameEnConfig, LastNameEnConfigManager>("cfg_last_name_en");
