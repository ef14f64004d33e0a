/*
 * Keeps each guild's gifts in one table and who took them in another. Celebrate leaves gifts for
 * players' deeds as they happen, while those of townsfolk are made up from the clock when
 * BringFromTownsfolk is called. List calls it before reading, and the count, TakeOne and TakeAll
 * all start from List, so they see the same gifts. Leave writes and announces a gift, and Take
 * notes the taker and pays.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>What a member achieves leaves a gift for all. It can be taken for a day, and is listed for two.</summary>
static class GuildGifts
{
    /// <summary>
    /// Gifts a day: from one member, from a whole guild, and the steps into which the townsfolk's
    /// day is cut. Only Celebrate checks A_GUILD, though its count includes the townsfolk's gifts.
    /// </summary>
    const int A_MEMBER = 3, A_GUILD = 20, FROM_TOWNSFOLK = 10;

    /// <summary>
    /// The takings refer to their gift with a cascade, so the cleaning in Leave need only delete
    /// gifts.
    /// </summary>
    [Stores("guild gifts")]
    const string TABLES = """
        CREATE TABLE guild_gifts (
            idx INTEGER PRIMARY KEY AUTOINCREMENT, guild INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE, by_folk INTEGER NOT NULL,
            name TEXT NOT NULL, kind INTEGER NOT NULL, param INTEGER NOT NULL, made INTEGER NOT NULL) STRICT;
        CREATE INDEX guild_gifts_guild ON guild_gifts (guild, made);
        CREATE TABLE guild_gifts_taken (
            idx INTEGER NOT NULL REFERENCES guild_gifts ON DELETE CASCADE, uid INTEGER NOT NULL REFERENCES characters, PRIMARY KEY (idx, uid)) STRICT, WITHOUT ROWID;
        """;

    /// <summary>The kinds of gift that he has left today.</summary>
    sealed class GuildGiftDay : PeriodState
    {
        public List<int> Left { get; init; } = [];
    }

    static Database Data => Running.Now.Data;

    /// <summary>
    /// Listing, cleaning and catching up share this limit, so nothing is deleted that could still
    /// be listed.
    /// </summary>
    static int Oldest => Clock.Now - 2 * Clock.DAY;

    [AtGuildPull]
    static void Fill(Player player, MsgUserGuildBaseInfo reply)
    {
        // List needs a guild, so a player without one is passed over first.
        if (Guild.Of(player) != null) reply.welfare_can_reward_count = List(player).Count(Waits);
    }

    [Answers(ServerApi.SERVER_API_GUILD_PULL_WELFARE_DATA, Needs = FunctionType.GUILD)]
    static List<MsgGuildWelfare> List(Player player)
    {
        const string READ = """
            SELECT idx, name, kind, param, made, EXISTS (SELECT 1 FROM guild_gifts_taken AS taken WHERE taken.idx = guild_gifts.idx AND uid = ?2)
            FROM guild_gifts WHERE guild = ?1 AND made >= ?3 ORDER BY made, idx
            """;
        var guild = Guild.Needed(player);
        BringFromTownsfolk(guild, player);
        return Data.All(READ, x => new MsgGuildWelfare
        {
            index = x.GetInt32(0),
            create_user_name = x.GetString(1),
            welfare_id = x.GetInt32(2),
            param = x.GetInt32(3),
            create_time = x.GetInt32(4),
            is_rewarded = x.GetBoolean(5),
        }, guild.Id, player.Id, Oldest);
    }

    [Answers(ServerApi.SERVER_API_GUILD_GET_WELFARE_REWARD, Needs = FunctionType.GUILD)]
    static void TakeOne(Player player, Form form)
    {
        var index = form.Int("index");
        // A gift that he has already taken passes this check and is then not paid again. One that
        // is gone, or was left untaken for over a day, is refused.
        if (List(player).Find(x => x.index == index) is not { } gift || !gift.is_rewarded && !Waits(gift)) throw Guild.Refusal("GUILD_GIFT_GONE");
        if (!gift.is_rewarded) Take(player, [gift], ReasonId.GUILD_WELFARE);
    }

    /// <summary>Answers also those that were taken before: that answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD, Needs = FunctionType.GUILD)]
    static List<MsgGuildWelfare> TakeAll(Player player)
    {
        // FindAll copies the list but not the gifts in it, so the marks that Take sets show in
        // this list too, and the answer holds both old and new takings.
        var gifts = List(player);
        Take(player, gifts.FindAll(Waits), ReasonId.ONE_KEY_GET_GUILD_WELFARE);
        return gifts.FindAll(x => x.is_rewarded);
    }

    /// <summary>Theirs come at even steps through the day, each member in turn.</summary>
    /// <param name="looker">He is about to be told all, so he gets no pushes.</param>
    public static void BringFromTownsfolk(Guild guild, Player? looker)
    {
        const int STEP = Clock.DAY / FROM_TOWNSFOLK;
        var last = (int)Data.Number("SELECT ifnull(max(made), 0) FROM guild_gifts WHERE guild = ?1 AND by_folk = 1", guild.Id);
        // Steps are counted from the clock's zero, so they fall at the same times for every guild.
        // The + 1 goes past the step already served: a last gift at 5 * STEP makes 6 the first.
        // Oldest keeps a long sleep from being caught up beyond two days, and a guild whose Folk
        // is 0 gets none from before its founding.
        var first = int.Max(int.Max(last, Oldest), guild.Folk == 0 ? guild.Founded : 0) / STEP + 1;
        if (first * STEP > Clock.Now || guild.Members.FindAll(x => x.IsTownsfolk) is not { Count: > 0 } folk) return;
        for (var step = first; step * STEP <= Clock.Now; step++)
        {
            // Holds the townsfolk to three gifts a head. A single one gives at steps whose
            // remainder is 0 to 2, three of them skip only remainder 9, and four or more fill all
            // ten.
            if (step % FROM_TOWNSFOLK >= folk.Count * A_MEMBER) continue;
            var member = folk[step % folk.Count];
            // Only kinds whose function the member has, and whose text would not name a zero.
            var row = Dice.OneOf([.. GuildGiftRow.All.Where(x => member.Has(x.Source.Function) && x.NumberFor(member) > 0)]);
            // Dated by its step and not by now, so a late look finds the gifts at their proper
            // times, and the next call goes on from the last of them.
            Leave(guild, member, row, step * STEP, looker);
        }
    }

    [AtDeed]
    static void Celebrate(Player player)
    {
        if (player.IsTownsfolk || !player.Has(FunctionType.GUILD)) return;
        foreach (var row in GuildGiftRow.All)
        {
            // Several kinds can share one deed, so this only sorts out rows that cannot have
            // changed. IsEarnedBy decides the rest.
            if (!player.Deeds.News.Contains(row.Source.Deed)) continue;
            var left = player.State<GuildGiftDay>(Period.Today).Left;
            // The day's list belongs to the player and not to the guild, so changing guilds gives
            // him no second round.
            if (left.Count >= A_MEMBER || left.Contains(row.id) || !row.IsEarnedBy(player) || Guild.Of(player) is not { } guild) continue;
            // Ends the whole loop, since a full guild has no room for the later kinds either. The
            // kind is not noted as left.
            if (Data.Number("SELECT count(*) FROM guild_gifts WHERE guild = ?1 AND made >= ?2", guild.Id, Period.Today.Start) >= A_GUILD) return;
            left.Add(row.id);
            Leave(guild, player, row, Clock.Now, null);
        }
    }

    /// <summary>
    /// Both ends of the day count: a gift can still be taken in the very second when it turns one
    /// day old.
    /// </summary>
    static bool Waits(MsgGuildWelfare gift) => !gift.is_rewarded && gift.create_time + Clock.DAY >= Clock.Now;

    static void Leave(Guild guild, Player member, GuildGiftRow row, int time, Player? except)
    {
        const string ADD = "INSERT INTO guild_gifts (guild, by_folk, name, kind, param, made) VALUES (?1, ?2, ?3, ?4, ?5, ?6) RETURNING idx";
        Data.Run("DELETE FROM guild_gifts WHERE guild = ?1 AND made < ?2", guild.Id, Oldest);
        var index = (int)Data.Number(ADD, guild.Id, member.IsTownsfolk ? 1 : 0, member.Name, row.id, row.NumberFor(member), time);
        // Steps that are caught up may be over a day old. They are listed but can no longer be
        // taken, so nobody is told. The message's count field carries the gift's index.
        if (time + Clock.DAY >= Clock.Now) guild.Push(ProcDefination.GuildAddWelfare, new MsgGuildSyncCount { count = index }, except);
    }

    static void Take(Player player, List<MsgGuildWelfare> gifts, ReasonId reason)
    {
        foreach (var gift in gifts)
        {
            // The key of gift and player lets a gift be noted once for each taker, and a second
            // insert throws before anything is paid. Callers must pass only gifts that still wait.
            Data.Run("INSERT INTO guild_gifts_taken VALUES (?1, ?2)", gift.index, player.Id);
            gift.is_rewarded = true;
        }
        // All rewards go out in one grant. A kind that is no longer in the config adds nothing.
        player.Give(Thing.Merge(gifts.SelectMany(x => Thing.ParseList(GuildGiftRow.Find(x.welfare_id)?.rewards ?? ""))), reason);
    }
}
