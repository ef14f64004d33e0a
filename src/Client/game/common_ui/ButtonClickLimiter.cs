using System.Collections;
using Corvel;
using Engine;

/// <summary>Lets a button rest after each tap, so that a double tap counts once.</summary>
public sealed class ButtonClickLimiter : Component
{
    /// <summary>Seconds.</summary>
    [Stored] public float Click_Cool_Down = 1;

    Button? _button;
    bool _can_click = true;
    Wait _wait_time = null!;

    protected override void WhenWoken()
    {
        _button = Get<Button>();
        _wait_time = Wait.Seconds(Click_Cool_Down);
        if (_button is not null) _button.Clicked += OnClick;
    }

    /// <summary>The rest ends also when the button is hidden meanwhile.</summary>
    void OnClick()
    {
        if (!_can_click) return;
        _button!.Interactable = false;
        CoroutineRunner.Instance?.StartRoutine(CoolDown());
    }

    IEnumerator CoolDown()
    {
        _can_click = false;
        yield return _wait_time;
        _can_click = true;
        if (_button.IsAlive()) _button.Interactable = true;
    }
}
