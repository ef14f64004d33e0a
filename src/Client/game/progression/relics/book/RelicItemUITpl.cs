/*
 * Draws one shelf cell for a relic id. The cells are pooled, so InitView sets both states of
 * whatever may differ between relics. ShowShards also writes to the manager's level-up set, which
 * ties the dot on the cell to the book's badge. A tap opens the info dialog for the relic drawn
 * last.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A relic on the shelf, with its shards against the cost of its next step.</summary>
public sealed class RelicItemUITpl : RelicItemUITplGen
{
    const float OUTLINE = 2;

    public int Relic_Id { get; private set; }

    /// <summary>Its own shards can raise it.</summary>
    public bool Has_Dot => c_image_red_dot.GameObject.Active;

    static RelicManager Relics => RelicManager.Instance;

    public void InitView(int relic_id)
    {
        Relic_Id = relic_id;
        if (RelicInfoConfig.Get(relic_id) is not { } row) return;
        var level = Relics.GetRelicLevel(relic_id);
        c_button_bg.Get<Image>()!.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        c_image_frame.SetImage(IconManager.Instance.GetRelicNormalFrame(row.quality));
        c_image_icon.SetImage(RelicLook.Icon(row));
        // Called for restored relics too, since the cell may still be grey from the one it showed
        // before.
        RelicLook.Tint(c_button_bg.Get<Image>()!, level);
        RelicLook.Tint(c_image_icon, level);
        c_text_level.GameObject.SetActiveIfNeeded(level > 0);
        c_text_level.Text = RelicLook.Level(level);
        ShowShards(Relics.GetCost(row));
        UpdateEquipped();
    }

    public void UpdateEquipped() => c_image_select.GameObject.SetActiveIfNeeded(Relics.IfEquippedRelic(Relic_Id));

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicInfoUIDialog.Instance, Relic_Id);
    }

    void ShowShards(int? cost)
    {
        var (held, is_top) = (Relics.GetRelicFragmentCount(Relic_Id), cost is null);
        if (cost is { } need) RelicLook.ShowShards(c_text_fragment, held, need);
        else (c_text_fragment.Text, c_text_fragment.Color) = (Lang.Get("RELIC_MAX_LEVEL"), CommonColor.COLOR_RELIC_MAX_LEVEL);
        c_text_fragment.Outline = is_top ? (Color.White, OUTLINE) : null;
        // A comparison with a null cost is false, so a relic at the top gets no dot and leaves the
        // set below. With 50 shards held, a cost of 40 lights the dot and a cost of 60 does not.
        c_image_red_dot.GameObject.SetActiveIfNeeded(held >= cost);
        if (held >= cost) Relics.AddInLevelUpSet(Relic_Id);
        else Relics.RemoveLevelUpSet(Relic_Id);
    }
}

public sealed class RelicItemUITplPool : CellPool<RelicItemUITpl, RelicItemUITplPool>;
