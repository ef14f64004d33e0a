using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One rune in the pouch. It is pale until he has found it.</summary>
public sealed class SkyTowerRuneUITpl : SkyTowerRuneUITplGen
{
    const float PALE = 0.35f;

    SkyTowerRune _rune;

    public void InitView(SkyTowerRune rune)
    {
        _rune = rune;
        c_text_level.Text = $"LV. {rune.Level}";
        c_image_rune.SetImage(rune.Sprite);
        c_image_rune.Color = new Color(1, 1, 1, rune.Level > 0 ? 1 : PALE);
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        SkyTowerRuneInfoUITpl.Instance?.ShowInfoTips(_rune, c_button_click);
    }
}
