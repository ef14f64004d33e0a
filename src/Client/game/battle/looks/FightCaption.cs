using Corvel;
using Engine;
using ServerCommon;

/// <summary>Says where the fight on the field takes place. Some titles are only a number: this adds the chapter, the tower or the tale.</summary>
public sealed class FightCaption : Component
{
    /// <summary>Off where the title has a label of its own.</summary>
    [Stored] public bool With_Title;

    FightParam? _shown;

    protected override void LateFrame()
    {
        var fight = (FightManager.Instance.FightField as FightFieldManger)?.Param;
        if (fight is null || fight == _shown) return;
        _shown = fight;
        Get<TextGraphic>()!.Text = CaptionOf(fight);
    }

    string CaptionOf(FightParam fight)
    {
        // their results take the same line
        if (fight.Report.module_type is ModuleType.HEROBOARD or ModuleType.SPACE_RIFT) return "";
        var place = fight.Report.module_type switch
        {
            ModuleType.FB => fight.Chapter?.name ?? "",
            ModuleType.SKY_TOWER => Lang.Get("SKY_TOWER"),
            ModuleType.GODDESS_CHAPTER => Lang.Get("UI_GODDESS_CHAPTER"),
            _ => "",
        };
        return With_Title ? $"{place} {fight.Title}".Trim() : place;
    }
}
