/*
 * Shows another player's page, gems and relics, and lets two players fight a friendly match. Each
 * request first finds the other by the uid in the form, then builds its answer from his state and
 * strength. The viewer serves just to find him, except in the match, where he is one of the two
 * sides.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Looking at somebody else, and trying one's strength against him. Neither changes anything.</summary>
static class Viewing
{
    /// <summary>The tiles of his page beside the title.</summary>
    static readonly FunctionType[] _tiles = [FunctionType.WINGS, FunctionType.MOUNT, FunctionType.PARTNER, FunctionType.GEM, FunctionType.RELICS];

    [Answers(ServerApi.SERVER_API_CHECK_USER_BASIC_INFO)]
    static MsgProvideData Look(Player player, Form form)
    {
        var other = Viewed(player, form);
        // The strength is worked out once and used for both the totals and the percentages below.
        var (view, strength) = (People.View(other), Strength.Of(other));
        view.property = Providers.Basic(strength.Whole).With(strength.GetProperty);
        view.property_add = new()
        {
            speed = strength.AddPercent(GameProperty.SPEED),
            hp = strength.AddPercent(GameProperty.HP),
            attack = strength.AddPercent(GameProperty.ATTACK),
            defense = strength.AddPercent(GameProperty.DEFENSE),
        };
        var basics = view.basic_data!;
        // The title is kept as the total of a deed, so the number read back is the title's id; 0
        // means that he has none, and then its tile is left out below.
        basics.title_id = (int)other.Deeds.Total(Deed.Title);
        // Asks what the other has opened, not the viewer.
        basics.open_funcs = [.. _tiles.Where(other.Has)];
        if (basics.title_id > 0) basics.open_funcs.Add(FunctionType.TITLE);
        return view;
    }

    [Answers(ServerApi.SERVER_API_CHECK_USER_GEM_INFO)]
    static MsgUserGemBaseInfo LookAtGems(Player player, Form form) => Gems.ViewOf(Viewed(player, form));

    [Answers(ServerApi.SERVER_API_CHECK_USER_RELIC_INFO)]
    static MsgCheckUserRelic LookAtRelics(Player player, Form form)
    {
        var other = Viewed(player, form);
        // Takes the relics' share of his strength alone, so the numbers shown are not his totals.
        var (view, book) = (Relics.ViewOf(other), Strength.Of(other).ShareOf(PropertyAddSystem.Relic));
        view.provider = Providers.Basic(x => book[x]);
        return view;
    }

    [Answers(ServerApi.SERVER_API_PK_FIGHT)]
    static MsgFightReport FriendlyMatch(Player player, Form form)
    {
        var other = People.Named(player, form.Text("defender_uid"));
        // Compares the ids of the players found, not the text of the form, and does so before any
        // fight is worked out.
        if (other.Id == player.Id) throw new ResultCodeException(ResultCode.Reject, "PK_NOT_YOURSELF");
        return Duel.Fight(ModuleType.PK_FIGHT, player, other);
    }

    /// <summary>
    /// The pages name the other in check_uid; the match reads defender_uid and so can't use this.
    /// </summary>
    static Player Viewed(Player player, Form form) => People.Named(player, form.Text("check_uid"));
}
