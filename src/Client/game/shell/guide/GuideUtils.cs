/*
 * Helpers that number lesson steps, find a control by the names in a highlight record, and carry
 * its place over to the guide layer. The highlight overlay calls FindControl, then
 * GetSourceCamera, then SetPositionWithViewportPoint with the projected point, and asks StandsFree
 * before it passes on a tap.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>What the tutorial needs to know about an element on the screen.</summary>
public static class GuideUtils
{
    /// <summary>Step ids that one lesson has.</summary>
    public const int STEPS = 100;

    /// <summary>
    /// Scratch list, emptied and refilled by each StandsFree call that gets as far as the hit test.
    /// </summary>
    static readonly List<Graphic> _hits = [];

    static GuideUtils() => FreshStart.Join(_hits.Clear);

    public static int GetGuideGroup(GuideType type) => (int)type * STEPS;

    /// <summary>
    /// Type 7 with step 99 gives 799, and dividing by STEPS gives 7 back. A step must stay below
    /// 100 or it lands in the next type's range; step 0 equals the group id, which marks a lesson
    /// as triggered.
    /// </summary>
    public static int GetGuideIndex(GuideType type, int step) => GetGuideGroup(type) + step;

    /// <summary>Tells the lessons that one's moment may have come.</summary>
    public static void Raise(GuideEvent guide_event, params ReadOnlySpan<int> parameters) =>
        ClientEventManager.Instance.Update(guide_event.ToString(), (int[])[(int)guide_event, .. parameters]);

    public static Transform? FindControl(GuideHighlightConfig record)
    {
        if (record.highlight_object.Length == 0) return null;
        if (record.highlight_type == GuideConst.HighlightType.ABSOLUTE_PATH) return GameObject.Find(record.highlight_object)?.Transform;
        var found = GameObject.Find("GUIRoot")?.Transform;
        // Each name is searched below the one found before it; one miss makes the whole result
        // null.
        foreach (var name in record.Names) found = found is null ? null : FindShown(found, name);
        return found;
    }

    /// <summary>A tap on its middle would reach it, if it were not for the layers above all dialogs and the sign of a slow answer.</summary>
    public static bool StandsFree(Transform? control)
    {
        if (control.OrNull() is not RectTransform { GameObject.ActiveInTree: true } rect || EventStopLayerManager.Instance.IsOn) return false;
        if (Canvas.Of(rect)?.Root.Camera is not { } camera) return false;
        _hits.Clear();
        UiTouch.Hits(camera.WorldToScreen(rect.ToWorld(new Vector3(rect.Rect.Center, 0))), _hits);
        var above = LayerManager.Instance.GetCamera(LayerType.GUIDE);
        // Hits under the guide camera, such as the overlay's own, are passed over. The first hit
        // under another camera decides, and a child of the control counts as the control.
        foreach (var hit in _hits)
            if (Canvas.Of(hit.Transform)?.Root.Camera is { } its && its != above) return hit.Transform == rect || hit.Transform.IsBelow(rect);
        return false;
    }

    /// <summary>
    /// Leads from the pivot to the middle, unscaled: pivot (0, 1) on a 200 by 80 rect gives (100,
    /// -40).
    /// </summary>
    public static Vector2 GetRectCenterOffset(RectTransform? rect) => rect is null ? default : (new Vector2(0.5f) - rect.Pivot) * new Vector2(rect.Width, rect.Height);

    public static string GetSpriteName(Enum shape) => shape.ToString().ToLowerInvariant();

    public static void SetSize(RectTransform? rect, float x, float y)
    {
        if (rect is not null) (rect.Width, rect.Height) = (x, y);
    }

    public static void SetPositionWithViewportPoint(RectTransform rect, Vector3 viewport_point, Vector2 offset)
    {
        // Anchors come first and the offset last, because setting the position would overwrite it.
        // Z is flattened in between, as the converted point brings a depth along.
        rect.AnchorLow = rect.AnchorHigh = Vector2.Zero;
        rect.Position = LayerManager.Instance.GetCamera(LayerType.GUIDE)?.ViewportToWorld(viewport_point) ?? default;
        rect.LocalPosition = rect.LocalPosition with { Z = 0 };
        rect.AnchoredPosition += offset;
    }

    /// <summary>
    /// The button decides if there is one, even when it is disabled; a toggle is looked for when
    /// there is no button.
    /// </summary>
    public static bool IsClickable(GameObject target) =>
        ((Control?)target.GetBelow<Button>() ?? target.GetBelow<Toggle>()) is { IsOn: true, Interactable: true };

    /// <summary>The camera that shows the element; null when none does.</summary>
    public static Camera? GetSourceCamera(Transform? transform)
    {
        if (transform is null) return null;
        // The root in the control's path selects the camera. Below PopUpRoot, a path that contains
        // the top dialog's name gets the top camera, others that of the layer above them.
        var name = GameObjectEx.GetFullname(transform.GameObject);
        if (name.StartsWith("GUIRoot/SceneRoot", StringComparison.Ordinal)) return LayerManager.Instance.GetCamera(LayerType.SCENE);
        if (!name.StartsWith("GUIRoot/PopUpRoot", StringComparison.Ordinal)) return null;
        var dialogs = PopUpManager.Instance;
        return dialogs.IsAnyDialogDisplaying() && name.Contains(dialogs.GetTopPopDialogName(), StringComparison.Ordinal)
            ? dialogs.GetTopCamera()
            : transform.GameObject.GetAbove<PopUpLayer>()?.layer_camera;
    }

    /// <summary>Hidden pages and parked dialogs use the same names.</summary>
    static Transform? FindShown(Transform parent, string name)
    {
        // Depth first: a child's whole subtree is searched before its next sibling, and an
        // inactive child hides all below it.
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (child.GameObject.Active && (child.GameObject.Name == name ? child : FindShown(child, name)) is { } found) return found;
        }
        return null;
    }
}
