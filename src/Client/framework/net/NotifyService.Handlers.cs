namespace Vantrel;

public sealed partial class NotifyService
{
    /// <summary>In the order of their process numbers. Other pushes are dropped.</summary>
    public static readonly string[] Handlers =
    [
        "Vantrel.ThingGiveHandler", "Vantrel.UserDataSyncProcHandler", "UserMailHandler", "MainTaskPushHandler", "OfflineHandler",
        "UserChestHandler", "Vantrel.UserTitleNewHandler", "UserGiftOnlineHandler", "UserFarmLevelUpgradeFinishHandler", "UserFarmBaseInfoHandler",
        "MountPushHandler", "UserPartnerTipsHandler", "UserPartnerNewHandler", "UserPartnerPosHandler", "UserEquipmentTransHandler",
        "UserEquipmentSpecialHandler", "UserBuySuccHandler", "UserFuncDataHandler", "UserSevenDayTaskHandler", "UserDailyTaskHandler",
        "UserWeeklyTaskHandler", "UserGuildRequestHandler", "UserGuildAccelerateCountHandler", "UserGuildMemberCountHandler",
        "UserGuildRoleChangeHandler", "UserGuildExpChangeHandler", "UserGuildAddWelfareHandler", "UserChatDispathcHandler",
        "UserGuildTaskFinshHandler", "UserGuildAccelerateMaxProgressHandler", "BountyPushHandler", "BountyRewardHandler",
        "UserGuildAccelerateFinshTimeHandler", "UserChangeOnlineStateHandler", "BountyQuitFightHandler", "CustomGiftHandler",
        "UserActivityChallengeHandler", "UserFestivityCoinHandler", "UserNewActivityChallengeHandler", "UserGoddessChapterHandler",
        "UserGoddessCanActivePowerHandler", "UserChargeAdditionHandler", "UserTaskHandler", "UserNsTaskHandler", "UserFishMonthCardHandler",
        "UserCommonSummonActivityTaskHandler",
    ];
}
