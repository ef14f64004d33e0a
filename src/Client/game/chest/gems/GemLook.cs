using System;
using Corvel;
using Engine;
using Vantrel;

/// <summary>What the cells and tabs of the gem window have in common.</summary>
static class GemLook
{
    public const string KNOCK_SOUND = "spell_stone.opus", GEM_SOUND = "reward_gem.opus";
    const float LONG_PRESS = 0.5f;

    /// <summary>Without a gem the frame is clear, and the socket below shows.</summary>
    public static void Show(GemConfig? gem, Button frame, Image icon, Label level)
    {
        level.Text = gem is null ? "" : $"Lv.{gem.level}";
        icon.GameObject.SetActiveIfNeeded(gem is not null);
        var face = frame.Get<Image>()!;
        face.Alpha = gem is null ? 0 : 1;
        if (gem is null) return;
        icon.SetImage(IconManager.Instance.GetGemIcon(gem.icon));
        face.SetImage(IconManager.Instance.GetQualityItem((QualityType)gem.quality));
    }

    /// <summary>A tap is the owner's; a long press tells about the gem until the finger goes.</summary>
    public static void Listen(UIButtonEvent button, Action tapped, Func<GemConfig?> gem)
    {
        (button.pressDurationTime, button.responseOnceByPress) = (LONG_PRESS, true);
        button.Addlisener(tapped, EventPointerType.Click);
        button.Addlisener(ShowTip, EventPointerType.Press);
        button.Addlisener(() => UITemplate.Standing<CommonItemInfoUITpl>()?.HideInfoTips(), EventPointerType.PointUp);

        void ShowTip()
        {
            // without a count, or the tip would announce it as a gain
            if (gem() is { } row) CommonItemInfoUITpl.Instance?.ShowInfoTips(ThingFactory.Create(ThingType.GEM, row.id, 0), button, false);
        }
    }

    /// <summary>An effect plays whenever it is switched on.</summary>
    public static void Replay(Transform effect)
    {
        effect.GameObject.Active = false;
        effect.GameObject.Active = true;
    }

    public static void Play(string sound) => SoundManager.Instance.PlaySound(sound, false, 1, 0);
}
