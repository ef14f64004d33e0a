/*
 * Shows a growing piece of the message from a routine, with a sound at each step. The routine and
 * the jump methods share _index, the length to show next, so a jump takes effect at the next step.
 */
using System;
using System.Collections;
using Engine;

namespace Corvel;

/// <summary>Types a message into the label beside it, letter by letter.</summary>
public sealed class AnimTypeIn : Component
{
    [Stored] public string message = "";
    [Stored] public float start_delta = 1, type_delta = 0.01f;
    [Stored] public AudioClip? audio_clip;
    public Action? type_in_end_callback;

    TextGraphic _text_comp = null!;
    AudioSource _audio_source = null!;
    Routine? _typing;
    int _next_line_index, _index;

    public void start()
    {
        // Ends the running routine first, as two would both advance _index.
        stop();
        _typing = StartRoutine(typeIn());
    }

    public void stop() => StopRoutine(_typing);

    public void restart() => start();

    /// <summary>To the end of the line.</summary>
    public void jump() => _index = Math.Max(_index, _next_line_index);

    /// <summary>
    /// One more than the length ends the loop at its next check, and the full text is set after it.
    /// </summary>
    public void jumpToEnd() => _index = message.Length + 1;

    protected override void WhenWoken() => (_text_comp, _audio_source) = (Get<TextGraphic>()!, GameObject.GetOrAdd<AudioSource>());

    IEnumerator typeIn()
    {
        (_next_line_index, _index) = (0, 1);
        yield return Wait.Seconds(start_delta);
        var pause = Wait.Seconds(type_delta);
        while (_index <= message.Length)
        {
            _text_comp.Text = message[.._index++];
            if (_index >= _next_line_index) _next_line_index = NextLine();
            _audio_source.Clip = audio_clip;
            _audio_source.Play();
            yield return pause;
        }
        _text_comp.Text = message;
        type_in_end_callback?.Invoke();
    }

    /// <summary>
    /// Gives the length that includes the next line break: in "abcd\nef" with _index 2 it is 5.
    /// Without a further break it is the whole message. The length check keeps the search start in
    /// range.
    /// </summary>
    int NextLine() => _index < message.Length && message.IndexOf('\n', _index + 1) is >= 0 and var end ? end + 1 : message.Length;
}
