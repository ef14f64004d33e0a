/*
 * Plays a list of sprites in a loop on the Image beside it. WhenStarted checks the settings and
 * allows playing, and EachFrame counts down and calls Show, which sets the sprite and the timer.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Shows one sprite after the other on its image, for ever.</summary>
[Spare]
public sealed class FrameAnimation : Component
{
    /// <summary>Sprites a second.</summary>
    [Stored] public int frame_rate = 30;
    [Stored] public List<Sprite> frame_list = [];

    Image? _image;
    float _frame_timer;
    int _frame_index;
    bool _is_playing;

    protected override void WhenStarted()
    {
        if (frame_rate < 1) Log.Write(LogKind.Error, "FrameAnimation frame rate must be larger than zero", GameObject);
        else if (frame_list is not { Count: > 1 }) Log.Write(LogKind.Error, "FrameAnimation frame list must be larger than one", GameObject);
        else
        {
            _image = Get<Image>();
            _is_playing = _image is not null;
        }
    }

    protected override void WhenEnabled()
    {
        // Begins again at the first sprite when re-enabled; the first enabling comes before
        // WhenStarted, so it does nothing.
        if (_is_playing) Show(0);
    }

    protected override void EachFrame()
    {
        if (!_is_playing) return;
        _frame_timer -= Clock.Delta;
        // At most one sprite a frame, however long the frame took. The remainder wraps the index:
        // with 4 sprites, 3 is followed by 0.
        if (_frame_timer <= 0) Show((_frame_index + 1) % frame_list.Count);
    }

    void Show(int index)
    {
        _frame_timer = 1f / frame_rate;
        _frame_index = index;
        _image!.Sprite = frame_list[index];
    }
}
