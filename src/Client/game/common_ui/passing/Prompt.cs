using Engine;

/// <summary>Short messages to the player. A new one takes the place of the last.</summary>
public static class Prompt
{
    /// <summary>Without a colour the text has that of the layout.</summary>
    public static void AutoAlert(string text, AlertType type = AlertType.TEXT, Color color = default)
    {
        if (AutoAlertPool.Instance.Spawn() is not { } toast) return;
        toast.GameObject.Active = false;
        toast.SetText(text, type, color);
        AutoAlertPool.Instance.HideCurrent();
        toast.AlertNextOne();
    }
}
