/*
 * Gives each kind of badge a class of its own, so that a layout can carry it as a component and
 * RedDotManager can tell it by its Type. The logic sits in the bases: RedDotAuto.Advance adds up
 * time and calls CheckActive, which asks IsLogicActive first and the observed types only if that
 * says no. A class here therefore supplies a Type and, where it has a condition, an override of
 * IsLogicActive. Without the override the inherited answer is false, and CheckActive can light the
 * badge only through observe_types.
 */
using Engine;
using ServerCommon;

// The badges of the game. One that stands on a layout lights by its own condition or by what it observes there.

public sealed class RedDotChest : RedDotAuto
{
    public override RedDotType Type => RedDotType.CHEST;
    /// <summary>
    /// Either reason is enough, and the second is not asked when the first holds. This runs at each
    /// check, by default about every half second while time is passed to Advance, so it should stay
    /// cheap and change nothing.
    /// </summary>
    public override bool IsLogicActive() => UserChestManager.Instance.IsLevelOrStarUpAble() || UserChestManager.Instance.CanFinishUpgradeByAccelerateItem();
}

/// <summary>
/// Carries TITLE_REWARD, whereas RedDotTitle carries NEW_TITLE_CAN_GET; a layout that observes one
/// does not hear of the other.
/// </summary>
public sealed class RedDotTitleNew : RedDotAuto
{
    public override RedDotType Type => RedDotType.TITLE_REWARD;
    /// <summary>
    /// The unlock is asked first, so a locked feature does not light the badge by its rewards. It
    /// does not silence observe_types: CheckActive still goes through them when this returns false.
    /// </summary>
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.TITLE) && UserTitleNewManager.Instance.ShowConditionRewardReddot();
}

public sealed class RedDotFuncPreview : RedDotAuto
{
    public override RedDotType Type => RedDotType.Func_Preview;
    /// <summary>
    /// Takes over a flag that the manager holds, without an IsOpen check as for titles. A change of
    /// the flag shows at the next check, not at once.
    /// </summary>
    public override bool IsLogicActive() => FuncUnlockManager.Instance.FuncPreviewReddot;
}

// They only gather what others have to say.

public sealed class RedDotActivity : RedDotAuto { public override RedDotType Type => RedDotType.ACTIVITY; }
/// <summary>
/// A gathering badge learns of an observed one at its own next CheckActive. In a chain of such
/// badges the delays can add up: with the default check_delay, two steps may take about a second.
/// </summary>
public sealed class RedDotSystem : RedDotAuto { public override RedDotType Type => RedDotType.SYSTEM; }
public sealed class RedDotTitle : RedDotAuto { public override RedDotType Type => RedDotType.NEW_TITLE_CAN_GET; }
public sealed class RedDotWelfare : RedDotAuto { public override RedDotType Type => RedDotType.WELFARE; }
/// <summary>
/// Derives from RedDot and not from RedDotAuto, so it has no timer and no Advance. Its light
/// changes only when other code calls CheckActive or SetActive.
/// </summary>
public sealed class RedDotAdventureReward : RedDot { public override RedDotType Type => RedDotType.ADVENTURE_REWARD; }
/// <summary>
/// Has no timer either, unlike RedDotChest, which looks at its own condition again and again.
/// </summary>
public sealed class RedDotChestLevel : RedDot { public override RedDotType Type => RedDotType.CHEST_LEVEL; }

// Their features are still to come and bring the conditions along; a kind with a condition moves up.

/// <summary>One of the four festivals that can run at a time.</summary>
public sealed class RedDotFestivity : RedDotAuto
{
    /// <summary>
    /// Lets one class serve several types: the layout stores which festival the badge stands for,
    /// and one that sets nothing gets Festivity_1. Choose it before the badge is enabled, because
    /// WhenEnabled registers it and a later change of the field notifies nobody.
    /// </summary>
    [Stored] public RedDotType Festivity_DotType = RedDotType.Festivity_1;
    public override RedDotType Type => Festivity_DotType;
}

/// <summary>
/// From here on the classes inherit the condition that is false. If other code lights such a badge
/// through SetActive, its next CheckActive puts it out again unless an observed type is lit. To
/// give one a condition, override IsLogicActive; the timer, the image and the publishing come from
/// the bases.
/// </summary>
public sealed class RedDotAdventure : RedDotAuto { public override RedDotType Type => RedDotType.ADVENTURE; }
public sealed class RedDotArena : RedDotAuto { public override RedDotType Type => RedDotType.ARENA; }
public sealed class RedDotBag : RedDotAuto { public override RedDotType Type => RedDotType.BAG; }
public sealed class RedDotBattlePass : RedDotAuto { public override RedDotType Type => RedDotType.BattlePass; }
public sealed class RedDotCardPrivilege : RedDotAuto { public override RedDotType Type => RedDotType.CARD_PRIVILEGE; }
public sealed class RedDotChargeAddition : RedDotAuto { public override RedDotType Type => RedDotType.Charge_Addition; }
public sealed class RedDotDailyTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.DAILY_TASK; }
public sealed class RedDotFarmLevelUp : RedDotAuto { public override RedDotType Type => RedDotType.FARM_LEVEL_UP; }
public sealed class RedDotFarmMainToggle : RedDotAuto { public override RedDotType Type => RedDotType.FARM_TOGGLE; }
public sealed class RedDotFarmRecruit : RedDotAuto { public override RedDotType Type => RedDotType.FARM_RECRUIT; }
public sealed class RedDotFashion : RedDotAuto { public override RedDotType Type => RedDotType.FASHION; }
public sealed class RedDotFishMainToggle : RedDotAuto { public override RedDotType Type => RedDotType.FISH_TOGGLE; }
public sealed class RedDotFishTask : RedDotAuto { public override RedDotType Type => RedDotType.FishTask; }
public sealed class RedDotGem : RedDotAuto { public override RedDotType Type => RedDotType.Gem; }
public sealed class RedDotGoddess : RedDotAuto { public override RedDotType Type => RedDotType.Goddess; }
public sealed class RedDotGoddessChapter : RedDotAuto { public override RedDotType Type => RedDotType.Goddess_Chapter; }
public sealed class RedDotGuild : RedDotAuto { public override RedDotType Type => RedDotType.GUILD; }
public sealed class RedDotHeroboard : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard; }
public sealed class RedDotHeroboardDayReward : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard_Day_Reward; }
public sealed class RedDotHeroboardSectionReward : RedDotAuto { public override RedDotType Type => RedDotType.Heroboard_Section_Reward; }
public sealed class RedDotHomeLand : RedDotAuto { public override RedDotType Type => RedDotType.HomeLand; }
public sealed class RedDotIronsmithCard : RedDotAuto { public override RedDotType Type => RedDotType.IRONSMITH_CARD; }
public sealed class RedDotLevelFundBox : RedDotAuto { public override RedDotType Type => RedDotType.LevelFundBox; }
public sealed class RedDotLevelFundRole : RedDotAuto { public override RedDotType Type => RedDotType.LevelFundRole; }
public sealed class RedDotMail : RedDotAuto { public override RedDotType Type => RedDotType.MAIL; }
public sealed class RedDotMountBook : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_BOOK; }
public sealed class RedDotMountMainUI : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_MAIN_UI; }
public sealed class RedDotMountTrainAndAdvance : RedDotAuto { public override RedDotType Type => RedDotType.MOUNT_TRAIN_ADVANCE; }
public sealed class RedDotNewbieGift : RedDotAuto { public override RedDotType Type => RedDotType.NEW_BIE_GIFT; }
public sealed class RedDotNewbieGiftWelfare : RedDotAuto { public override RedDotType Type => RedDotType.NEW_BIE_GIFT_WELFARE; }
public sealed class RedDotNewServerAdventure : RedDotAuto { public override RedDotType Type => RedDotType.NS_ACT_ADVENTURE; }
public sealed class RedDotPartnerAdventure : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_ADVENTURE; }
/// <summary>
/// Spelt Reddot, unlike its neighbours, as is the next class; a search for RedDot that minds case
/// misses the class names.
/// </summary>
public sealed class ReddotPartnerBook : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_BOOK; }
/// <summary>
/// The type is PARTNER_UP_LEVEL though the class speaks of a fight; observers must list the type.
/// </summary>
public sealed class ReddotPartnerFight : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_UP_LEVEL; }
public sealed class RedDotPartnerMainUI : RedDotAuto { public override RedDotType Type => RedDotType.PARTNER_MAIN_UI; }
public sealed class RedDotPk : RedDotAuto { public override RedDotType Type => RedDotType.PK; }
public sealed class RedDotProvingGround : RedDotAuto { public override RedDotType Type => RedDotType.PROVING_GROUND; }
public sealed class RedDotRelic : RedDotAuto { public override RedDotType Type => RedDotType.Relic; }
public sealed class RedDotRelicWish : RedDotAuto { public override RedDotType Type => RedDotType.RELIC_WISH; }
public sealed class RedDotSevenDaysSignIn : RedDotAuto { public override RedDotType Type => RedDotType.SevenDaysSignIn; }
public sealed class RedDotSevenDayTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.SEVEN_DAY_TASK_MAIN_UI; }
public sealed class RedDotSocial : RedDotAuto { public override RedDotType Type => RedDotType.SOCIAL; }
/// <summary>
/// Here too the names differ: the type to observe is SPECIAL_DAILY_FREE_GIFT.
/// </summary>
public sealed class RedDotSpecialGift : RedDotAuto { public override RedDotType Type => RedDotType.SPECIAL_DAILY_FREE_GIFT; }
public sealed class RedDotWeeklyTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.Weekly_Task; }
public sealed class RedDotWings : RedDotAuto { public override RedDotType Type => RedDotType.WINGS_ADVANCE; }
