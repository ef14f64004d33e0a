using Corvel;
using Engine;

/// <summary>What a week is about, and the points that one collects in it.</summary>
public sealed class WeeklyTaskTypeConfig : ConfigRow<int, WeeklyTaskTypeConfig, WeeklyTaskTypeConfigManager>
{
    Sprite? _activation_icon;

    [Col(0)] public int type_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int unlock_type { get; set; }
    [Col(3)] public string bg_image { get; set; } = "";
    [Col(4)] public string icon { get; set; } = "";
    [Col(5)] public string activation_icon { get; set; } = "";
    [Col(6)] public string activation_desc { get; set; } = "";
    [Col(7)] public int activation_quality { get; set; }
    /// <summary>As it stands, in every language.</summary>
    [Col(8)] public string activation_name { get; set; } = "";
    [Col(9)] public string name_image { get; set; } = "";

    public Sprite? GetActivationIcon() => _activation_icon.OrNull() ?? (_activation_icon = IconManager.Instance.GetWeeklyTaskIcon(activation_icon));
}

public sealed class WeeklyTaskTypeConfigManager() : ConfigTable<int, WeeklyTaskTypeConfig, WeeklyTaskTypeConfigManager>("WeeklyTask/cfg_weekly_task_type");
