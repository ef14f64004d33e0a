/*
 * Splits a pushed batch into records, hands each to the handler registered for its class, and then
 * commits the handlers, so that a feature hears once of a whole batch. The handlers live in a
 * static table, built at the first push from the names in Handlers and reused by later ones.
 * NotifyService finds this class by its process number and calls Handle from its frame update.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using Corvel;
using Engine;
using ServerCommon;

namespace Vantrel;

/// <summary>Changes of what the player owns: a batch of records, each for the feature that keeps it.</summary>
[ProcHandler(ProcDefination.UserDataSync)]
public sealed class UserDataSyncProcHandler : IProcHandler
{
    /// <summary>In the order in which they tell their features.</summary>
    public static readonly string[] Handlers =
    [
        "UseCardCommonSyncHandler", "UseCardPrivilegeDataSyncHandler", "UseGemDataSyncHandler", "UseGemStoneDataSyncHandler", "UserBagDataSyncHandler",
        "UserExpDataSyncHandler", "UserFarmLandSyncHandler", "UserFarmResourceDataSyncHandler", "UserFishInfoSyncHandler",
        "UserFishRecordSyncHandler", "UserGoodsDataSyncHandler", "UserIronSmithSyncHandler",
        "UserLevelFundSyncHandler", "UserMoneyDataSyncHandler", "UserMountDataSyncHandler", "UserVipExpDataSyncHandler",
    ];

    static OrderedDictionary<Type, IUserDataSyncHandlerPlus>? _dic;

    /// <summary>
    /// The callback drops the table, so the next push after it starts with new handlers that hold
    /// no records.
    /// </summary>
    static UserDataSyncProcHandler() => FreshStart.Join(() => _dic = null);

    public void Handle(NetData packet)
    {
        var handlers = _dic ??= MakeHandlers();
        // The lookup takes the exact runtime type: a null record, or one whose class has no entry,
        // is passed over.
        foreach (var record in NetUtils.ReadMessages(packet))
            if (record is not null && handlers.TryGetValue(record.GetType(), out var handler)) handler.Handle(record);
        // Only now are all records handed out. Handlers that got none are committed too;
        // UserDataSyncHandlerBase returns at once on an empty list.
        foreach (var handler in handlers.Values) Commit(handler);
    }

    /// <summary>A fault in one feature keeps nothing from the others.</summary>
    static void Commit(IUserDataSyncHandlerPlus handler)
    {
        try
        {
            handler.Commit();
        }
        catch (Exception e)
        {
            Log.Write(LogKind.Error, $"{handler.GetType().Name} failed: {e}");
        }
    }

    static OrderedDictionary<Type, IUserDataSyncHandlerPlus> MakeHandlers()
    {
        var handlers = new OrderedDictionary<Type, IUserDataSyncHandlerPlus>();
        // Add throws if two handlers name the same record class; _dic then stays null and the next
        // push builds again.
        foreach (var type in ClosedList.Classes(Handlers))
            handlers.Add(type.GetCustomAttribute<UserDataSyncHandlerAttribute>()!.type, (IUserDataSyncHandlerPlus)Activator.CreateInstance(type)!);
        return handlers;
    }
}
