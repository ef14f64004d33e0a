/*
 * Draws the guild ranking of a hunt, during the fight and again in the result. UpdateView sorts
 * the guilds by damage share and fills pooled rows from them; the list of rows is kept between
 * calls and handed back when the panel is disabled. A row's number is its place in that order,
 * while the player's own rank comes with the server's data.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>The guilds of a hunt by their share of the boss, and below them the player's own.</summary>
public sealed class FightBountyHunterRankingUITpl : FightBountyHunterRankingUITplGen
{
    readonly List<FightBountyHunterRankingSingleUITpl> _bounty_hunter_ranking_single_ui_tpls = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        // Empties the panel of the children it comes with, so that only pooled rows stand in it.
        c_panel_top_rank.Transform.DestroyChildren();
    }

    /// <summary>What is not given stays as it is.</summary>
    public void UpdateView(List<MsgBountyGuildDamage>? guilds, MsgBountyGuildData? own)
    {
        // Index counts from 0, hence the + 1: shares of 0.1 and 0.4 give rank 1 to the 0.4 and
        // rank 2 to the 0.1. The row whose number equals guild_rank is marked as the player's;
        // without own data none is.
        if (guilds is not null)
            FightBountyHunterRankingSingleUITplPool.Instance.Fill(_bounty_hunter_ranking_single_ui_tpls, c_panel_top_rank.Transform,
                guilds.OrderByDescending(x => x.damage_percent).Index(), (row, guild) => row.UpdateView(guild.Index + 1, guild.Item, guild.Index + 1 == own?.guild_rank));
        if (own is null) return;
        c_text_my_rank.Text = Lang.Format("BOUNTY_PLAYER_GUILD_RANK", own.guild_rank);
        c_text_score.Text = FightBountyBossHpBarUITpl.Percent(own.damage_percent);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Gives the rows back to the shared pool; the next UpdateView with guilds fills the list
        // anew.
        FightBountyHunterRankingSingleUITplPool.Instance.Despawn(_bounty_hunter_ranking_single_ui_tpls);
    }
}

public sealed class FightBountyHunterRankingSingleUITpl : FightBountyHunterRankingSingleUITplGen
{
    public void UpdateView(int rank, MsgBountyGuildDamage guild, bool is_own)
    {
        c_text_guild_name.Text = Lang.Format("BOUNTY_SHOW_GUILD_DAMAGE", rank, guild.guild_name, (int)guild.guild_fight_player_num);
        c_text_damage_percent.Text = FightBountyBossHpBarUITpl.Percent(guild.damage_percent);
        c_image_own.Enabled = is_own;
    }
}

public sealed class FightBountyHunterRankingSingleUITplPool : CellPool<FightBountyHunterRankingSingleUITpl, FightBountyHunterRankingSingleUITplPool>;
