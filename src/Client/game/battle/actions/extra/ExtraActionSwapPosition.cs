/// <summary>The unit steps in front of another, and goes home when the next action completes.</summary>
public sealed class ExtraActionSwapPosition : ExtraAction, IUpdateAction
{
    const float OFFSET_Z = -2.5f;

    int _swap_unit;
    MoveToUnitAction? _move_action;

    protected override void UnpackParam(string text) => _swap_unit = Number(text);

    public override void DoAction(ISkillAction skill) => _move_action = new(Unit_Id, _swap_unit, OFFSET_Z);

    public void OnUpdate(float delta_time) => _move_action?.OnUpdate(delta_time);

    public override bool IsComplete() => _move_action?.IsComplete() == true;

    public override void OnExit() => FightManager.Instance.FightField?.RegisterMoveBack(Unit_Id);
}
