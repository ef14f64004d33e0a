using System.Collections;
using Corvel;
using Engine;

/// <summary>The chest has grown, the greatest step of all: it bursts into leaf, and names the quality that it can give from now on.</summary>
public sealed partial class MainChestUITpl
{
    const string GROWING = "Grow";
    /// <summary>Seconds until it bursts.</summary>
    const float SHAKES_BEFORE = 1;

    void OnChestChanged(object? _)
    {
        ShowLevel(null);
        CelebrateGrowth();
    }

    /// <summary>Also what has happened behind another page, or while he was away.</summary>
    void CelebrateGrowth()
    {
        if (Chest.Has_Grown) ScreenGate.Instance.Await(Grow);
    }

    /// <summary>On another page he misses it: with the next show of this one it asks again.</summary>
    void Grow()
    {
        if (!GameObject.ActiveInTree || !Chest.Has_Grown || ChestConfig.Get(Chest._chest_level) is not { } row) return;
        Chest.SeeGrowth();
        c_text_grown.Text = Lang.Get("CHEST_GROWN", "{level}", row.level);
        var best = row.Drop_Qualitys[^1];
        c_image_new_quality.SetImage(IconManager.Instance.GetChestQuality(best));
        c_text_new_quality.Text = Lang.Get($"{best}");
        EquipmentFontManager.Instance.SetEquipFont(best, c_text_new_quality);
        Run(PlayGrowth());
    }

    /// <summary>The automatic opening waits for it.</summary>
    IEnumerator PlayGrowth()
    {
        _anim!.Speed = 1;
        Chest.PauseDelegate();
        _anim.Play(GROWING);
        ScreenGate.Instance.Hold(_anim.GetClipLength(GROWING));
        SoundManager.Instance.PlaySound("chest_shake.opus", false, 1, 0);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CHEST_LEVEL_UP, false, 1, SHAKES_BEFORE);
        yield return Wait.Seconds(_anim.GetClipLength(GROWING));
        if (Waiting is not null) StayOpen();
        if (Chest.Is_Auto_Openning) Chest.ResumeDelegate();
    }
}
