using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>A place of a figure, as its template names it.</summary>
public sealed class BindPointConfig
{
    public BindPointType bind_type { get; set; }
    /// <summary>The name of a node: all copies of a template share this record.</summary>
    public string bind_point { get; set; } = "";
}

/// <summary>What is seen of a unit. Its animator is stepped by hand, so it keeps the time of the fight.</summary>
public abstract class FightViewBase : Component
{
    [Stored] public List<BindPointConfig> bind_point_configs = [];
    /// <summary>How far before its target's body it stops to strike.</summary>
    [Stored] public float attack_radius = 2;
    /// <summary>Of the body, not of the picture, before the root's scale.</summary>
    [Stored] public Vector2 model_size;

    protected readonly Dictionary<BindPointType, Transform> _bind_points = [];
    protected FightUnit? _fight_unit;

    /// <summary>Seconds out of a blow's way and back, and how far: away from the foe and from the eye.</summary>
    const float ASIDE_TIME = 0.45f;
    static readonly Vector3 _aside = new(0, 2.6f, -1);

    float _aside_left;
    Animator? _animator;
    AnimatorEventProxy? _event_proxy;

    public virtual float Radius { get; set; }

    /// <summary>A hidden figure plays nothing and reports nothing: nobody may wait for it.</summary>
    public bool Can_Play => _animator?.Controller is not null && GameObject.ActiveInTree;

    float Model_Height => model_size.Y * Transform.WorldScale.Y;

    protected virtual void OnAwake() { }

    public virtual void Init(FightUnit unit)
    {
        _fight_unit = unit;
        Measure(); // heroes are scaled after they woke
        Subscribe(unit);
        _event_proxy?.Init(unit);
    }

    public virtual void Play(AnimationState state)
    {
        if (_animator is null || !AnimationConst.Animation_States.TryGetValue(state, out var trigger)) return;
        _animator.Trigger(trigger);
        _animator.Advance(0);
    }

    public virtual void UpdateView(float dt)
    {
        _animator?.Advance(dt);
        if (_aside_left <= 0) return;
        _aside_left = float.Max(0, _aside_left - dt);
        var way = _aside * MathF.Sin(MathF.PI * MathF.Sqrt(1 - _aside_left / ASIDE_TIME)) / Transform.WorldScale.Y; // quickly there, slowly back
        foreach (var part in Transform.Children)
            if (part.SideOn) part.LocalPosition = way; // body and shadow
    }

    /// <summary>The unit keeps its place: only what is seen of it moves.</summary>
    public void StepAside() => _aside_left = ASIDE_TIME;

    public virtual void Subscribe(IAnimatorEventListener listener) => _event_proxy?.Subscribe(listener);

    public virtual void UnSubscribe(IAnimatorEventListener listener) => _event_proxy?.UnSubscribe(listener);

    public virtual void Publish(AnimatorEventType type) => _event_proxy?.Publish(type);

    /// <summary>In the world. Head and centre follow from the body's height where the figure names none.</summary>
    public virtual Vector3 GetPosition(BindPointType type) => TryGetBindPoint(type, out var point) ? point!.Position : type switch
    {
        BindPointType.HEAD => Transform.Position + Vector3.UnitY * Model_Height,
        BindPointType.CENTER => Transform.Position + Vector3.UnitY * (Model_Height / 2),
        _ => Transform.Position,
    };

    public virtual bool TryGetBindPoint(BindPointType type, out Transform? point) => _bind_points.TryGetValue(type, out point);

    public Transform GetBindPoint(BindPointType type) => TryGetBindPoint(type, out var point) ? point! : Transform;

    public void SetFightLayer(string layer_name) => GameObject.SetLayerBelow(Layers.Number(layer_name));

    protected sealed override void WhenWoken()
    {
        foreach (var config in bind_point_configs)
            if (Transform.FindDeep(config.bind_point) is { } point) _bind_points.TryAdd(config.bind_type, point);
        Measure();
        OnAwake();
    }

    protected void TakeOver(Animator? animator)
    {
        _animator = animator;
        if (animator is null) return;
        animator.Enabled = false;
        _event_proxy = animator.GameObject.GetOrAdd<AnimatorEventProxy>();
    }

    void Measure() => Radius = model_size.X * Transform.WorldScale.X / 2;
}
