/*
 * Walks newly arrived units to their places and holds the replay until the last has arrived and a
 * pause has passed. Each unit with a view gets an EntranceData, which OnUpdate steps and removes
 * on arrival; assist units are only told to set up their display view. OnExit then hands control
 * back to the field.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>Those who join the field walk to their places and stand for a moment. They keep the heading of their walk.</summary>
public sealed class EntranceAction : IUpdateAction
{
    public const float DELAY_TIME = 0.6f;

    readonly List<EntranceData> _data_list = [];
    float _delay_time = DELAY_TIME;

    public EntranceAction(IEnumerable<FightUnit> units, IEnumerable<FightAssistUnit> assist_units)
    {
        foreach (var unit in units)
            if (unit.Fight_View is { } view) _data_list.Add(new(unit, view));
        foreach (var unit in assist_units) unit.SetDisplayView();
    }

    public void OnUpdate(float delta_time)
    {
        // Runs backwards because RemoveAt shifts the entries behind the removed one.
        for (var i = _data_list.Count - 1; i >= 0; i--)
            if (_data_list[i].Step(delta_time)) _data_list.RemoveAt(i);
        // The pause begins in the update in which the last unit arrives. With nobody to walk it
        // begins at once: steps of 0.25 take 0.6 to 0.35, 0.1 and below zero, so the third
        // completes it.
        if (_data_list.Count == 0 && _delay_time > 0) _delay_time -= delta_time;
    }

    public bool IsComplete() => _data_list.Count == 0 && _delay_time <= 0;

    public void OnExit() => FightManager.Instance.FightField?.OnEntranceExit();

    sealed class EntranceData
    {
        const float MOVE_TIME = 0.6f;

        /// <summary>Where a boss sets down his foot.</summary>
        const int DUST = 14;
        const string THUD = "monster_whump.opus";

        readonly FightUnit _unit;
        readonly FightViewBase _view;
        readonly Walk _walk;

        public EntranceData(FightUnit unit, FightViewBase view)
        {
            var end_point = unit.GetFightPosition();
            (_unit, _view, _walk) = (unit, view, new(view.Transform, end_point, MOVE_TIME));
            // The heading is taken from where the figure stands now, so it must be at its starting
            // point before this object is made.
            view.Transform.Rotation = Turn.Between(Vector3.UnitZ, (end_point - view.Transform.Position) with { Y = 0 }); // upright
            view.Play(AnimationState.WALK);
        }

        /// <summary>True when it has arrived.</summary>
        public bool Step(float delta_time)
        {
            if (!_walk.Step(delta_time)) return false;
            _view.Play(AnimationState.IDLE);
            if (_unit.Is_Boss) ShakeGround();
            return true;
        }

        /// <summary>
        /// A field of another type than FightFieldManger gets the dust and the sound, but no
        /// shaking.
        /// </summary>
        void ShakeGround()
        {
            _unit.PlayEffect(DUST, _unit);
            SoundManager.Instance.PlaySound(THUD, false, 1, 0);
            (FightManager.Instance.FightField as FightFieldManger)?.Shake();
        }
    }
}
