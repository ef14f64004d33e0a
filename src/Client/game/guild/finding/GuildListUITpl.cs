/*
 * Adds the formatted fight power to what GuildRow shows of a guild. OnAwake must build the row
 * before UpdateView can draw through it.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>A guild with its strength.</summary>
public sealed class GuildListUITpl : GuildListUITplGen
{
    GuildRow _row = null!;

    public void UpdateView(GuildData data)
    {
        SetVisible(true);
        _row.Show(data);
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(data.Fight_Power, 2, false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _row = new(Get<UIBinder>()!);
    }
}

public sealed class GuildListUITplPool : CellPool<GuildListUITpl, GuildListUITplPool>;
