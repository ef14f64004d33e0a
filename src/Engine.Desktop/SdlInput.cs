/*
 * Turns SDL's events into the InputFrame that is handed to Read. Read first empties SDL's own
 * queue: text is taken at once, all else goes into a second queue. Take then works through that
 * one, writing to the frame, to the window's state or to the fields that hold pointer, button and
 * fingers between calls. Events behind a click can stay queued, so they arrive only with the next
 * call of Read.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Mouse, fingers, keys and typed text of the window.</summary>
sealed unsafe class SdlInput(SdlWindow window) : IInputSource
{
    /// <summary>
    /// Letters are absent, as they arrive as typed text. TakeKey drops a key that it finds neither
    /// here nor in Commands.
    /// </summary>
    static readonly Dictionary<SDL_Keycode, Key> Keys = new()
    {
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_F1] = Key.F1,
        [SDL_Keycode.SDLK_F2] = Key.F2,
        [SDL_Keycode.SDLK_F3] = Key.F3,
        [SDL_Keycode.SDLK_F4] = Key.F4,
        [SDL_Keycode.SDLK_F5] = Key.F5,
        [SDL_Keycode.SDLK_F6] = Key.F6,
        [SDL_Keycode.SDLK_F7] = Key.F7,
        [SDL_Keycode.SDLK_F8] = Key.F8,
        [SDL_Keycode.SDLK_F9] = Key.F9,
        [SDL_Keycode.SDLK_F10] = Key.F10,
        [SDL_Keycode.SDLK_F11] = Key.F11,
        [SDL_Keycode.SDLK_F12] = Key.F12,
    };

    static readonly Dictionary<SDL_Keycode, Key> Commands = new()
    {
        [SDL_Keycode.SDLK_A] = Key.SelectAll,
        [SDL_Keycode.SDLK_C] = Key.Copy,
        [SDL_Keycode.SDLK_X] = Key.Cut,
        [SDL_Keycode.SDLK_V] = Key.Paste,
    };

    /// <summary>
    /// Outlives a call of Read: what is left in it goes into the next frame, ahead of newer events.
    /// </summary>
    readonly Queue<SDL_Event> waiting = [];
    /// <summary>
    /// A finger's position in this list is its number in the frame. A default ID marks a free
    /// place.
    /// </summary>
    readonly List<SDL_FingerID> fingers = [];
    Vector2 pointer;
    bool left;
    /// <summary>
    /// Kept between frames, since SDL reports a composition only when it changes. An empty text
    /// ends it.
    /// </summary>
    string composing = "";

    /// <summary>When anything last came from the player or his desktop, on SDL's clock.</summary>
    internal ulong LastHeard { get; private set; } = SDL_GetTicksNS();

    /// <summary>
    /// Typed, Wheel, Focus, Fingers and Keys tell of events and are cleared first. Pointer, Left
    /// and Composing are lasting states, copied from the fields at the end.
    /// </summary>
    public void Read(InputFrame into)
    {
        SDL_Event e;
        into.Typed = "";
        into.Wheel = 0;
        into.Focus = null;
        into.Fingers.Clear();
        into.Keys.Clear();
        while (SDL_PollEvent(&e))
        {
            LastHeard = SDL_GetTicksNS();
            // The text of these events lives only until the next poll.
            if (e.Type == SDL_EventType.SDL_EVENT_TEXT_INPUT) into.Typed += e.text.GetText();
            else if (e.Type == SDL_EventType.SDL_EVENT_TEXT_EDITING) composing = e.edit.GetText() ?? "";
            else waiting.Enqueue(e);
        }
        // A press and a release between two frames are told in two frames, each where it happened.
        var pressed = false;
        while (waiting.TryPeek(out e))
        {
            var button = e.Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP && e.button.Button == SDLButton.SDL_BUTTON_LEFT;
            // Press at A, move to B, release: the first frame has the press at A, the second the
            // move and the release at B, for a motion does not set pressed. Whatever stands behind
            // the event that stops the loop waits too, so the order is kept.
            if (pressed && (button || e.Type == SDL_EventType.SDL_EVENT_MOUSE_MOTION)) break;
            pressed |= button;
            waiting.Dequeue();
            Take(e, into);
        }
        into.Pointer = pointer;
        into.Left = left;
        into.Hovers = SDL_GetMouseFocus() == window.Handle;
        // Ctrl alone may still be down after a text was pasted, and the next click would tap in two places.
        var held = SDL_GetModState();
        into.Mirrors = (held & SDL_Keymod.SDL_KMOD_CTRL) != 0 && (held & SDL_Keymod.SDL_KMOD_ALT) != 0;
        into.Composing = composing;
    }

    void Take(in SDL_Event e, InputFrame into)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                window.CloseAsked = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                window.Focused = true;
                into.Focus = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // Losing the focus also lets go of the button, so a drag ends even if its release
                // is never reported.
                window.Focused = left = false;
                into.Focus = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.Exposed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                window.NotePlace();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointer = window.ToScreen(e.motion.x, e.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                pointer = window.ToScreen(e.button.x, e.button.y);
                left = e.button.down;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                into.Wheel += e.wheel.y;
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(e.tfinger, e.Type is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION, into);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                TakeKey(e.key, into);
                break;
        }
    }

    /// <summary>
    /// Gives a touching finger a small number that stays the same until it is lifted. With fingers
    /// 0 and 1 down, lifting 0 frees its place: the next finger becomes 0 while the other stays 1.
    /// </summary>
    void TakeFinger(in SDL_TouchFingerEvent finger, bool down, InputFrame into)
    {
        var index = fingers.IndexOf(finger.fingerID);
        if (index < 0)
        {
            index = fingers.IndexOf(default);
            if (index < 0)
            {
                index = fingers.Count;
                fingers.Add(default);
            }
            fingers[index] = finger.fingerID;
        }
        int width, height;
        SDL_GetWindowSize(window.Handle, &width, &height);
        // SDL gives a finger's place as a share of the window, but ToScreen wants window
        // coordinates: in a window 720 wide, 0.5 becomes 360.
        into.Fingers.Add((index, window.ToScreen(finger.x * width, finger.y * height), down));
        // The place is emptied, not removed, or the numbers of the fingers behind it would shift.
        if (!down) fingers[index] = default;
    }

    /// <summary>
    /// Adds a key after its modifiers: Ctrl+Shift+Left gives Control, Shift, Left. A modifier
    /// pressed alone adds nothing.
    /// </summary>
    void TakeKey(in SDL_KeyboardEvent key, InputFrame into)
    {
        bool alt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0, command = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        // The press that switches full screen is not passed on. Repeats do not count here, or a
        // held key would flip the window back and forth.
        if (!key.repeat && (key.key == SDL_Keycode.SDLK_F11 || alt && key.key == SDL_Keycode.SDLK_RETURN))
        {
            window.ToggleFullScreen();
            return;
        }
        // Ctrl+C becomes Copy alone, without Control. Other letters held with Ctrl go on to Keys,
        // which lacks them, and are dropped.
        if (command && Commands.TryGetValue(key.key, out var order))
        {
            into.Keys.Add(order);
            return;
        }
        if (!Keys.TryGetValue(key.key, out var known)) return;
        if (known == Key.Escape && key.repeat) return; // held a little too long it would close every dialog
        if (command) into.Keys.Add(Key.Control);
        if ((key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0) into.Keys.Add(Key.Shift);
        if (alt) into.Keys.Add(Key.Alt);
        into.Keys.Add(known);
    }
}
