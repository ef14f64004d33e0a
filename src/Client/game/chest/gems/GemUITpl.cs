/*
 * Draws one gem cell and answers its tap. UpdateView makes it a bag cell with a UserGem behind it,
 * UpdateSynthsisView a merging socket that knows only an id. A tap on a bag cell either asks
 * UserGemManager to wear the gem or raises GEM_SELECT for the merging tab, depending on _is_inset.
 * OnHide forgets the gem, and the pool hides cells on return, so a reused cell starts blank.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

public sealed class GemUITplPool : CellPool<GemUITpl, GemUITplPool>
{
    public override void Despawn(GemUITpl? component, Transform? pool_parent = null)
    {
        base.Despawn(component, pool_parent);
        component.OrNull()?.HideTpl();
    }
}

/// <summary>A gem in the bag, or a socket of the merging tab.</summary>
public sealed class GemUITpl : GemUITplGen
{
    /// <summary>An answer can be back within a double tap, whose second half would meet the gem that has moved up.</summary>
    const double DOUBLE_TAP = 0.35;

    /// <summary>
    /// The moment on Clock until which taps are ignored.
    /// </summary>
    double _deaf_until;
    UserGem? _gem;
    GemConfig? _config;
    bool _is_inset, _is_synthesis_display;

    static UserGemManager Gems => UserGemManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        // The row is handed over as a function because it is still null here and changes with each
        // gem shown.
        GemLook.Listen(c_button_bg, OnTap, () => _config);
    }

    public void UpdateView(UserGem? gem, bool is_inset)
    {
        // Hides the cell for no gem and for a count of 0, as when the only copy is worn.
        if (gem?.GetShowCount() is not (> 0 and var count))
        {
            HideTpl();
            return;
        }
        (_gem, _is_inset, _is_synthesis_display) = (gem, is_inset, false);
        Show(gem.Id, NumberText.Of(count));
    }

    /// <summary>0: an empty socket.</summary>
    public void UpdateSynthsisView(int gem_id)
    {
        (_gem, _is_inset, _is_synthesis_display) = (null, false, true);
        // With no UserGem kept, OnTap leaves a socket alone.
        Show(gem_id, "");
    }

    public void HideTpl()
    {
        if (IsShow()) SetVisible(false);
        else GameObject.Active = false;
    }

    protected override void OnHide() => (_gem, _config, _is_inset, _is_synthesis_display) = (null, null, false, false);

    protected override void _OnClickbtn_plus()
    {
        PlayClick();
        if (!_is_inset) Prompt.AutoAlert(Lang.Get("GEM_COMPOUND_SLOT_CLICK_TIPS"));
    }

    void Show(int gem_id, string count)
    {
        SetVisible(true);
        c_text_count.Text = count;
        var config = GemConfig.Get(gem_id);
        // The same gem is not drawn twice when only its count changed. An empty cell is drawn
        // regardless, since a fresh cell also has a null row and would pass for up to date.
        if (config is null || config != _config) GemLook.Show(_config = config, c_button_bg, c_image_icon, c_text_level);
        c_btn_plus.GameObject.SetActiveIfNeeded(_is_synthesis_display && config is null);
    }

    void OnTap()
    {
        // A tap taken at 10.0 blocks others until 10.35; one at 10.2 is dropped and does not
        // lengthen the wait.
        if (_gem is null || Clock.Time < _deaf_until) return;
        _deaf_until = Clock.Time + DOUBLE_TAP;
        PlayClick();
        if (_config is null) return;
        if (_is_inset) Wear(_config);
        else Choose(_gem, _config);
    }

    static void Wear(GemConfig row)
    {
        var pos = Gems.GetEmptyPos();
        // Raised before the checks, so the place that already wears this property flashes even
        // when the gem is refused.
        ClientEventManager.Instance.Update(ClientEventDef.GEM_SAME_KIND, row.Addition_Property);
        // Position 0 means that no open slot is free; this message wins over the one for a
        // repeated property.
        if (pos < 1) Prompt.AutoAlert(Lang.Get("GEM_SLOT_FULL"));
        else if (Gems.IsWearThePropertyGem(row.Addition_Property)) Prompt.AutoAlert(Lang.Get("GEM_WEAR_REPEAT"));
        else Gems.ChangeGem(row.id, pos, 1);
    }

    static void Choose(UserGem gem, GemConfig row)
    {
        // Counts the bag only: 3 owned with one worn leave 2, which is too few for a merge.
        if (gem.GetShowCount() < UserGemManager.MERGE_UNIT) Prompt.AutoAlert(Lang.Get("GEM_UNENOUGH"));
        else if (row.level >= GemConfigManager.Instance.MaxGemLevel) Prompt.AutoAlert(Lang.Get("GEM_ARRIVE_MAX_LEVEL"));
        else ClientEventManager.Instance.Update(ClientEventDef.GEM_SELECT, gem);
    }
}
