public static partial class ClientEventDef
{
    /// <summary>The calendar has come, or an event has begun or ended.</summary>
    public const string NEW_SERVER_ACT_REFRESH = "NEW_SERVER_ACT_REFRESH";
    public const string NEW_SERVER_ACT_ADVENTURE_TASK_UPDATE = "NEW_SERVER_ACT_ADVENTURE_TASK_UPDATE";
    public const string NEW_SERVER_ACT_ADVENTURE_TASK_GET_REWARD = "NEW_SERVER_ACT_ADVENTURE_TASK_GET_REWARD";

    public const string PARTNER_ADVENTURE_DISPEL_MONSTER = "PARTNER_ADVENTURE_DISPEL_MONSTER";
    public const string PARTNER_ADVENTURE_REFRESH_MONSTER = "PARTNER_ADVENTURE_REFRESH_MONSTER";
    public const string PARTNER_ADVENTURE_TASK_UPDATE_DATA = "PARTNER_ADVENTURE_TASK_UPDATE_DATA";
    public const string PARTNER_ADVENTURE_GOT_TASK_REAWRD = "PARTNER_ADVENTURE_GOT_TASK_REAWRD";

    /// <summary>With the pack's id: a number when it was free, a text when it was bought.</summary>
    public const string PARTNER_ADVENTURE_GIFT_UPDATE_DATA = "PARTNER_ADVENTURE_GIFT_UPDATE_DATA";

    /// <summary>With the partner's id.</summary>
    public const string PARTNER_ADVENTURE_SELECT_PARTNER = "PARTNER_ADVENTURE_SELECT_PARTNER";

    /// <summary>With the server's answer.</summary>
    public const string COMMON_SUMMON_ACTIVITY_SUMMON_SUCC = "COMMON_SUMMON_ACTIVITY_SUMMON_SUCC";
    public const string COMMON_SUMMON_ACTIVITY_GET_SUMMON_PROGRESS_REWARD_SUCC = "COMMON_SUMMON_ACTIVITY_GET_SUMMON_PROGRESS_REWARD_SUCC";
    public const string COMMON_SUMMON_ACTIVITYE_TASK_UPDATE_DATA = "COMMON_SUMMON_ACTIVITYE_TASK_UPDATE_DATA";
    public const string COMMON_SUMMON_ACTIVITYE_GOT_TASK_REAWRD = "COMMON_SUMMON_ACTIVITYE_GOT_TASK_REAWRD";

    /// <inheritdoc cref="PARTNER_ADVENTURE_GIFT_UPDATE_DATA"/>
    public const string COMMON_SUMMON_ACTIVITYE_GIFT_UPDATE_DATA = "COMMON_SUMMON_ACTIVITYE_GIFT_UPDATE_DATA";
}
