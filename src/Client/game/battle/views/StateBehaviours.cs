using Engine;

/// <summary>For the states tagged "attack", which skills are too.</summary>
sealed class AttackStateBehaviour(AnimatorEventProxy proxy)
{
    public void OnStateExit(AnimatorState state)
    {
        if (state.Tag == "attack") proxy.Publish(AnimatorEventType.ATTACK_END);
    }
}

sealed class HurtStateBehaviour(AnimatorEventProxy proxy)
{
    public void OnStateExit(AnimatorState state)
    {
        if (state.Tag == "hurt") proxy.Publish(AnimatorEventType.HURT_END);
    }
}

sealed class DieStateBehaviour(AnimatorEventProxy proxy)
{
    const string TAG = "die";

    public void OnStateEnter(AnimatorState state)
    {
        if (state.Tag == TAG) proxy.Publish(AnimatorEventType.BEGIN_DIE);
    }

    /// <summary>At every step after the clip's end, until the unit hides its figure.</summary>
    public void OnStateUpdate(AnimatorState state)
    {
        if (state.Progress >= 1 && state.Tag == TAG) proxy.Publish(AnimatorEventType.DIE_END);
    }
}
