/*
 * Builds the list of screens that a tour visits, from two tables: ways written as text, and
 * dialogs opened straight by code. Stops cuts each text line at its first ": " into name and way,
 * adds the direct ones with an empty way, and groups by feature, so "messages" and "tools", which
 * only the second table has, come last. Static fields are set from top to bottom, so Stops must
 * stay below both tables. The order of the lines counts too: ArenaRewardUIDialog has the same way
 * as ArenaUIDialog, and only the "later 7" before it lets another dialog come up.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Testing;

sealed partial class Tour
{
    /// <summary>
    /// For each feature its stops, a line each: the dialog, then what is tapped from the hero page, or from another stop. For the
    /// other words of a way see <see cref="Do"/>.
    /// </summary>
    static readonly (string Feature, string Stops)[] _ways =
    [
        ("pages", """
            MainUIScene: run 0
            MainUIScene+welfare: MainMenu_welfare_parent
            MainUIScene+activities: MainMenu_activity_parent
            MainUIScene+tasks: MainMenu_task
            MainUIScene+home: MainToggle_home
            MainUIScene+adventure: MainToggle_fb
            MainUIScene+duels: MainToggle_pk
            MainUIScene+guild: MainToggle_guild
            FuncPreviewUIDialog: Button_func_preview
            """),
        ("hero", """
            PropertyDetailUIDialog: Button_detail
            PropertyInfoUIDialog: PropertyDetailUIDialog > Button_help
            EquipmentDetailUIDialog: EquipmentItem_main_weapon
            EquipTransUIDialog: EquipmentDetailUIDialog > Button_change
            EquipTransHelpInfoUIDialog: EquipTransUIDialog > button_help
            UserInfoUIDialog: Button_portrait
            UserRenameUIDialog: UserInfoUIDialog > btn_Rename
            SwitchServerUIDialog: UserInfoUIDialog > btn_switch_server
            LanguageSwitchUIDialog: UserInfoUIDialog > btn_language
            GiftCodeUIDialog: UserInfoUIDialog > btn_code
            TitleMainUIDialog: Button_upgrade_title
            FashionAttireUIDialog: Button_fashion
            FashionBookAttrUIDialog: FashionAttireUIDialog > button_Book
            FashionUpgradeUIDialog: FashionAttireUIDialog > Fashion_5/button_select > Button_Attire_Upgrade
            FashionUnlockUIDialog: FashionAttireUIDialog > Fashion_4/button_select > Button_Attire_Unlock
            FashionAttireUIDialog+scene: FashionAttireUIDialog > Scene_2/button_select
            """),
        ("chest", """
            ChestInfoUIDialog: Button_level
            ChestDelegateUIDialog: Button_delegate
            GetEquipmentUIDialog: Button_chest
            ChestInfoUIDialog+growing: ChestInfoUIDialog > give 1#1#2000000 > Button_star_up*9 > Button_level_up
            CommonAccelerateUIDialog: ChestInfoUIDialog > Button_thing
            ChestAdvertisementUIDialog: ChestInfoUIDialog > Button_ad
            """),
        ("progression", """
            WingsUIDialog: PageFunction_wings
            WingsHelpInfoUIDialog: WingsUIDialog > button_help
            WingsGiftUIDialog: WingsUIDialog > button_gift
            CommonItemGetWayUIDialog: WingsUIDialog > material_feather/btn_cost_thing
            MountUIDialog: PageFunction_mount
            MountUIDialog+book: MountUIDialog > MountToggle_BookUITpl
            MountHelpInfoUIDialog: MountUIDialog > button_help
            MountBookAttrUIDialog: MountUIDialog > button_Book
            GemUIDialog: PageFunction_gem
            GemHelpInfoUIDialog: GemUIDialog > button_help
            RelicUIDialog: PageFunction_relics
            RelicHelpInfoUIDialog: RelicUIDialog > button_help
            RelicBookAttributeUIDialog: RelicUIDialog > button_book
            RelicInfoUIDialog: RelicUIDialog > RelicPosInfoUITpl
            RelicUIDialog+summon: RelicUIDialog > toggle_summon
            RelicSummonInfoUIDialog: RelicUIDialog+summon > button_summon_info
            RelicSummonResultUIDialog: RelicUIDialog+summon > button_summon_ten_times > run 4
            """),
        ("partners", """
            PartnerUIDialog: PageFunction_partner
            PartnerHelpInfoUIDialog: PartnerUIDialog > button_help
            PartnerSelectUIDialog: PartnerUIDialog > PartnerItemMainUITpl/Button_click
            PartnerUIDialog+book: PartnerUIDialog > PartnerToggle_Book
            PartnerBookAttrUIDialog: PartnerUIDialog+book > Button_book
            PartnerRecycleUIDialog: PartnerUIDialog+book > Button_recycle
            PartnerInfoUIDialog: PartnerUIDialog+book > HaveItem-0/Button_click
            PartnerPropertyDetailUIDialog: PartnerInfoUIDialog > Button_detail
            PartnerSkillInfoUIDialog: PartnerInfoUIDialog > Node_skill1
            PartnerUIDialog+summon: PartnerUIDialog > PartnerToggle_Summon
            PartnerShopMainUIDialog: PartnerUIDialog+summon > button_shop
            PartnerSummonInfoUIDialog: PartnerUIDialog+summon > summon_advance/button_normal_message
            PartnerSummonResultUIDialog: PartnerUIDialog+summon > summon_advance/button_summon_ten_times > run 6
            """),
        ("goddess", """
            GoddessUIDialog: PageFunction_goddess
            GoddessHelpInfoUIDialog: GoddessUIDialog > button_help
            GoddessSkillUIDialog: GoddessUIDialog > skill_1
            GoddessSkillLevelupUIDialog: GoddessSkillUIDialog > btn_levelup
            GoddessActiveUIDialog: GoddessUIDialog > Button_ActivePower
            GoddessChapterUIDialog: MainMenu_goddess_chapter
            GoddessChapterHelpinfoUIDialog: GoddessChapterUIDialog > btn_massage
            """),
        ("bag and mail", """
            BagUIDialog: MainMenu_bag
            BagItemUseUIDialog: BagUIDialog > BagItemUITpl_1/Button_bg
            MailUIDialog: MainMenu_mail
            MailDetailUIDialog: MailUIDialog > Button_detail
            CommonItemInfoUIDialog: MailDetailUIDialog > Button_bg
            """),
        ("tasks", """
            DailyTaskUIDialog: MainMenu_task > MainMenu_daily_task
            DailyTaskAwardInfoUIDialog: DailyTaskUIDialog > btn_click
            WeeklyTaskActivationUIDialog: MainMenu_task > MainMenu_weekly_task
            WeeklyRewardUIDialog: WeeklyTaskActivationUIDialog > button_reward
            """),
        ("shop", """
            ShopMainUIDialog: MainMenu_mall > ShopToggle_Item
            ShopBuyProductUIDialog: ShopMainUIDialog > product_0_0/Button_buy
            ShopMainUIDialog+gold: ShopMainUIDialog > ShopToggle_Gold
            ShopMainUIDialog+diamonds: ShopMainUIDialog > ShopToggle_Diamond
            SpecialGiftUIDialog: MainMenu_welfare_parent > MainMenu_special_gift
            SpecialGiftUIDialog+weekly: SpecialGiftUIDialog > ToggleWeeklyUITpl
            CardPrivilegeUIDialog: MainMenu_welfare_parent > MainMenu_card
            BlackSmithCardUIDialog: MainMenu_welfare_parent > MainMenu_blacksmith_card
            FundRoleLevelUIDialog: MainMenu_welfare_parent > MainMenu_level_fund_role
            FundChestLevelUIDialog: MainMenu_welfare_parent > MainMenu_level_fund_box
            ChargeAdditionUIDialog: MainMenu_welfare_parent > MainMenu_charge_addition
            ChargeAdditionHelpInfoUIDialog: ChargeAdditionUIDialog > button_help
            NewbieGiftUIDialog: MainMenu_welfare_parent > MainMenu_newbie_welfare
            EquipmentThingInfoUIDialog: NewbieGiftUIDialog > Node_reward_1/Button_bg
            GiftOnlineUIDialog: sleep 180 > home > Btn_GiftOnline
            BattlePassUIDialog: MainMenu_welfare_parent > MainMenu_BattlePass
            CommonFundConfirmUIDialog: BattlePassUIDialog > button_silver
            CustomGiftUIDialog: give 2#0#950000 > run 3 > home > MainMenu_custom_gift
            """),
        ("festival", """
            NewbieUIDialog: MainMenu_activity_parent > MainMenu_festivity_1
            NewbieActivityChallengeUIDialog: NewbieUIDialog > Stall_21/btn_go
            NewbieHoardUIDialog: NewbieUIDialog > Stall_22/btn_go
            FestivityGiftUIDialog: NewbieUIDialog > Stall_23/btn_go
            NewbieActivityExchangeUIDialog: NewbieActivityChallengeUIDialog > btn_exchange
            ActivityExchangeProductUIDialog: NewbieActivityExchangeUIDialog > give 23#2#500 > btn_exchange
            NewActivityChallengeUIDialog: NewbieUIDialog > Stall_25/btn_go
            """),
        ("weekly events", """
            RelicWishMainUIDialog: MainMenu_activity_parent > MainMenu_relicwish
            RelicWishChanceInfoUIDialog: RelicWishMainUIDialog > button_normal_message
            RelicWishMainUIDialog+tasks: RelicWishMainUIDialog > Toggle_Task
            RelicWishMainUIDialog+packs: RelicWishMainUIDialog > Toggle_Gift
            """),
        ("adventure", """
            AdventureChallengeUIDialog: MainToggle_fb > Proving_Ground
            AdventureHelpInfoUIDialog: AdventureChallengeUIDialog > button_help
            AdventureMonsterPropertyDetailUIDialog: AdventureChallengeUIDialog > Button_detail
            WingsSwitchUIDialog: AdventureChallengeUIDialog > Button_switch_wings
            AdventureAFKRewardUIDialog: AdventureChallengeUIDialog > Button_afk_reward
            AdventureAdvertisementUIDialog: AdventureAFKRewardUIDialog > Button_advertisement
            WorldAdventureMainUIDialog: MainToggle_fb > World_Adventure
            WorldAdventureHelpInfoUIDialog: WorldAdventureMainUIDialog > button_help
            WorldAdventureSweepUIDialog: WorldAdventureMainUIDialog > Button_sweep
            WorldAdventureChallengeUIDialog: WorldAdventureMainUIDialog > Button_fight
            DayAdventureUIDialog: MainToggle_fb > Day_Adventrue
            DayAdventureChallengeUIDialog: DayAdventureUIDialog > DayAdventureUITpl/Button_challenge
            TreasureExplorationMainUIDialog: MainToggle_fb > Treasure_Exploration
            TreasureExplorationHelpInfoUIDialog: TreasureExplorationMainUIDialog > button_info
            TreasureExplorationRecoverUIDialog: TreasureExplorationMainUIDialog > button_add_stamina
            """),
        ("tower and rift", """
            SkyTowerMainUIDialog: MainToggle_fb > Sky_Tower
            SkyTowerMainHelpInfoUIDialog: SkyTowerMainUIDialog > button_help
            SkyTowerShopUIDialog: SkyTowerMainUIDialog > button_shop
            SkyTowerRankUIDialog: SkyTowerMainUIDialog > button_rank
            SkyTowerRankAwardUIDialog: SkyTowerRankUIDialog > Button_award
            SkyTowerRuneUIDialog: SkyTowerMainUIDialog > button_rune
            SkyTowerRuneHelpInfoUIDialog: SkyTowerRuneUIDialog > button_help
            SkyTowerSelectRuneUIDialog: SkyTowerMainUIDialog > win Button_challenge
            SpaceRiftUIDialog: MainToggle_fb > Space_Rift
            SpaceRiftRankUIDialog: SpaceRiftUIDialog > Button_rank
            SpaceRiftRankAwardUIDialog: SpaceRiftRankUIDialog > Button_award
            """),
        ("duels", """
            ArenaUIDialog: MainToggle_pk > Module_Arena/Button_enter
            ArenaHelpInfoUIDialog: ArenaUIDialog > Button_help
            ArenaRankLogUIDialog: ArenaUIDialog > Button_log
            ArenaRankAwardUIDialog: ArenaUIDialog > Button_award
            HeroBoardUIDialog: MainToggle_pk > Module_Heroboard/Button_enter
            HeroboardHelpInfoUIDialog: HeroBoardUIDialog > help_btn
            HeroBoardRankUIDialog: HeroBoardUIDialog > Button_rank
            HeroBoardAwardUIDialog: HeroBoardUIDialog > Button_reward
            HeroBoardPKUIDialog: HeroBoardUIDialog > Button_challenge
            HeroboardFightHelpUIDialog: HeroBoardPKUIDialog > Button_help
            HeroBoardLogUIDialog: HeroBoardPKUIDialog > button_log
            HeroboardBuyTimesUIDialog: HeroBoardPKUIDialog > Button_add
            """),
        ("other heroes", """
            RankMainUIDialog: MainMenu_rank
            RankMainUIDialog+levels: RankMainUIDialog > Toggle_RoleLevel
            RankMainUIDialog+chests: RankMainUIDialog > Toggle_ChestLevel
            RankMainUIDialog+stages: RankMainUIDialog > Toggle_Adventure
            CheckUserInfoUIDialog: RankMainUIDialog > Rank_User_2/Button_click
            CheckUserInfoCompareUIDialog: CheckUserInfoUIDialog > Btn_Compare
            CheckGemUIDialog: CheckUserInfoUIDialog > Button_function_gem
            CheckTitleUIDialog: CheckUserInfoUIDialog > Button_function_title
            CheckWingUIDialog: CheckUserInfoUIDialog > Button_function_wings
            CheckMountUIDialog: CheckUserInfoUIDialog > Button_function_mount
            CheckMountBookUIDialog: CheckMountUIDialog > button_Book
            CheckRelicUIDialog: CheckUserInfoUIDialog > Button_function_relics
            CheckPartnerUIDialog: CheckUserInfoUIDialog > Button_function_pet
            SocialCenterUIDialog: MainMenu_socialcenter
            SocialCenterUIDialog+share: SocialCenterUIDialog > Toggle_ShareAward
            """),
        ("guild", """
            GuildHelpInfoUIDialog: MainToggle_guild > button_help
            GuildAccelerateUIDialog: MainToggle_guild > Btn_GuildHelp
            GuildTaskUIDialog: MainToggle_guild > Btn_GuildTask
            GuildBuyTaskTimeUIDialog: GuildTaskUIDialog > Btn_BuyTaskTime
            CommonConfirmUIDialog: GuildTaskUIDialog > Btn_Refresh
            GuildWelfareUIDialog: MainToggle_guild > Btn_GuildWelfare
            GuildShopUIDialog: MainToggle_guild > Btn_GuildShop
            GuildShopBuyProductUIDialog: GuildShopUIDialog > Ware_2/Button_buy
            GuildChatUIDialog: MainToggle_guild > Btn_Message
            GuildMembersUIDialog: MainToggle_guild > Btn_Member
            GuildMemberHelpInfoUIDialog: GuildMembersUIDialog > button_help
            GuildListUIDialog: MainToggle_guild > Button_GuildList
            CheckGuildDataUIDialog: GuildListUIDialog > btn_bg
            """),
        ("bounty hunt", """
            BountyMainUIDialog: MainToggle_guild > Btn_GuildBoss
            BountyHelpInfoUIDialog: BountyMainUIDialog > button_help
            BountyBuyChallengeUIDialog: BountyMainUIDialog > btn_add
            BountyReadyToFightUIDialog: BountyMainUIDialog > Boss1/Button_challenge
            BountyRankAwardUIDialog: BountyReadyToFightUIDialog > Button_rank
            BountyFightUIDialog: BountyReadyToFightUIDialog > Button_challenge > run 3
            BountyExtraDamageUIDialog: BountyFightUIDialog > Button_x2
            BountyExitFightUIDialog: BountyFightUIDialog > Button_back
            BountyFightResultUIDialog: BountyFightUIDialog > run 65
            BountyAccelerateUIDialog: BountyFightResultUIDialog > dark > run 2 > dark > btn_in_refresh
            """),
        ("farm", """
            FarmMainUIDialog: MainToggle_home > farm_Entry
            FarmHelpInfoUIDialog: FarmMainUIDialog > Button_help
            FarmLevelUpUIDialog: FarmMainUIDialog > Menu_upgrade
            FarmUpgradeAccelerateUIDialog: FarmLevelUpUIDialog > Button_farm_level_up > Button_Speed
            FarmSpriteUIDialog: FarmMainUIDialog > Menu_sprite
            FarmSowUIDialog: FarmMainUIDialog > Menu_seed
            CommonAdvertisementUIDialog: FarmSowUIDialog > Button_normal
            FarmShopUIDialog: FarmMainUIDialog > Menu_shop
            FarmLogUIDialog: FarmMainUIDialog > Menu_log
            FarmCropHarvestUIDialog: FarmMainUIDialog > FarmLand_1
            FarmNeighborVisitUIDialog: FarmMainUIDialog > Menu_visit
            FarmMainNeigborUIDialog: FarmNeighborVisitUIDialog > NeighborItem-0/Button_visit
            """),
        ("fishing", """
            FishingMainUIDialog: MainToggle_home > fish_Entry
            FishTaskUIDialog: FishingMainUIDialog > Button_task_panel
            CommonItemUseConfirmUIDialog: FishTaskUIDialog > FishTask_2/btn_refresh
            FishWeatherUIDialog: FishingMainUIDialog > Menu_fish_weather
            FishWeatherHelpInfoUIDialog: FishWeatherUIDialog > button_help
            FishBookUIDialog: FishingMainUIDialog > Menu_fish_book
            FishBooklHelpInfoUIDialog: FishBookUIDialog > Button_help
            FishBookAttrUIDialog: FishBookUIDialog > Button_book_add
            FishBookPoolUIDialog: FishBookUIDialog > FishBookItemUITpl-1/Button_fishground
            FishEquipUIDialog: FishingMainUIDialog > Menu_fish_equip
            FishEquipHelpInfoUIDialog: FishEquipUIDialog > button_help
            FishChangeBaitUIDialog: FishEquipUIDialog > Button_change_bait
            FishOprUIDialog: FishingMainUIDialog > Menu_fish_opr
            FishShopUIDialog: FishingMainUIDialog > Menu_fish_shop
            FishShopBuyProductUIDialog: FishShopUIDialog > product_0_1/Button_buy
            FishMonthlyCardUIDialog: FishingMainUIDialog > Menu_fish_card
            FishMatchUIDialog: FishingMainUIDialog > Menu_fish_match
            FishMatchHelpInfoUIDialog: FishMatchUIDialog > button_help
            FishMatchRankUIDialog: FishMatchUIDialog > Button_rank
            FishMatchRankAwardUIDialog: FishMatchRankUIDialog > Button_award
            FishMatchMainUIDialog: FishMatchUIDialog > Button_enter
            """),
        ("aquarium", """
            FishTankUIDialog: FishingMainUIDialog > Menu_fish_tank
            FishTankHelpInfoUIDialog: FishTankUIDialog > Button_help
            FishTankDetailUIDialog: FishTankUIDialog > Menu_detail
            FishTankDetailHelpInfoUIDialog: FishTankDetailUIDialog > button_help
            FishAFKRewardUIDialog: FishTankUIDialog > Menu_earnings
            FishTechnologyUIDialog: FishTankUIDialog > Menu_upgrade
            """),
        ("fights", """
            FightUIDialog: AdventureChallengeUIDialog > Button_challenge > run 3
            FightResultUIDialog: FightUIDialog > finish
            """),
        ("purchases", """
            TillSheet: BattlePassUIDialog > button_silver > Purchase_Button
            BattlePassUnlockUIDialog: BattlePassUIDialog > button_silver > Purchase_Button > pay
            CardPrivilegeUnlockUIDialog: CardPrivilegeUIDialog > Btn_YearBuy > pay
            AdventureAlertUIDialog: AdventureAFKRewardUIDialog > Button_advertisement
            FishSettingUIDialog: FishingMainUIDialog > Menu_fish_setting
            """),
        ("guild leader", """
            GuildRequestUIDialog: post CHAIRMAN > MainToggle_guild > Btn_Manage > Button_HandleApply
            GuildAnnounceUIDialog: MainToggle_guild > Btn_Manage > Button_Announce
            GuildRenameUIDialog: MainToggle_guild > Btn_Manage > Button_Name
            GuildJoinConditionUIDialog: MainToggle_guild > Btn_Manage > Button_JoinCondition
            GuildInviteUIDialog: MainToggle_guild > Btn_Manage > Button_Invite
            GuildChangePostsUIDialog: GuildMembersUIDialog > Button_Operate#3 > Button_ChangePosts
            """),
        ("without a guild", """
            GuildJoinUIDialog: post MEMBER > MainToggle_guild > Btn_Manage > Button_Quit > Button_confirm > run 1 > MainToggle_guild
            GuildCreateUIDialog: GuildJoinUIDialog > Btn_Create
            """),
        ("a week later", """
            SkyTowerRewardUIDialog: SkyTowerMainUIDialog > Button_challenge > fight > ArenaUIDialog > Button_fight#3 > fight > SpaceRiftUIDialog > Button_challenge > fight > later 7 > MainToggle_fb > Sky_Tower
            SkyTowerJumpUIDialog: SkyTowerRewardUIDialog > Button_get > dark > home > MainToggle_fb > Sky_Tower
            SpaceRiftRewardUIDialog: MainToggle_fb > Space_Rift
            ArenaRewardUIDialog: MainToggle_pk > Module_Arena/Button_enter
            PartnerAdventureMainUIDialog: MainMenu_activity_parent > MainMenu_patner_adventure
            PartnerAdventureMainUIDialog+monsters: PartnerAdventureMainUIDialog > Toggle_Event
            PartnerAdventureDispatchUIDialog: PartnerAdventureMainUIDialog+monsters > Monster_1/btn_dispel
            PartnerAdventureHelpUIDialog: PartnerAdventureDispatchUIDialog > button_help
            PartnerAdventureMainUIDialog+tasks: PartnerAdventureMainUIDialog > Toggle_Task
            PartnerAdventureMainUIDialog+packs: PartnerAdventureMainUIDialog > Toggle_Gift
            PartnerAdventureMainUIDialog+ranks: PartnerAdventureMainUIDialog > Toggle_Rank
            """),
        ("another fortnight later", """
            FestivityUIDialog: HeroBoardPKUIDialog > Button_fight > fight > later 14 > MainMenu_activity_parent > MainMenu_festivity_1
            ActivityChallengeUIDialog: FestivityUIDialog > Stall_11/btn_go
            HoardUIDialog: FestivityUIDialog > Stall_12/btn_go
            ActivityExchangeUIDialog: ActivityChallengeUIDialog > btn_exchange
            HeroBoardSettlementUIDialog: MainToggle_pk > Module_Heroboard/Button_enter
            """),
        ("first days", """
            MainUIScene+young: run 0
            SevenDayTaskUIDialog: MainMenu_task > MainMenu_seven_day_task
            SevenDaysGiftUIDialog: MainMenu_task > MainMenu_welfare
            NsAdventureUIDialog: MainMenu_activity_parent > MainMenu_newserver_adventure
            NsAdventureUIDialog+ranks: NsAdventureUIDialog > rank_Tpl
            NsAdventureUIDialog+tasks: NsAdventureUIDialog > task_Tpl
            """),
    ];

    /// <summary>What comes by itself, at a moment that the tour can't wait for, or nowhere in the game.</summary>
    static readonly (string Feature, string Name, Action Open)[] _direct =
    [
        ("hero", nameof(TitleSuccessUIDialog), () => Show(TitleSuccessUIDialog.Instance)),
        ("chest", nameof(EquipSellConfirmUIDialog), () => EquipSellConfirmUIDialog.Instance!.Show(_ => { })),
        ("chest", nameof(ChestCostThingUIDialog), () => Show(ChestCostThingUIDialog.Instance)),
        ("progression", nameof(MountUnlockUIDialog), () => Show(MountUnlockUIDialog.Instance, new { mount_id = 3 })),
        ("progression", nameof(RelicSelectUIDialog), () => Show(RelicSelectUIDialog.Instance, 1)),
        ("progression", nameof(RelicUnlockUIDialog), () => Show(RelicUnlockUIDialog.Instance, 3)),
        ("progression", nameof(RelicConfirmUIDialog), () => RelicConfirmUIDialog.Instance!.InitView(3, () => { })),
        ("goddess", nameof(GoddessUnsealUIDialog), ShowNextChain),
        ("goddess", nameof(GoddessWakeUIDialog), () => Show(GoddessWakeUIDialog.Instance)),
        ("goddess", nameof(GoddessChallengeUIDialog), () => Show(GoddessChallengeUIDialog.Instance)),
        ("festival", nameof(FestivityAdUIDialog), () => Show(FestivityAdUIDialog.Instance)),
        ("adventure", nameof(TreasureExplorationMonsterNestUIDialog), () => Show(TreasureExplorationMonsterNestUIDialog.Instance)),
        ("duels", nameof(ArenaBuyTimesUIDialog), () => Show(ArenaBuyTimesUIDialog.Instance)),
        ("duels", nameof(HeroBoardNotEnoughUIDialog), () => Show(HeroBoardNotEnoughUIDialog.Instance)),
        ("guild", nameof(GuildImpeachUIDialog), () => Show(GuildImpeachUIDialog.Instance, GuildManager.Instance.User_Guild_Members_List.FirstOrDefault())),
        ("bounty hunt", nameof(BountyBossUnlockUIDialog), () => Show(BountyBossUnlockUIDialog.Instance, 2)),
        ("bounty hunt", nameof(BountyRebirthUIDialog), () => BountyRebirthUIDialog.Show(5)),
        ("fishing", nameof(FishBookFishDetailUIDialog), () => Show(FishBookFishDetailUIDialog.Instance, 207)),
        ("fishing", nameof(FishMatchRewardUIDialog), () => Show(FishMatchRewardUIDialog.Instance)),
        ("fishing", nameof(FishChangeBaitHelpInfoUIDialog), () => Show(FishChangeBaitHelpInfoUIDialog.Instance)),
        ("fishing", nameof(FishPoolUIDialog), () => Show(FishPoolUIDialog.Instance)),
        ("fishing", nameof(FishPoolUnlockUIDialog), () => Show(FishPoolUnlockUIDialog.Instance, 3)),
        ("aquarium", nameof(FishFeedUIDialog), () => Show(FishFeedUIDialog.Instance)),
        ("aquarium", nameof(FishFeedHelpInfoUIDialog), () => Show(FishFeedHelpInfoUIDialog.Instance)),
        ("aquarium", nameof(FishTankUpgradeUIDialog), () => Show(FishTankUpgradeUIDialog.Instance)),
        ("aquarium", nameof(FishTankUpgradeAccelerateUIDialog), ShowAquariumsBuilders),
        ("messages", nameof(CommonFunctionOpenUIDialog), () => Show(CommonFunctionOpenUIDialog.Instance, FunctionType.GEM)),
        ("messages", nameof(CommonAlertUIDialog), () => CommonAlertUIDialog.ShowAlert(Lang.Get("NET_ERROR"), show_cancel: true)),
        ("messages", nameof(CommonAnncUIDialog), () => CommonAnncUIDialog.Show(Lang.Get("MAIL_WELCOME_TEXT"))),
        ("messages", nameof(CommonMaintainUIDialog), () => CommonMaintainUIDialog.Show(Lang.Get("ServerStop"))),
        ("messages", nameof(CommonBanUIDialog), () => Show(CommonBanUIDialog.Instance, new MsgPassportStop { start_time = TimeUtil.Now, end_time = TimeUtil.Now + 86400, remark = "Spam" })),
        ("messages", nameof(CommonAwardItemUIDialog), () => Show(CommonAwardItemUIDialog.Instance, _prizes)),
        ("messages", nameof(CommonAwardItemAutoUIDialog), () => Show(CommonAwardItemAutoUIDialog.Instance, _prizes)),
        ("messages", nameof(CommonAwardClaimUIDialog), () => Show(CommonAwardClaimUIDialog.Instance, CommonAwardFactory.Create(CommonAwardClaimType.FishTankFix, Lang.Get("MAIL_WELCOME"), _prizes))),
        ("messages", nameof(FiveStarUIDialog), () => Show(FiveStarUIDialog.Instance)),
        ("messages", nameof(ForceUpgradeUIDialog), () => Show(ForceUpgradeUIDialog.Instance)),
        ("messages", nameof(CommonItemUseUIDialog), ShowFruitBasket),
        ("messages", nameof(GuideHighlightUIDialog), () => GuideHighlightUIDialog.Instance!.Show(101, null, true)),
        ("tools", nameof(TestUIDialog), () => Show(TestUIDialog.Instance)),
        ("tools", nameof(TestSkyTowerRuneUIDialog), () => Show(TestSkyTowerRuneUIDialog.Instance)),
        ("tools", nameof(TestRelicUIDialog), () => Show(TestRelicUIDialog.Instance)),
        ("tools", nameof(TestDirtyWordUIDialog), () => Show(TestDirtyWordUIDialog.Instance)),
        ("tools", nameof(FishTestUIDialog), () => Show(FishTestUIDialog.Instance)),
    ];

    /// <summary>In the order of the features.</summary>
    public static readonly IReadOnlyList<Stop> Stops =
    [
        .. _ways.SelectMany(x => x.Stops.Split('\n').Select(line => line.Trim().Split(": ", 2)).Select(line => new Stop(x.Feature, line[0], line[1], null)))
            .Concat(_direct.Select(x => new Stop(x.Feature, x.Name, "", x.Open)))
            .GroupBy(x => x.Feature).SelectMany(x => x),
    ];

    /// <summary>
    /// A property and not a field, so the text is parsed at each read. The three award stops read
    /// it inside their lambdas, which puts the parsing off until such a stop is opened; as a static
    /// field it would run while the class is initialised, together with the tables above. The text
    /// holds three entries between "|", each of three numbers joined by "#", the form that "give
    /// 1#1#2000000" has in a way.
    /// </summary>
    static List<ThingBase> _prizes => ThingFactory.ParseList("1#3#12|1#1#1800|1#2#20");

    /// <summary>
    /// Hands the dialog to the pop-up manager, with whatever the dialog wants to know: 3 for
    /// RelicUnlockUIDialog, a FunctionType for CommonFunctionOpenUIDialog, a list of prizes for the
    /// awards, null where nothing is needed. Since the parameter is a plain object, the compiler
    /// doesn't notice when a dialog comes to expect another type, so the calls in the table must be
    /// changed along with the dialog. A null dialog is passed on as it is. Dialogs with an opening
    /// method of their own, such as RelicConfirmUIDialog with InitView, are called directly in the
    /// table instead.
    /// </summary>
    static void Show(UIDialog? dialog, object? param = null) => PopUpManager.Instance.AddPopUp(dialog, param);

    /// <summary>
    /// Compares the whole name, capitals and "+" word included: "PartnerUIDialog+book" and
    /// "PartnerUIDialog" are two stops, and neither is found by the other's name. Null means that
    /// the word is no stop, which is how "PartnerUIDialog+book &gt; Button_recycle", a way that
    /// starts from another stop, can be told from "MainToggle_guild &gt; Btn_Member", which starts
    /// with a tap. Should a name stand twice in the tables, the earlier one in the order of Stops
    /// is found, so a further look at one dialog needs a "+" word of its own.
    /// </summary>
    static Stop? Find(string name) => Stops.FirstOrDefault(x => x.Name == name);
}
