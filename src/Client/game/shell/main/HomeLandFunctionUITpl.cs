/*
 * Reports a tap on a home page entrance to the action given in Bind, together with the type stored
 * there; without an action a tap only plays its click.
 */
using System;
using UIBinderGenerator;

public enum HomeLandFcuntionType { Farm = 0, Fish = 1 }

/// <summary>An entrance on the home page.</summary>
public sealed class HomeLandFunctionUITpl : HomeLandFunctionUITplGen
{
    HomeLandFcuntionType _function_type;
    Action<HomeLandFcuntionType>? _click_func_action;

    public void Bind(HomeLandFcuntionType type, Action<HomeLandFcuntionType>? on_click) => (_function_type, _click_func_action) = (type, on_click);

    protected override void _OnClickButton_icon()
    {
        PlayClick();
        _click_func_action?.Invoke(_function_type);
    }
}
