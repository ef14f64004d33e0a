using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A stone tablet with a rune that is on offer. The best ones stand before rays, and so does a lone one.</summary>
public sealed class SkyTowerRuneSelectUITpl : SkyTowerRuneSelectUITplGen
{
    const int RAYS_FROM = 4;
    const float HALF_TURN = 0.14f;
    const string SOUND = "rune_turn.opus";

    int _index;
    bool _has_rays;
    Action<int>? _action;

    /// <param name="action">Is told the index when he chooses it.</param>
    public void InitView(SkyTowerRune rune, int index, Action<int>? action, bool is_alone = false)
    {
        (_index, _has_rays, _action) = (index, is_alone || rune.Level >= RAYS_FROM, action);
        (c_text_name.Text, c_text_level.Text, c_text_property.Text) = (rune.Name, $"+{rune.Level}", $"+{rune.Value_Text}");
        c_image_rune.SetImage(rune.Sprite);
        if (SkyTowerRunesWeightConfig.Get(rune.Level) is { } frame) c_image_bg.SetImage(IconManager.Instance.GetSkyTowerRunesIcon(frame.icon));
    }

    /// <summary>Lies face down for so long, then turns over.</summary>
    public void TurnOver(float delay)
    {
        var tablet = c_panel_tablet.Transform;
        Tween.Kill(this);
        tablet.LocalScale = Vector3.One;
        ShowFace(false);
        Tween.Chain().Pause(delay)
            .Add(Tween.Scale(tablet, new(0, 1.08f, 1), HALF_TURN).With(Ease.InQuad).Then(() => ShowFace(true)))
            .Add(Tween.Scale(tablet, Vector3.One, 2 * HALF_TURN).With(Ease.OutBack))
            .WithId(this);
    }

    /// <summary>Nobody chooses what he has not seen.</summary>
    protected override void _OnClickButton_choose()
    {
        if (c_image_back.GameObject.Active) return;
        PlayClick();
        _action?.Invoke(_index);
    }

    void ShowFace(bool is_up)
    {
        c_image_back.GameObject.Active = !is_up;
        c_image_rays.GameObject.Active = is_up && _has_rays;
        if (is_up) SoundManager.Instance.PlaySound(SOUND, false, 1, 0);
    }
}
