/*
 * Lets code that names the fight types run without a fight being shown: Instance is null, a round
 * count is 0, each module type yields "adventure", and the pet's Play and UpdateView do nothing.
 * Callers have to cope with a null dialog.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// AWAITS(battle): the replay; this file goes when it comes

public sealed class FightParam
{
    public string Title { get; set; } = "";
    public MsgFightReport? Report { get; set; }
    public List<ThingBase>? Reward { get; set; }
}

public static class FightUIDialog
{
    public static UIDialog? Instance => null;
}

public static class FightUtils
{
    public static string FightModuleTypeToString(ModuleType module) => "adventure";

    public static int GetRoundCount(this MsgFightReport report, int wave) => 0;
}

public sealed class FightViewPet : Component
{
    [Stored] public System.Numerics.Vector3 model_size;
    [Stored] public float attack_radius;

    public void Play(AnimationState state) { }

    public void UpdateView(float delta_time) { }
}
