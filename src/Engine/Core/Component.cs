using System;
using System.Collections;

namespace Engine;

/// <summary>Lower numbers wake first when a tree is cloned; 0 where nothing is said.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WakeOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A member of a game component that templates store and clones copy.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;

/// <summary>Behaviour on an object. Wakes once, at once, active or not.</summary>
public abstract class Component : EngineObject
{
    /// <summary>Places in the frame lists; -1 while not in them.</summary>
    internal int EachSlot = -1, LateSlot = -1;
    internal int RoutineCount;
    internal bool Awake, Started;
    bool enabled = true, heardOn, heardActive, dying, heardEnd;

    protected Component() => Kind = ComponentKind.Of(GetType());

    public GameObject GameObject { get; internal set; } = null!;
    public Transform Transform { get; internal set; } = null!;
    public RectTransform RectTransform => Transform as RectTransform ?? throw new InvalidOperationException($"{GameObject.Path} is no interface element");

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (this is Drawable && !Gone && GameObject is not null) Drawing.OrderChanged(Transform);
            Settle();
        }
    }

    public bool IsOn => enabled && !dying && GameObject is { ActiveInTree: true };

    internal ComponentKind Kind { get; }

    public T? Get<T>() where T : class => GameObject.Get<T>();

    /// <summary>Destroys this component alone.</summary>
    public void Destroy()
    {
        if (TakeOut()) Life.FinishLater(this);
    }

    public void DestroyNow()
    {
        TakeOut();
        if (Gone) HearEnd();
    }

    /// <summary>Runs the steps up to their first wait. They end with the component, or when its object is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines() => Routines.End(this);

    protected virtual void WhenWoken() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenStarted() { }
    protected virtual void EachFrame() { }
    protected virtual void LateFrame() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }

    /// <summary>
    /// For engine components: comes right before <see cref="WhenEnabled"/> and <see cref="WhenDisabled"/>, which game
    /// classes may override without calling the base.
    /// </summary>
    internal virtual void Switched(bool on) { }

    /// <summary>
    /// For engine components that follow their object's being active in tree, themselves switched on or not. Comes before
    /// <see cref="Switched"/>.
    /// </summary>
    internal virtual void ActivityChanged(bool active) { }

    /// <summary>
    /// Takes over the stored values of another component of the same type. Engine components override it and copy every
    /// settable value; for game components the [Stored] members are copied.
    /// </summary>
    internal virtual void CopyFrom(Component source, Copies copies)
    {
        enabled = source.enabled;
        foreach (var member in Kind.Stored) copies.Copy(member, source, this);
    }

    bool TakeOut()
    {
        if (this is Transform) throw new InvalidOperationException($"{GameObject.Path}: a transform goes only with its object");
        if (Gone || dying) return false;
        dying = true;
        Settle();
        Routines.End(this);
        if (Gone) return false; // a hook destroyed the whole object
        GameObject.Remove(this);
        return Gone = true;
    }

    internal void Wake()
    {
        if (Awake || Gone) return;
        Awake = true;
        if ((Kind.Hooks & Hooks.Woken) == 0) return;
        try { WhenWoken(); }
        catch (Exception e) { Log.Write(e, this); }
    }

    /// <summary>Brings the component's last on or off hook in line with its state.</summary>
    internal void Settle()
    {
        if (Kind.Hooks == Hooks.None || !Awake || GameObject.Waking is not null) return;
        if ((Kind.Hooks & Hooks.Activity) != 0) SettleActivity();
        var on = IsOn;
        if (on == heardOn) return;
        heardOn = on;
        if (on) Life.Enter(this);
        else Life.Leave(this);
        try
        {
            Switched(on);
            if (on != heardOn) return;
            if (on) WhenEnabled();
            else WhenDisabled();
        }
        catch (Exception e) { Log.Write(e, this); }
    }

    void SettleActivity()
    {
        var active = GameObject.ActiveInTree && !dying;
        if (active == heardActive) return;
        heardActive = active;
        try { ActivityChanged(active); }
        catch (Exception e) { Log.Write(e, this); }
    }

    internal void Start()
    {
        if (Started || !IsOn) return;
        Started = true;
        if ((Kind.Hooks & Hooks.Started) == 0) return;
        try { WhenStarted(); }
        catch (Exception e) { Log.Write(e, this); }
    }

    internal void StepEach()
    {
        try { EachFrame(); }
        catch (Exception e) { Log.Write(e, this); }
    }

    internal void StepLate()
    {
        try { LateFrame(); }
        catch (Exception e) { Log.Write(e, this); }
    }

    internal void HearEnd()
    {
        if (heardEnd || !Awake) return;
        heardEnd = true;
        if ((Kind.Hooks & Hooks.Destroyed) == 0) return;
        try { WhenDestroyed(); }
        catch (Exception e) { Log.Write(e, this); }
    }
}
