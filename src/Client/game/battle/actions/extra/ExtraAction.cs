using System.Globalization;
using ProtobufLibrary;

public enum ExtraActionState { NONE = 0, PLAYING = 1, COMPLETE = 2 }

/// <summary>
/// One result of a skill on one unit. Its numbers come as a short text; one that is too short leaves them at 0. Where a unit is
/// missing it completes without effect.
/// </summary>
public abstract class ExtraAction : IAction
{
    protected ExtraActionState _action_state;

    public int Unit_Id { get; private set; }

    protected FightUnit? Unit => FightManager.FindUnit(Unit_Id);

    public void Unpack(MsgFightActionExtra message)
    {
        (_action_state, Unit_Id) = (ExtraActionState.NONE, message.unit_id);
        UnpackParam(message.extra_param);
    }

    protected abstract void UnpackParam(string text);

    public virtual void DoAction(ISkillAction skill) => _action_state = ExtraActionState.COMPLETE;

    public virtual bool IsComplete() => _action_state == ExtraActionState.COMPLETE;

    public virtual void OnExit() { }

    /// <summary>What it makes its unit play: skills that would clash wait for each other.</summary>
    public virtual AnimationType GetAnimationType() => AnimationType.NONE;

    protected static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
