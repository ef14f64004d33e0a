/*
 * Rolls the useful tips of Tip_List through two labels. WhenEnabled filters the list, draws, and
 * starts Roll if there is more than one tip. Roll waits, filters again, slides both labels up by
 * one height and calls Draw, which puts them back at their start with the texts moved on by one.
 * These steps share _show_list and _current_index, so the list must be filtered before TipAt is
 * asked.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>A line of tips: each stays for a while, then the next one comes up from below. Some lead to what they praise.</summary>
public sealed class TipUITpl : Component
{
    public enum JumpType { None = 0, Card = 1 }

    public sealed class Tip
    {
        /// <summary>A text key.</summary>
        [Stored] public string Word = "";
        [Stored] public JumpType Jump_Type;
    }

    [Stored] public RichLabel current_text = null!, next_text = null!;
    [Stored] public Button? button;
    /// <summary>Units a second.</summary>
    [Stored] public float Scroll_Speed = 5;
    /// <summary>Seconds.</summary>
    [Stored] public float Stay_Duration = 5;
    [Stored] public List<Tip> Tip_List = [];

    /// <summary>Without those that praise what the player has or cannot have yet.</summary>
    readonly List<Tip> _show_list = [];
    int _current_index;
    /// <summary>Where the tip in sight leads. The list may have changed since it was drawn.</summary>
    JumpType _shown_jump;
    Vector2 _initial_cur_position, _initial_next_position;
    float _target_pos;
    Wait _wait_time = null!;

    public void OnClick()
    {
        if (_shown_jump == JumpType.Card) PopUpManager.Instance.AddPopUp(CardPrivilegeUIDialog.Instance);
    }

    protected override void WhenWoken()
    {
        if (button is not null) button.Clicked += OnClick;
        _wait_time = Wait.Seconds(Stay_Duration);
        (_initial_cur_position, _initial_next_position) = (current_text.RectTransform.AnchoredPosition, next_text.RectTransform.AnchoredPosition);
        // Where the upper label has moved up by its own height. From Y 0 with height 40 the target
        // is 40, reached in about 8 seconds at 5 units a second.
        _target_pos = _initial_cur_position.Y + current_text.RectTransform.Height;
    }

    protected override void WhenEnabled()
    {
        _current_index = 0;
        CheckList();
        Draw();
        if (_show_list.Count > 1) StartRoutine(Roll());
    }

    /// <summary>
    /// A scroll may stop halfway; the Draw in WhenEnabled puts the labels back.
    /// </summary>
    protected override void WhenDisabled() => StopRoutines();

    IEnumerator Roll()
    {
        while (true)
        {
            yield return _wait_time;
            CheckList();
            // One tip or none needs no rolling: the loop ends, the first tip is drawn, and rolling
            // can start again with the next WhenEnabled.
            if (_show_list.Count < 2) break;
            Write(next_text, TipAt(_current_index + 1)); // the one that waited may have left the list
            while (current_text.RectTransform.AnchoredPosition.Y < _target_pos)
            {
                var step = new Vector2(0, Scroll_Speed * Clock.Delta);
                current_text.RectTransform.AnchoredPosition += step;
                next_text.RectTransform.AnchoredPosition += step;
                yield return null;
            }
            // Wraps at the end: with three tips, index 2 is followed by 0. Draw then gives the
            // upper label the tip that has just slid in.
            _current_index = (_current_index + 1) % _show_list.Count;
            Draw();
        }
        _current_index = 0;
        Draw();
    }

    void CheckList()
    {
        _show_list.Clear();
        _show_list.AddRange(Tip_List.FindAll(IsOfUse));
    }

    static bool IsOfUse(Tip tip)
    {
        var cards = CardPrivilegeManager.Instance;
        // A tip whose key contains TIP_MONTH_CARD drops out once the month card is held or while
        // the card function is closed; the year card likewise. Keys with neither word stay.
        return !Praises("TIP_MONTH_CARD", cards.IsMonthCard()) && !Praises("TIP_YEAR_CARD", cards.IsYearCard());

        bool Praises(string card, bool is_owned) =>
            tip.Word.Contains(card, StringComparison.Ordinal) && (is_owned || !FuncUnlockManager.Instance.IsOpen(FunctionType.MONTH_CARD));
    }

    void Draw()
    {
        _shown_jump = TipAt(_current_index)?.Jump_Type ?? JumpType.None;
        Write(current_text, TipAt(_current_index));
        Write(next_text, TipAt(_current_index + 1));
        (current_text.RectTransform.AnchoredPosition, next_text.RectTransform.AnchoredPosition) = (_initial_cur_position, _initial_next_position);
    }

    /// <summary>
    /// Wraps round, so a lone tip is its own successor.
    /// </summary>
    Tip? TipAt(int index) => _show_list.Count == 0 ? null : _show_list[index % _show_list.Count];

    static void Write(RichLabel label, Tip? tip)
    {
        var text = tip is null ? "" : Lang.Get(tip.Word);
        var leads_on = tip is { Jump_Type: not JumpType.None };
        label.Text = leads_on ? $"<u>{text}</u>" : text;
        label.Color = leads_on ? CommonColor.COLOR_HAVE_HYPERLINK : CommonColor.COLOR_NO_HYPERLINK;
    }
}
