/*
 * Draws the worn gems, their harmony bonus and the bag of unworn gems, with all data read from
 * UserGemManager. OnAwake collects the slots, OnShow subscribes and draws, each event leads to a
 * full UpdateView, and OnHide empties the bag. The last drawn harmony level is kept, so that a
 * rise can be told from a plain redraw.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>The flower with the worn gems, their harmony, and the bag.</summary>
public sealed class GemInsetUITpl : GemInsetUITplGen
{
    readonly List<GemUseUITpl> _all_gem_slots = [];
    GemBag _bag = null!;
    int _shown_level;

    static UserGemManager Gems => UserGemManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _bag = new(c_gropu_contet.Transform, c_obj_empty_tips, is_inset: true);
        foreach (var child in c_obj_gemslotroot.Children) _all_gem_slots.Add(child.GameObject.AddComponentIfNeeded<GemUseUITpl>());
    }

    public void UpdateView()
    {
        ShowHarmony();
        // Slots are numbered from 1 while the list counts from 0: the first child shows slot 1.
        for (var i = 0; i < _all_gem_slots.Count; i++) _all_gem_slots[i].UpdateView(i + 1, false, 0, false);
        _bag.Show(Gems.All_User_Gems);
    }

    /// <summary>All is drawn after a change: its answer may also tell of an earlier one that got lost.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.GEM_CHANGE_SUCCESS, _ => UpdateView());
        ListenWhileShown(ClientEventDef.GEM_WORN_CORRECTED, _ => UpdateView());
        ListenWhileShown(ClientEventDef.GEM_INTERACT_LEVEL_UP, OnHarmony);
        UpdateView();
    }

    protected override void OnHide()
    {
        base.OnHide();
        c_fx_harmony.GameObject.Active = false;
        _bag.Clear();
    }

    void OnHarmony(object? _)
    {
        // Must come before UpdateView, which overwrites _shown_level: going from 2 to 3 plays the
        // effect, a repeated 3 does not.
        if (Gems.Gem_Interact_Level > _shown_level) GemLook.Replay(c_fx_harmony);
        UpdateView();
    }

    void ShowHarmony()
    {
        var row = GemInteractConfig.Get(_shown_level = Gems.Gem_Interact_Level);
        c_txt_level.Text = Lang.Get("GEM_INTERACT", "{level}", _shown_level);
        c_text_harmony_hint.GameObject.SetActiveIfNeeded(row is null);
        c_image_heart.GameObject.SetActiveIfNeeded(row is not null);
        (c_txt_attack.Text, c_txt_defense.Text, c_txt_hp.Text) = (NumberText.Of(row?.attack ?? 0), NumberText.Of(row?.defense ?? 0), NumberText.Of(row?.hp ?? 0));
        // The value is kept in hundredths of a percent: 250 becomes 2.5 before the sign.
        c_txt_allignore.Text = row is null ? "0" : NumberText.Of(row.all_ignore / 100.0) + "%";
    }
}
