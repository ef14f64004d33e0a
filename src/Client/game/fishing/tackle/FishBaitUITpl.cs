/*
 * Draws one bait, either alone through UpdateView or as a list cell through ScrollCellContent;
 * both end in Draw. Draw keeps the config, and a tap sends its id with FISH_CLICK_BAIT_ITEM. Only
 * the list path can show the mark of choice, which it reads from the bait dialog that FishManager
 * returns.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A bait and its count. A tap is only announced: the dialog on top chooses.</summary>
public sealed class FishBaitUITpl : FishBaitUITplGen, ICell<FishBait>
{
    FishBaitConfig? _config;

    /// <param name="count_text">Empty for what the player has.</param>
    public void UpdateView(int bait_id, string count_text = "") =>
        Draw(bait_id, count_text != "" ? count_text : FishManager.Instance.GetFishBait(bait_id)?.GetCountString() ?? "", is_chosen: false);

    public void ScrollCellContent(FishBait bait)
    {
        GameObject.Name = $"FishBaitTpl-{bait.Id}";
        Draw(bait.Id, bait.GetCountString(), FishManager.Instance.PeekFishBaitDialog()?.Select_Id == bait.Id);
    }

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        if (_config is not null) ClientEventManager.Instance.Update(ClientEventDef.FISH_CLICK_BAIT_ITEM, _config.id);
    }

    void Draw(int bait_id, string count_text, bool is_chosen)
    {
        // The field is set before the check, so an unknown id leaves the old picture but makes
        // taps announce nothing.
        if ((_config = FishBaitConfig.Get(bait_id)) is null) return;
        c_button_bg.Get<Image>().SetImage(IconManager.Instance.GetQualityItem((QualityType)_config.quality));
        c_image_icon.SetImage(IconManager.Instance.GetFishBait(_config.icon));
        c_text_num.Text = count_text;
        c_image_select.GameObject.Active = is_chosen;
    }
}
