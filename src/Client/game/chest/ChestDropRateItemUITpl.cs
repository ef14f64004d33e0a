/*
 * Fills one row of the chest's chance table. InitView builds on InitMaxLevel, which writes the
 * quality and its present chance and blanks all that belongs to the next level; InitView then puts
 * that part back. OnAwake has to run before, since it keeps the colour that InitView falls back
 * on.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>How often the chest gives a quality, now and on its next level.</summary>
public sealed class ChestDropRateItemUITpl : ChestDropRateItemUITplGen
{
    Color _resting;

    protected override void OnAwake()
    {
        base.OnAwake();
        _resting = c_text_next_rate.Color;
    }

    /// <summary>In percent.</summary>
    public void InitView(QualityType quality, float now_rate, float next_rate)
    {
        // Comes first, because it empties the next chance and hides the arrow that are set below.
        InitMaxLevel(quality, now_rate);
        c_text_next_rate.Text = $"{NumberText.Of(next_rate)}%";
        // From 2 to 2.5 the text turns green with an arrow; from 2.5 to 2.5, or down to 0, it
        // rests.
        var rises = next_rate > now_rate;
        c_text_next_rate.Color = rises ? CommonColor.COLOR_RELIC_GREEN : _resting;
        c_image_up.GameObject.SetActiveIfNeeded(rises);
    }

    public void InitMaxLevel(QualityType quality, float now_rate)
    {
        c_image_quality.SetImage(IconManager.Instance.GetChestQuality(quality));
        c_text_quality.Text = Lang.Get($"{quality}");
        EquipmentFontManager.Instance.SetEquipFont(quality, c_text_quality);
        c_text_current_rate.Text = $"{NumberText.Of(now_rate)}%";
        c_text_next_rate.Text = "";
        c_image_up.GameObject.SetActiveIfNeeded(false);
    }

    public void LevelUpParticle()
    {
        foreach (var effect in new[] { c_particle_major, c_particle_minor })
        {
            effect.Stop();
            effect.Clear();
            effect.Play();
        }
    }
}
