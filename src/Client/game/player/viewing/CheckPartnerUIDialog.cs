/*
 * Draws the partner team of a CheckUserData in three steps: the leader with his attributes, the
 * four slave places, and the bonuses of the book. Each amount goes through Bar, which puts the
 * drawing component on a bound node when it is first needed. Nothing is kept between showings, so
 * each one draws from the parameter alone.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Another hero's team, and what his book gives him.</summary>
public sealed partial class CheckPartnerUIDialog : CheckPartnerUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData { Partner_Data: { } team } user) return;
        DrawLeader(team);
        c_text_level.Text = NumberText.Of(team.level);
        // Index counts from 0, as GetSlaveByPos does: c_slave_tpl1 shows place 0 and c_slave_tpl4
        // place 3.
        foreach (var (pos, place) in new[] { c_slave_tpl1, c_slave_tpl2, c_slave_tpl3, c_slave_tpl4 }.Index())
            place.GameObject.AddComponentIfNeeded<PartnerItemSlaveCheckUserUITpl>().UpdateView(user.GetSlaveByPos(pos));
        DrawBook(team.book_provider ?? new(), team.book_percent_provider ?? new());
    }

    static MainPropertyBarUITpl Bar(UIBinder place) => place.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>();

    /// <summary>
    /// Without a config row the name is emptied and the portrait hidden, but the four bars are
    /// still drawn from the team's provider.
    /// </summary>
    void DrawLeader(MsgCheckUserPartners team)
    {
        var (leader, attributes) = (PartnerConfig.Get(team.main_battle_pos), team.main_battle_provider ?? new());
        c_text_name.Text = leader?.name ?? "";
        c_node_partner_item.GameObject.SetActiveIfNeeded(leader is not null);
        if (leader is not null) t_node_partner_item.UpdateCheckView(leader.part_id, team.star_level);
        Bar(c_node_atk).UpdateValue(attributes.attack, false);
        Bar(c_node_def).UpdateValue(attributes.defense, false);
        Bar(c_node_hp).UpdateValue(attributes.hp, false);
        Bar(c_node_speed).UpdateValue(attributes.speed, false);
    }

    /// <summary>
    /// Pairs each attribute with two bars, one for the flat amount and one for the percentage,
    /// which arrives already formatted as text.
    /// </summary>
    void DrawBook(MsgPropertyProvider amounts, MsgPropertyProvider percents)
    {
        foreach (var (property, amount, percent) in new[]
        {
            (GameProperty.ATTACK, c_node_book_add_atk, c_node_book_add_percent_atk),
            (GameProperty.DEFENSE, c_node_book_add_def, c_node_book_add_percent_def),
            (GameProperty.HP, c_node_book_add_hp, c_node_book_add_percent_hp),
        })
        {
            Bar(amount).UpdateValue(amounts.GetBaseValue(property), false);
            Bar(percent).UpdateViewString(percents.FormatPercentValue(property));
        }
    }
}
