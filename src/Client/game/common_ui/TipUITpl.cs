/*
 * Rolls through a list of tips with two labels that move together. Enabling starts again at the
 * first tip; Roll waits, lifts both labels by the height of the current one, then advances the
 * index and lets Draw put them back with new texts. As the next label already showed the coming
 * tip, that jump is meant to go unseen.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A line of tips: each stays for a while, then the next one comes up from below.</summary>
public sealed class TipUITpl : Component
{
    public sealed class Tip
    {
        /// <summary>A text key.</summary>
        [Stored] public string Word = "";
    }

    [Stored] public RichLabel current_text = null!, next_text = null!;
    /// <summary>Units a second.</summary>
    [Stored] public float Scroll_Speed = 5;
    /// <summary>Seconds.</summary>
    [Stored] public float Stay_Duration = 5;
    [Stored] public List<Tip> Tip_List = [];

    /// <summary>
    /// Place adds to these resting positions and not to the present ones, so repeated rolls cannot
    /// drift.
    /// </summary>
    Vector2 _initial_cur_position, _initial_next_position;
    Wait _wait_time = null!;
    int _current_index;

    protected override void WhenWoken()
    {
        // Read once on waking; a later change of Stay_Duration has no effect.
        _wait_time = Wait.Seconds(Stay_Duration);
        (_initial_cur_position, _initial_next_position) = (current_text.RectTransform.AnchoredPosition, next_text.RectTransform.AnchoredPosition);
    }

    protected override void WhenEnabled()
    {
        _current_index = 0;
        Draw();
        // A single tip stands still, and an empty list shows blank labels.
        if (Tip_List.Count > 1) StartRoutine(Roll());
    }

    protected override void WhenDisabled() => StopRoutines();

    IEnumerator Roll()
    {
        while (true)
        {
            yield return _wait_time;
            var height = current_text.RectTransform.Height;
            // At 5 units a second a label 30 high takes 6 seconds.
            for (var risen = 0f; risen < height; risen += Scroll_Speed * Clock.Delta)
            {
                Place(risen);
                yield return null;
            }
            // With three tips, 2 is followed by 0.
            _current_index = (_current_index + 1) % Tip_List.Count;
            Draw();
        }
    }

    void Draw()
    {
        current_text.Text = TextOf(_current_index);
        // May be one past the end; TextOf wraps it to the first tip.
        next_text.Text = TextOf(_current_index + 1);
        Place(0);
    }

    string TextOf(int index) => Tip_List.Count == 0 ? "" : Lang.Get(Tip_List[index % Tip_List.Count].Word);

    void Place(float risen)
    {
        current_text.RectTransform.AnchoredPosition = _initial_cur_position + new Vector2(0, risen);
        next_text.RectTransform.AnchoredPosition = _initial_next_position + new Vector2(0, risen);
    }
}
