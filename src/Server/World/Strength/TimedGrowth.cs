using System;
using System.Text.Json.Serialization;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Hands out the growth of this kind, so that others can help it along.</summary>
public sealed class HelpedAttribute(GuildAccelerateType kind) : HookAttribute<Func<Player, TimedGrowth>>
{
    internal override object Key => kind;
}

/// <summary>Runs when any timed growth of a character has ended, or when he himself has hurried it.</summary>
public sealed class AtGrowthChangeAttribute : HookAttribute<Action<Player, TimedGrowth>>;

/// <summary>Something that is done at a time and can be hurried. A feature derives its state from it and settles it before every look.</summary>
public abstract class TimedGrowth
{
    /// <summary>The client's clock may run ahead by so many seconds.</summary>
    const int CLOCK_DIFFERENCE = 2;

    /// <summary>0 while nothing grows.</summary>
    public int Finish_Time { get; set; }
    public int Last_Advert { get; set; }

    [JsonIgnore] public bool IsRunning => Finish_Time != 0;

    /// <summary>The feature's wake, which settles it. Null: it ends only when its owner asks, and the answer tells him.</summary>
    protected abstract string? Wake { get; }

    public static TimedGrowth? Of(Player owner, GuildAccelerateType kind) => Hooks.Find<HelpedAttribute>(kind)?.Call(owner);

    public void Start(Player owner, int seconds) => FinishAt(owner, Clock.Now + seconds);

    /// <summary>Ends it if its time has come.</summary>
    public void Settle(Player owner)
    {
        if (!IsRunning || Finish_Time > Clock.Now + (Wake == null ? CLOCK_DIFFERENCE : 0)) return;
        FinishAt(owner, Clock.Now);
        if (Wake != null) Tell(owner);
    }

    /// <summary>Takes no more speed-ups than he has and the rest of the time needs, and none when it is over.</summary>
    public void HurryByItems(Player owner, int count)
    {
        if (!IsRunning) return;
        var needed = (Finish_Time - Clock.Now + GameConst.ACCELERATE_ITEM_REDUCE_TIME - 1) / GameConst.ACCELERATE_ITEM_REDUCE_TIME;
        count = (int)long.Min(owner.Money(MoneyType.Accelerated), int.Min(count, needed));
        owner.Spend(MoneyType.Accelerated, count);
        Hurry(owner, count * GameConst.ACCELERATE_ITEM_REDUCE_TIME);
    }

    /// <summary>By an advert, which has a cooldown, or by diamonds in its place.</summary>
    public void HurryByAdvert(Player owner, bool pays)
    {
        if (!IsRunning) return;
        if (pays) owner.Spend(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);
        else if (Last_Advert + GameConst.ADVERTISE_ACCELERATE_COOL_DOWN > Clock.Now + CLOCK_DIFFERENCE)
            throw new ResultCodeException(ResultCode.AdvertisementInCooldown);
        Last_Advert = Clock.Now;
        Hurry(owner, GameConst.ADVERTISE_ACCELERATE_TIME);
    }

    /// <summary>Somebody else shortens it, so its owner is told. False when there was no time left to take off.</summary>
    public bool Help(Player owner, int seconds)
    {
        if (Finish_Time <= Clock.Now) return false;
        if (Wake == null) Finish_Time = int.Max(Clock.Now, Finish_Time - seconds);
        else FinishAt(owner, Finish_Time - seconds);
        Tell(owner);
        return true;
    }

    /// <summary>What the owner gains.</summary>
    protected abstract void Finish(Player owner);

    /// <summary>Pushes the feature's state, after a change that its owner has not asked for.</summary>
    protected abstract void Tell(Player owner);

    void Hurry(Player owner, int seconds)
    {
        FinishAt(owner, Finish_Time - seconds);
        if (IsRunning) TellOthers(owner);
    }

    void FinishAt(Player owner, int time)
    {
        Finish_Time = time > Clock.Now ? time : 0;
        if (Wake != null) owner.WakeAt(Wake, Finish_Time);
        if (IsRunning) return;
        Finish(owner);
        TellOthers(owner);
    }

    void TellOthers(Player owner)
    {
        foreach (var hook in Hooks.Of<AtGrowthChangeAttribute>()) hook.Call(owner, this);
    }
}
