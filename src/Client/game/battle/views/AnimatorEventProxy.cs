/*
 * Passes what an animator reports on to subscribed listeners. FightViewBase puts it on the
 * animator's object, subscribes the unit and then hands it over through Init. State changes arrive
 * through the behaviours hooked up on waking, clip events by name through OnClipEvent, and apart
 * from PlayEffect they end in Publish.
 */
using Engine;

public interface IAnimatorEventListener
{
    void OnTriggerEvent(AnimatorEventType type);
}

/// <summary>Stands beside a figure's animator and tells listeners what its clips and states report.</summary>
public sealed class AnimatorEventProxy : Component, IClipEvents
{
    readonly ListenerSet<IAnimatorEventListener> _listeners = new();
    FightUnit? _fight_unit;

    public void Init(FightUnit unit) => _fight_unit = unit;

    public void Subscribe(IAnimatorEventListener listener) => _listeners.Add(listener);

    public void UnSubscribe(IAnimatorEventListener listener) => _listeners.Remove(listener);

    public void Publish(AnimatorEventType type)
    {
        foreach (var listener in _listeners.Snapshot) listener.OnTriggerEvent(type);
    }

    public void OnAttackHurt() => Publish(AnimatorEventType.ATTACK_HURT);

    public void OnDieHurt() => Publish(AnimatorEventType.DIE_HURT);

    /// <summary>
    /// Does nothing until Init has given a unit.
    /// </summary>
    public void PlayEffect(int effect_id) => _fight_unit?.PlayEffect(effect_id, _fight_unit);

    void IClipEvents.OnClipEvent(string name, string text, int number)
    {
        // Clips name these methods, so renaming one cuts off the clips that call it. Unknown names
        // are ignored.
        switch (name)
        {
            case nameof(OnAttackHurt): OnAttackHurt(); break;
            case nameof(OnDieHurt): OnDieHurt(); break;
            case nameof(PlayEffect): PlayEffect(number); break;
        }
    }

    protected override void WhenWoken()
    {
        if (Get<Animator>() is not { } animator) return;
        // One object serves both entering and stepping. Without an animator no state is reported,
        // but Publish still works.
        var die = new DieStateBehaviour(this);
        animator.Left += new AttackStateBehaviour(this).OnStateExit;
        animator.Left += new HurtStateBehaviour(this).OnStateExit;
        animator.Entered += die.OnStateEnter;
        animator.Stepped += die.OnStateUpdate;
    }
}
