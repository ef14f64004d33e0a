using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The present cast, and the fish on its hook.</summary>
public sealed class FishHook : IFishModel
{
    public int Pool_ID { get; private set; }
    public int Bait_ID { get; private set; }
    public int Fish_Time { get; private set; }
    public int Fish_ID { get; private set; }
    /// <summary>In grams.</summary>
    public float Weight { get; private set; }
    /// <summary>Where the weight lies in the range of its kind, from 0 to 1.</summary>
    public float Percent { get; private set; }
    public FishHookState State { get; private set; }
    public bool Task_Commit { get; private set; }
    public int Price { get; private set; }

    // only the answer to a stop tells these
    public bool Is_New { get; private set; }
    public bool Is_New_Weight_Record { get; private set; }
    public FishResultState Fish_Result_State { get; private set; } = FishResultState.NOT_HOOK;

    public bool CanStartFish() => State == FishHookState.NONE;

    public bool IsFishingOver() => State == FishHookState.FISH_FINISH;

    public bool IsNotHook() => Fish_Result_State == FishResultState.NOT_HOOK;

    public bool IsShakeOff() => Fish_Result_State == FishResultState.SHAKE_OFF;

    public bool IsGain() => Fish_Result_State == FishResultState.SUCC;

    public void Unpack(IMessage? msg)
    {
        if (msg is not MsgUserFishHook hook) return;
        if (!IsFishingOver()) (Is_New, Is_New_Weight_Record) = (false, false); // a fish whose answer was lost must not wear the stamps of the last one
        (Pool_ID, Bait_ID, Fish_Time, State) = (hook.pool_id, hook.bait_id, hook.fish_time, hook.state);
        (Fish_ID, Weight, Percent, Price, Task_Commit) = (hook.fish_id, hook.weight, hook.percent, hook.price, hook.task_commit);
    }

    public void UnpackFishOverResult(MsgUserFishOverResult msg) => Unpack(msg.is_new_fish, msg.is_new_weight_record, msg.result_state, msg.fish_hook);

    public void UnpackFishOverResult(MsgUserAutoFishResult msg) => Unpack(msg.is_new_fish, msg.is_new_weight_record, msg.result_state, msg.fish_hook);

    public void Reset() => Unpack(new MsgUserFishHook());

    void Unpack(bool is_new, bool is_record, FishResultState result, MsgUserFishHook? hook)
    {
        Unpack(hook);
        (Is_New, Is_New_Weight_Record, Fish_Result_State) = (is_new, is_record, result);
    }
}
