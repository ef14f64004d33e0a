using UIBinderGenerator;

/// <summary>How a fight works, what each attribute does, and how the basket fills. Takes the <see cref="Topic"/> to open at.</summary>
public sealed partial class AdventureHelpInfoUIDialog : AdventureHelpInfoUIDialogGen
{
    public enum Topic { Fights, Attributes, Basket }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var list = c_scrollview_property;
        list.Content.RebuildNow();
        var heading = (Engine.RectTransform)list.Content.Find($"{param as Topic? ?? Topic.Fights}")!;
        var above = -heading.AnchoredPosition.Y - heading.Rect.Height * (1 - heading.Pivot.Y);
        list.StopMotion();
        list.Position = new(0, System.Math.Clamp(1 - above / (list.Content.Height - list.Viewport.Height), 0, 1));
    }
}
