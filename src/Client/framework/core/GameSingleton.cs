/*
 * Puts the state of a signed-in player back to its beginning without replacing the objects that
 * hold it. ClearGameSingleton turns the fixed list of names into types through ClosedList, and
 * Clear fetches each type's Instance by reflection and calls IGameSingleton.Clear on it. The order
 * of the list is therefore the order of clearing. A class takes part only if its full name is
 * listed and it implements the interface.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using Corvel;
using Engine;

namespace Vantrel;

/// <summary>Marks singletons whose state belongs to the signed-in player.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GameSingletonAttribute : Attribute;

public interface IGameSingleton
{
    /// <summary>Back to the state before anybody signed in.</summary>
    void Clear();
}

/// <summary>
/// Deriving from this does not bring in IGameSingleton; a class that has state to forget implements
/// that itself.
/// </summary>
[GameSingleton]
public abstract class GameSingleton<T> : Singleton<T> where T : GameSingleton<T>, new();

/// <summary>Clears every game singleton in place when the game restarts; the same objects serve the next player.</summary>
public sealed class GameSingletonService : Singleton<GameSingletonService>
{
    /// <summary>In clearing order.</summary>
    public static readonly string[] Names =
    [
        "ObjectDelayDestroyManager", "UserEnterSceneDataManager", "UserOnlineTimeManager", "AdventureManager", "SkyTowerManager", "ArenaManager",
        "AvatarResObjManager", "BagManager", "BattlePassManager", "BountyManager", "BuyManager", "CardCommonManager", "CardIronsmithWeeklyManager",
        "CardPrivilegeManager", "ChargeAdditionManager", "ChargeNumManager", "UserChestManager", "CommonDropDownConfigManager",
        "CommonSummonActivityRelicWishManager", "CustomGiftManager", "DailyTaskManager", "DamageNumberManager", "DayAdventureManager",
        "EquipmentFontManager", "UserEquipmentManager", "FarmManager", "FarmNeighborManager", "UserFarmResourceManager", "FashionAttireManager",
        "FashionSceneManager", "ActivityChallengeManager", "FestivityCoinManager", "HoardManager", "FestivityGiftManager",
        "NewActivityChallengeManager", "FestivitySuperWorthShopManager", "FestivityManager", "FightEffectManager", "FightManager", "BulletManager",
        "FishOprManager", "FishSwimManager", "TankPathManager", "FishManager", "FishMatchManager", "FiveStarManager", "FuncUnlockManager",
        "UserGemManager", "NewbieGiftManager", "GiftOnlineManager", "GoddessChapterManager", "GoddessManager", "GuideManager", "GuildManager",
        "HeroboardManager", "LevelFundManager", "UserMailManager", "MainTaskManager", "UserMountManager", "NewServerActManager",
        "OnceSpecialGiftManager", "ParticleEffectMaskManager", "PartnerManager", "PartnerSelectManager", "PartnerShowManager",
        "PartnerSummonManager", "PartnerAdventureManager", "RankManager", "RelicManager", "HideAvatarUIManager", "SevenDaysGiftManager",
        "SevenDayTaskManager", "ShopManager", "SocialManager", "SpaceRiftManager", "UserSpecialGiftManager", "UserTitleNewManager",
        "UserTreasureExplorationManager", "CheckUserManager", "FightPowerNumberManager", "User", "UserBaseFarmInfoManager", "WeeklyTaskManager",
        "UserWingsManager", "ScrollCellDisplayManager", "Corvel.ScreenGate",
    ];

    /// <summary>Creates what does not exist yet. A fault in one class is logged and the others are cleared all the same.</summary>
    public void ClearGameSingleton() => Clear(ClosedList.Classes(Names));

    /// <summary>
    /// The types arrive lazily: each name is looked up just before its turn, outside the try. A
    /// name without a class throws there and ends the loop, so a renamed or moved class needs its
    /// entry in Names changed too, with its namespace, as in "Corvel.ScreenGate".
    /// </summary>
    internal static void Clear(IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            try
            {
                // FlattenHierarchy is needed to find a static Instance that is inherited from a
                // base class. A type without such a property, or whose instance lacks the
                // interface, is passed over silently.
                var instance = type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.GetValue(null);
                (instance as IGameSingleton)?.Clear();
            }
            catch (Exception e)
            {
                // Reflection wraps what the Instance getter throws, so the inner exception is the
                // one worth logging; Clear is called directly and its exceptions arrive bare.
                var cause = e is TargetInvocationException { InnerException: { } inner } ? inner : e;
                Log.Write(LogKind.Error, $"{type.Name} could not be cleared");
                Log.Write(cause);
            }
        }
    }
}
