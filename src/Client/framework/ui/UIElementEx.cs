using System;
using Engine;

namespace Corvel;

/// <summary>Shorthands for the elements of a layout.</summary>
public static class UIElementEx
{
    /// <summary>Without an action the element no longer answers.</summary>
    public static void OnClick(this Image image, Action? on_click) => SetClick(image, on_click);

    public static void OnClick(this RawImage image, Action? on_click) => SetClick(image, on_click);

    static void SetClick(Graphic element, Action? on_click)
    {
        if (on_click is null) element.Get<UIElementClickEvent>()?.DestroyNow();
        else element.GameObject.GetOrAdd<UIElementClickEvent>().SetClickCallback(on_click);
    }
}
