using Corvel;

public sealed class HeroboardSectionConfig : ConfigRow<int, HeroboardSectionConfig, HeroboardSectionConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string des { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public int star_num { get; set; }
    [Col(4)] public string _rise_reward { get; set; } = "";
    [Col(5)] public string _day_reward { get; set; } = "";
    [Col(6)] public int upgrade_score { get; set; }
    [Col(7)] public int win_score { get; set; }
    [Col(8)] public int correct { get; set; }

    /// <summary>The name with its stars.</summary>
    public string Des => des.Replace("{star}", NumberText.Of(star_num));
}

public sealed class HeroboardSectionConfigManager() : ConfigTable<int, HeroboardSectionConfig, HeroboardSectionConfigManager>("Heroboard/cfg_heroboard_section");
