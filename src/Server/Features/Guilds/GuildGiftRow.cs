using Corvel;
using ServerCommon;
using static ServerCommon.GuildWelfareType;

namespace Server;

/// <summary>A deed that leaves a gift for the whole guild, once a day.</summary>
[Table("Guild/cfg_guild_welfare")]
sealed class GuildGiftRow : Row<GuildGiftRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public GuildWelfareType type { get; set; }

    /// <summary>So often on one day. 0: the deed is a value that has risen, and the gift names it. For bought diamonds it is the product.</summary>
    [Col(2)] public int param { get; set; }
    [Col(3)] public string rewards { get; set; } = "";

    public (Deed Deed, FunctionType Function) Source => type switch
    {
        CONSUME_DIAMOND => (Deed.SpendDiamonds, FunctionType.SHOP),
        CHARGE_TIMES or CHARGE_DIAMOND => (Deed.Purchase, FunctionType.NONE),
        BOX_UPGRADE_FINSH => (Deed.ChestLevel, FunctionType.MAIN_CHEST),
        NORMAL_ADVENTURE_WIN => (Deed.PassStage, FunctionType.ADVENTURE),
        WORLD_ADVENTURE_WIN => (Deed.WinTrip, FunctionType.WORLD_ADVENTURE),
        CHALLENGE_SPACE_RIFT => (Deed.FightRift, FunctionType.SPACE_RIFT),
        ARENA_WIN_FIRST => (Deed.WinArena, FunctionType.ARENA),
        FARM_UPGRADE_FINSH => (Deed.FarmLevel, FunctionType.FARM),
        DISLODGE_MAGIC_WORM_SUCCESS => (Deed.DefendCrop, FunctionType.FARM),
        UNLOCK_NEW_TITLE => (Deed.Title, FunctionType.TITLE),
        WING_CLASS_SUCC => (Deed.WingsRank, FunctionType.WINGS),
        MOUNT_CHANGE_SUCC => (Deed.ChangeMount, FunctionType.MOUNT),
        PARTNER_STAR_UP => (Deed.RaisePartnerStar, FunctionType.PARTNER),
        POLISH_GEM_LEVEL => (Deed.PolishStone, FunctionType.GEM),
        _ => (Deed.Relics, FunctionType.RELICS),
    };

    public bool IsEarnedBy(Player player) => type == CHARGE_DIAMOND
        ? player.Deeds.Since(Period.Today, Deed.Purchase, of: param) > 0
        : player.Deeds.Since(Period.Today, Source.Deed) >= param;

    /// <summary>The number in the gift's text.</summary>
    public int NumberFor(Player member) => param == 0 ? (int)member.Deeds.Total(Source.Deed) : param;
}
