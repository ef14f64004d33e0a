/*
 * Fills and places the bars over the boss and the hunters. The boss's bar takes its share from the
 * REFRESH_BOUNTY_BOSS_HP event, a hunter's from Hp_Share of its unit whenever UpdateHp is called.
 * Both are placed by HunterBars, once in Attach and then in each LateFrame, at the spot the open
 * fight screen works out for the unit's head. Bars come from pools, so Attach and SetName have to
 * overwrite what an earlier unit left.
 */
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The boss's bar knows only what the server says.</summary>
public sealed class FightBountyBossHpBarUITpl : FightBountyBossHpBarUITplGen, IFightUnitHpBar
{
    FightUnit? _fight_unit;
    Vector2 _hp_vector2;
    /// <summary>
    /// False until the first share after Attach has come. That one is set at once; later ones
    /// glide.
    /// </summary>
    bool _init;

    public int Unit_Id => _fight_unit?.Unit_Id ?? 0;

    /// <summary>"12.50%" for an eighth.</summary>
    public static string Percent(float share) => NumberText.Of(share * 100, "0.00") + "%";

    public void Attach(FightUnit unit)
    {
        (_fight_unit, _init) = (unit, false);
        // Lifts the bar by the hp_height of this boss, or by 0 when there is no field or no row
        // for him.
        _hp_vector2 = new(0, BountyBossConfig.Get(BountyFightFieldManger.Current?.Boss_Id ?? 0)?.hp_height ?? 0);
        ListenWhileEnabled(ClientEventDef.REFRESH_BOUNTY_BOSS_HP, OnHealthTold);
        HunterBars.Follow(this, _fight_unit, _hp_vector2);
    }

    /// <summary>
    /// Left empty so that the field's own damage does not move this bar.
    /// </summary>
    public void UpdateHp() { }

    public void UpdateBuff() { }

    protected override void LateFrame() => HunterBars.Follow(this, _fight_unit, _hp_vector2);

    void OnHealthTold(object? data)
    {
        if (data is not float percent) return;
        c_text_hp_percent.Text = Percent(percent);
        // A glide still under way would go on writing the fill over the new value.
        Tween.Kill(c_image_defender);
        if (_init) Tween.Fill(c_image_defender, percent, BountyManager.FIGHT_DISTANCE);
        else c_image_defender.FillAmount = percent;
        _init = true;
    }
}

/// <summary>A hunter's bar, with his name in the colour of what he is to the player.</summary>
public sealed class FightBountyPlayerHpBarUITpl : FightBountyPlayerHpBarUITplGen, IFightUnitHpBar
{
    FightUnit? _fight_unit;

    public int Unit_Id => _fight_unit?.Unit_Id ?? 0;

    public void Attach(FightUnit unit)
    {
        _fight_unit = unit;
        c_image_attacker.Enabled = unit.Is_Attacker;
        UpdateHp();
        HunterBars.Follow(this, _fight_unit, default);
    }

    public void SetName(string uid)
    {
        // A pooled bar may still show the name of its last hunter in another label.
        foreach (var label in (TextGraphic[])[c_text_name, c_text_teammatename, c_text_otherplayername]) label.GameObject.Active = false;
        var bounty = BountyManager.Instance;
        // Both players are needed for the comparison; if either is unknown the bar stays nameless.
        if (bounty.GetFightPlayer(uid) is not { } hunter || bounty.GetFightPlayer(User.Instance.Uid) is not { } user) return;
        // The player himself is tested first, as he would match his own guild too.
        var shown = hunter.Uid == user.Uid ? c_text_name : hunter.Guild_Id == user.Guild_Id ? c_text_teammatename : c_text_otherplayername;
        (shown.GameObject.Active, shown.Text) = (true, hunter.Name);
    }

    public void UpdateHp() => c_image_attacker.FillAmount = _fight_unit?.Hp_Share ?? 0;

    public void UpdateBuff() { }

    protected override void LateFrame() => HunterBars.Follow(this, _fight_unit, default);
}

public sealed class FightBountyBossHpBarUITplPool : CellPool<FightBountyBossHpBarUITpl, FightBountyBossHpBarUITplPool>;

public sealed class FightBountyPlayerHpBarUITplPool : CellPool<FightBountyPlayerHpBarUITpl, FightBountyPlayerHpBarUITplPool>;

file static class HunterBars
{
    /// <summary>Late in the frame, or a bar would trail its unit.</summary>
    public static void Follow(UITemplate bar, FightUnit? unit, Vector2 offset)
    {
        // With no fight screen standing the bar stays where it is.
        if (unit is not null && UITemplate.Standing<BountyFightUIDialog>() is { } screen)
            bar.Transform.LocalPosition = new Vector3(screen.WorldPointToAnchoredPosition(unit.GetPosition(BindPointType.HEAD)) + offset, 0);
    }
}
