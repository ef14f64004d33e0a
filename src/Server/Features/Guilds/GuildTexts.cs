using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>What a guild may call itself, show and announce. Anything else ends the request.</summary>
static class GuildTexts
{
    const int LAST_ICON = 15;

    public static int Icon(Form form) => form.Int("icon", 0, LAST_ICON);

    /// <param name="own">A guild may keep its name.</param>
    public static string Name(Player player, Form form, string field, Guild? own = null)
    {
        var name = form.Foreign(field);
        if (name == "") throw new ResultCodeException(ResultCode.NameNoInput);
        if (TextWidth.Of(name) > GuildConst.GUILD_NAME_LENGTH) throw new ResultCodeException(ResultCode.NameLengthLawless);
        if (Words.AreDirty(name)) throw new ResultCodeException(ResultCode.NameLawless);
        if (own != null && Guild.Key(own.Name) == Guild.Key(name)) return name;
        // the townsfolk may not have moved in yet
        var is_taken = Guild.Called(player.Entry_Id, name) != null || FolkGuildRow.All.Any(x => Guild.Key(x.name) == Guild.Key(name));
        return is_taken ? throw new ResultCodeException(ResultCode.NameExisted) : name;
    }

    public static string Announcement(Form form, string field)
    {
        var text = form.Foreign(field);
        if (TextWidth.Of(text) > GuildConst.GUILD_ANNOUNCE_LENGTH) throw new ResultCodeException(ResultCode.GuildLengthLawLess);
        return Words.AreDirty(text) ? throw new ResultCodeException(ResultCode.UnLawfulText) : text;
    }
}
