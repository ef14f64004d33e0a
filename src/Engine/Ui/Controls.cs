using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Something to touch that shows how it is touched.</summary>
public abstract class Control : Component, IPointerHandler
{
    public bool Interactable { get; set; } = true;
    /// <summary>The graphic that takes the colours; the one on the same object where none is set.</summary>
    public Graphic? Face { get; set; }
    public ControlColors Colors { get; set; } = ControlColors.Calm;
    public virtual PointerKinds Handles => PointerKinds.Press | PointerKinds.Click;

    public virtual void OnPointer(PointerEvent e) { }
}

public record struct ControlColors(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled, float Strength, float FadeSeconds)
{
    /// <summary>Changes nothing but the press, which darkens a little.</summary>
    public static readonly ControlColors Calm = new(Color.White, Color.White, new Color(0.94f, 0.94f, 0.94f), Color.White, Color.White, 1, 0.1f);
}

public class Button : Control
{
    public Action? Clicked { get; set; }
}

public class Toggle : Control
{
    public bool On { get; set; }
    public Action<bool>? Changed { get; set; }
    public ToggleGroup? Group { get; set; }
    /// <summary>Shown while on.</summary>
    public Graphic? Mark { get; set; }

    public void SetQuietly(bool on) => throw new NotImplementedException();
}

public sealed class ToggleGroup : Component
{
    public bool AllowNone { get; set; }
    public Toggle? Chosen => throw new NotImplementedException();

    /// <summary>Makes one active without any call.</summary>
    public void Choose(Toggle toggle) => throw new NotImplementedException();
}

public class Slider : Control
{
    public float Value { get; set; }
    public Action<float>? Changed { get; set; }
}

public class ScrollBar : Slider
{
    public float HandleSize { get; set; } = 0.2f;
}

public class TextInput : Control
{
    public string Text { get; set; } = "";
    public int Limit { get; set; }
    public bool MultiLine { get; set; }
    public bool DigitsOnly { get; set; }
    public TextGraphic? Output { get; set; }
    public TextGraphic? Placeholder { get; set; }
    /// <summary>Sees each typed character and gives it, another, or '\0' to refuse it.</summary>
    public Func<string, char, char>? Filter { get; set; }
    public Action<string>? Changed { get; set; }
    public Action<string>? Ended { get; set; }

    public void SetQuietly(string text) => throw new NotImplementedException();
}

public class DropDown : Control
{
    public List<string> Options { get; } = [];
    public int Index { get; set; }
    public string Caption { get; set; } = "";
    public Action<int>? Changed { get; set; }

    public void SetQuietly(int index) => throw new NotImplementedException();
}
