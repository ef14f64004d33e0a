/*
 * Sends a click, or its toggle being switched on, to the group's scrollTo. The group answers
 * through Tell, which passes the outcome to the listeners.
 */
using Engine;

namespace Corvel;

/// <summary>Beside an item of a looping strip: hears of every choice.</summary>
public interface ILoopToggleListener
{
    void OnSelect();
    void OnDeselect();
}

/// <summary>One item of an <see cref="ExternLoopToggleGroup"/>.</summary>
public sealed class ExternLoopToggleGroupItem : Component, IPointerHandler
{
    [Stored] public ExternLoopToggleGroup? group;
    [Stored] public Toggle? toggle;
    [Stored] public bool locked;
    [Stored] public int idx;

    public PointerKinds Handles => PointerKinds.Click;

    public void OnPointer(PointerEvent e) => Choose();

    internal void Tell(bool selected) => GameObject.Send<ILoopToggleListener>(selected ? x => x.OnSelect() : x => x.OnDeselect());

    protected override void WhenStarted() => toggle?.Changed = on =>
    {
        if (on) Choose();
    };

    void Choose()
    {
        // The group marks itself as moving before it switches the chosen toggle on, so the change
        // this raises ends here instead of starting a second scroll.
        if (group is { moving: false }) group.scrollTo(GameObject);
    }
}
