/*
 * Accepts numbers to show but draws nothing and reports width 0; StartScroll calls its callback at
 * once, before it returns.
 */
using System;
using UIBinderGenerator;

public enum CommonNumberColor { Yellow = 1, Green = 2, Red = 3 }

public sealed class CommonNumberUITpl : CommonNumberUITplGen
{
    public void UpdateView(long origin_num, long target_num, bool show_symbol, CommonNumberColor color) { }
    public void StartScroll(long origin_num, long target_num, float duration, int scroll_count, Action? finish_callback) => finish_callback?.Invoke();
    public void Clear() { }
    public float GetRootWidth(bool need_rebuild) => 0;
}
