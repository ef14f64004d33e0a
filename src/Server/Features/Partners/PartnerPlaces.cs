/*
 * Answers the requests that move partners between the leader's spot and the helper places. A
 * handler reads the partner through Named, which refuses anyone who has not joined, and the place
 * through Place; it then changes PartnerState and returns the whole formation from Describe. The
 * handlers together keep one rule: nobody stands in two spots at once, so leading and helping each
 * check the other. When the player's level rises, newly opened places are pushed to the client,
 * and Show adds the formation to the data that others see of the player.
 */
using System;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using static Server.PartnerState;

namespace Server;

/// <summary>Who leads, and who helps from which of the four places.</summary>
static class PartnerPlaces
{
    /// <summary>A helper is refused: the client does not renew the helpers' bonus after this reply.</summary>
    [Answers(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_UP, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos Lead(Player player, Form form)
    {
        var (state, id) = (player.State<PartnerState>(), Named(player, form));
        if (state.Helpers.Contains(id)) throw Rejected();
        state.Leader = id;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_REPLACE, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos ReplaceLeader(Player player, Form form)
    {
        // Id 0 clears the leader. It has to be caught before Lead, whose Named accepts only a
        // partner who has joined.
        if (form.Int("partner_id") != 0) return Lead(player, form);
        player.State<PartnerState>().Leader = 0;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_DOWN, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos RestLeader(Player player, Form form)
    {
        var state = player.State<PartnerState>();
        // A request that names somebody other than the present leader changes nothing, but still
        // gets the true formation back.
        if (state.Leader == Named(player, form)) state.Leader = 0;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_UP, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos Help(Player player, Form form)
    {
        var (state, id, place) = (player.State<PartnerState>(), Named(player, form), Place(form, "pos"));
        // The place must be open and empty, and the partner neither leading nor helping. So an
        // occupied place is not overwritten here: its helper has to step down first, or SetHelpers
        // replaces the whole row.
        if (!IsOpen(player, place) || state.Helpers[place] != 0 || state.Leader == id || state.Helpers.Contains(id)) throw Rejected();
        state.Helpers[place] = id;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_DOWN, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos RestHelper(Player player, Form form)
    {
        var (state, id, place) = (player.State<PartnerState>(), Named(player, form), Place(form, "pos"));
        // The place is emptied only if the named partner stands there, so a request based on an
        // outdated formation does not remove someone else.
        if (state.Helpers[place] == id) state.Helpers[place] = 0;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos SetHelpers(Player player, Form form)
    {
        var (state, ids) = (player.State<PartnerState>(), form.Ids("partner_ids"));
        // The list is indexed by place, so it needs an entry for each one, with 0 for an empty
        // place. The whole list is checked before Helpers is replaced, and a refusal leaves the
        // old row standing.
        if (ids.Count != PLACES) throw new ResultCodeException(ResultCode.InvalidParam);
        foreach (var (place, id) in ids.Index().Where(x => x.Item != 0))
        {
            Partners.Joined(player, id);
            // IndexOf finds the first place of an id, which exposes duplicates: in 7, 0, 7, 0 the
            // second 7 is at place 2 but IndexOf gives 0, so it is refused. Zeros were filtered
            // out above and may repeat, or stand in closed places.
            if (!IsOpen(player, place) || id == state.Leader || ids.IndexOf(id) != place) throw Rejected();
        }
        state.Helpers = [.. ids];
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS, Needs = FunctionType.PARTNER)]
    static MsgPartnerBattlePos Exchange(Player player, Form form)
    {
        var (helpers, one, other) = (player.State<PartnerState>().Helpers, Place(form, "pos1"), Place(form, "pos2"));
        if (one == other || !IsOpen(player, one) || !IsOpen(player, other)) throw Rejected();
        // One empty place is enough for an exchange, which then simply moves the helper; only two
        // empty ones are an error.
        if (helpers[one] == 0 && helpers[other] == 0) throw new ResultCodeException(ResultCode.PartnerSlavePosEmpty);
        (helpers[one], helpers[other]) = (helpers[other], helpers[one]);
        return Describe(player);
    }

    [AtLevel]
    static void TellOfNewPlaces(Player player)
    {
        var (state, open) = (player.State<PartnerState>(), OpenPlaces(player));
        if (open <= state.Places_Told) return;
        // The count is stored even if the function is still locked and no push goes out, so places
        // opened in that time are not announced later.
        state.Places_Told = open;
        if (player.Has(FunctionType.PARTNER)) player.Push(ProcDefination.Partner_Slave_Pos_Unlock, Describe(player));
    }

    [Shows]
    static void Show(Player player, MsgProvideData view)
    {
        var state = player.State<PartnerState>();
        var book = PartnerStrength.BookOf(state);
        // The leader's attributes are taken from the player's fighting side, where he is the
        // fighter marked as a partner. Without one, zeros are shown.
        var leader = Fighting.SideOf(player).Fighters.FirstOrDefault(x => x.IsPartner);
        view.partner_data = new()
        {
            main_battle_provider = Providers.Basic(x => leader?.Attributes[x] ?? 0),
            book_provider = Providers.Basic(x => book[x]),
            book_percent_provider = Providers.Basic(book.Percent),
            level = state.Level,
            main_battle_pos = state.Leader,
            star_level = int.Max(0, state.StarsOf(state.Leader)),
            slave_battle_pos = Text(player, id => "#" + Thing.Text(int.Max(0, state.StarsOf(id)))),
        };
    }

    public static int OpenPlaces(Player player) => Enumerable.Range(0, PLACES).Count(x => IsOpen(player, x));

    public static MsgPartnerBattlePos Describe(Player player) =>
        new() { main_battle_pos = player.State<PartnerState>().Leader, slave_battle_pos = Text(player, _ => "") };

    /// <summary>
    /// One entry for each place, as place#id#open, then whatever the caller adds. With partner 12
    /// in place 0 and only that place open, Describe sends 0#12#1|1#0#0|2#0#0|3#0#0, while Show
    /// appends the stars to each entry.
    /// </summary>
    static string Text(Player player, Func<int, string> more) => string.Join('|',
        player.State<PartnerState>().Helpers.Select((id, place) => $"{place}#{id}#{(IsOpen(player, place) ? 1 : 0)}{more(id)}"));

    /// <summary>
    /// A place without a row compares with null, which is false, so it counts as closed.
    /// </summary>
    static bool IsOpen(Player player, int place) => player.Level >= PartnerPlaceRow.Find(place)?.user_level;

    static int Named(Player player, Form form) => Partners.Joined(player, form.Int("partner_id")).part_id;

    static int Place(Form form, string name) => form.Int(name, 0, PLACES - 1);

    static ResultCodeException Rejected() => new(ResultCode.Reject);
}
