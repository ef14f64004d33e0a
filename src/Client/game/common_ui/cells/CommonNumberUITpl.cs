/*
 * Shows a whole number as a row of digit images and can roll it in steps to a second number.
 * UpdateView comes first: it stores the start, sign mode and colour, sizes the background and
 * draws the start. StartScroll then splits the distance into steps, and EachFrame takes them by
 * time. StopScroll draws the target and then runs the callback or returns the cell to its pool.
 * _UpdateCurView does the drawing and keeps _cur_number, from which the next step is counted.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

public enum CommonNumberColor { Yellow = 1, Green = 2, Red = 3 }

/// <summary>A number of drawn digits that can roll to another one. The background fits the longer of both.</summary>
public class CommonNumberUITpl : CommonNumberUITplGen
{
    const string DIGITS = "0123456789-";

    readonly List<Image> _list_numbers = [];

    bool _is_scrolling, _show_symbol;
    int _scroll_count, _total_scroll_count = 10;
    float _scroll_time, _scroll_duration = 1;
    int _scroll_per_num;
    long _orgin_number, _cur_number, _target_num;
    CommonNumberColor _color = CommonNumberColor.Yellow;
    Action? _finish_callback;
    RectTransform _root_transform = null!, _bg_rect_transform = null!;
    Vector3 _root_position, _bg_rect_position;
    Vector2 _bg_size_data;
    float _bg_rect_width, _image_icon_width = 26;

    protected override void OnAwake()
    {
        base.OnAwake();
        _list_numbers.AddRange([c_num_1, c_num_2, c_num_3, c_num_4, c_num_5, c_num_6, c_num_7, c_num_8, c_num_9, c_num_10, c_num_11, c_num_12, c_num_13]);
        _root_transform = (RectTransform)Transform.Find("Root")!;
        _root_position = _root_transform.LocalPosition;
        _bg_rect_transform = c_image_bg.RectTransform;
        _bg_rect_position = _bg_rect_transform.LocalPosition;
        _bg_size_data = _bg_rect_transform.ExtraSize;
        _image_icon_width = c_image_icon.RectTransform.PreferredWidth;
    }

    public void UpdateView(long origin_num, long target_num, bool show_symbol, CommonNumberColor color)
    {
        (_orgin_number, _show_symbol, _color) = (origin_num, show_symbol, color);
        // Draws the larger number only to measure it: from 95 to 120 the width is taken with three
        // digits, and then 95 is drawn. Measuring must stay between the two draws.
        _UpdateCurView(Math.Max(origin_num, target_num));
        _bg_rect_width = GetRootWidth(true);
        _UpdateCurView(origin_num);
        _bg_rect_transform.ExtraSize = _bg_size_data with { X = _bg_rect_width };
        // With an icon of 26 and a width of 126 the background lands at -50 and the root at -63.
        _bg_rect_transform.LocalPosition = _bg_rect_position with { X = (_image_icon_width - _bg_rect_width) * 0.5f };
        _root_transform.LocalPosition = _root_position with { X = -_bg_rect_width * 0.5f };
    }

    /// <summary>After <see cref="UpdateView"/> with the same first number. Without a callback the cell goes back to its pool at the end.</summary>
    public void StartScroll(long origin_num, long target_num, float duration, int scroll_count, Action? finish_callback)
    {
        (_finish_callback, _target_num) = (finish_callback, target_num);
        _UpdateCurView(origin_num);
        if (target_num == _orgin_number)
        {
            _finish_callback?.Invoke();
            return;
        }
        // No more steps than units, so that the whole-number step below does not round to 0: from
        // 100 to 107 with 10 wanted steps there are 7.
        var steps = (int)Math.Min(scroll_count, Math.Abs((float)(target_num - _orgin_number)));
        _total_scroll_count = steps;
        _scroll_duration = duration / steps;
        // The division drops the rest: from 0 to 25 in 10 steps each adds 2, nine of them reach
        // 18, and the tenth draws 25 through StopScroll.
        _scroll_per_num = steps == 0 ? 0 : unchecked((int)((target_num - _orgin_number) / steps));
        (_scroll_count, _scroll_time, _is_scrolling) = (0, 0, true);
    }

    /// <summary>The last number stands at once.</summary>
    public void StopScroll()
    {
        // Comes before the callback, so a callback that starts a new roll on this cell is not
        // cancelled.
        Clear();
        _UpdateCurView(_target_num);
        if (_finish_callback is not null) _finish_callback();
        else CommonNumberUITplPool.Instance.Despawn(GameObject);
    }

    /// <summary>Stops where it is.</summary>
    public void Clear() => (_is_scrolling, _scroll_count, _scroll_time) = (false, 0, 0);

    public float GetRootWidth(bool need_rebuild)
    {
        if (need_rebuild) _root_transform.RebuildNow();
        return _root_transform.Width;
    }

    protected override void EachFrame()
    {
        if (!_is_scrolling) return;
        _scroll_time += TimeUtil.frameDeltaTime;
        if (_scroll_time < _scroll_duration) return;
        _scroll_time = 0;
        if (++_scroll_count == _total_scroll_count) StopScroll();
        else _UpdateCurView(_cur_number + _scroll_per_num);
    }

    /// <summary>With signs on, the sign stands in front and not among the digits.</summary>
    void _UpdateCurView(long number)
    {
        _cur_number = number;
        c_num_add.GameObject.SetActiveIfNeeded(_show_symbol && number >= 0);
        c_num_reduce.GameObject.SetActiveIfNeeded(_show_symbol && number < 0);
        // Without signs -42 keeps its minus as the first image. The invariant culture makes that
        // minus the character found in DIGITS.
        var digits = (_show_symbol ? Math.Abs(number) : number).ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < _list_numbers.Count; i++)
        {
            _list_numbers[i].GameObject.SetActiveIfNeeded(i < digits.Length);
            if (i < digits.Length) _list_numbers[i].SetImage(IconManager.Instance.GetNumber(NameOf(_color, digits[i])));
        }
    }

    /// <summary>
    /// Red is 3 and reads row 2, so Red with '7' gives "red_7"; a value outside the enum falls back
    /// to yellow.
    /// </summary>
    static string NameOf(CommonNumberColor color, char digit) => _names[color is CommonNumberColor.Red or CommonNumberColor.Green ? (int)color - 1 : 0][DIGITS.IndexOf(digit)];

    /// <summary>Made once: a rolling number asks in every step.</summary>
    static readonly string[][] _names = [.. ((string[])["yellow_", "green_", "red_"]).Select(color => DIGITS.Select(x => color + x).ToArray())];
}

public sealed class CommonNumberUITplPool : CellPool<CommonNumberUITpl, CommonNumberUITplPool>;
