using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>On or off; in a group at most one is on.</summary>
public class Toggle : Control
{
    bool on;

    /// <summary>Setting another value calls <see cref="Changed"/> as a tap does.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            if (!value && Group.IsAlive() && !Group.AllowNone && Group.Chosen == this)
            {
                Changed?.Invoke(true);
                return;
            }
            Turn(value);
            if (value) Group.OrNull()?.SwitchOthersOff(this, quietly: false);
            // A listener of the others may have decided otherwise.
            if (on == value) Changed?.Invoke(value);
        }
    }

    public Action<bool>? Changed { get; set; }

    public ToggleGroup? Group
    {
        get;
        set
        {
            if (field == value) return;
            field?.Members.Remove(this);
            field = value;
            value?.Members.Add(this);
        }
    }

    /// <summary>Shown while on.</summary>
    public Graphic? Mark
    {
        get;
        set
        {
            field = value;
            ShowMark();
        }
    }

    public void SetQuietly(bool on)
    {
        if (this.on == on) return;
        Turn(on);
        if (on) Group.OrNull()?.SwitchOthersOff(this, quietly: true);
    }

    internal void Turn(bool to)
    {
        on = to;
        ShowMark();
    }

    private protected override void Tapped(PointerEvent e) => On = !On;

    void ShowMark()
    {
        if (Mark.IsAlive()) Mark.Enabled = on;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (Toggle)source;
        on = other.on;
        (Group, Mark) = (copies.Of(other.Group), copies.Of(other.Mark));
    }
}

/// <summary>Sees to it that only one of its toggles is on. Never picks one by itself.</summary>
public sealed class ToggleGroup : Component
{
    internal readonly List<Toggle> Members = [];

    /// <summary>All may be off.</summary>
    public bool AllowNone { get; set; }

    public Toggle? Chosen
    {
        get
        {
            Members.RemoveAll(static x => !x.IsAlive());
            foreach (var member in Members)
                if (member.On) return member;
            return null;
        }
    }

    /// <summary>Makes one active without any call.</summary>
    public void Choose(Toggle toggle)
    {
        toggle.Turn(true);
        SwitchOthersOff(toggle, quietly: true);
    }

    internal void SwitchOthersOff(Toggle one, bool quietly)
    {
        // By index from the end: listeners may take members out.
        for (var i = Members.Count - 1; i >= 0; i--)
        {
            if (i >= Members.Count || Members[i] is not { On: true } other || other == one || !other.IsAlive()) continue;
            other.Turn(false);
            if (!quietly) other.Changed?.Invoke(false);
        }
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        AllowNone = ((ToggleGroup)source).AllowNone;
    }
}
