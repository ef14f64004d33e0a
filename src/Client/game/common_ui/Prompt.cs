using Engine;

public enum AlertType { TEXT = 0, COIN = 1, DIAMOND = 2 }

/// <summary>Short messages that rise and fade above everything.</summary>
public static class Prompt
{
    public static void AutoAlert(string text, AlertType type = AlertType.TEXT, Color color = default) => Log.Write(LogKind.Info, text);
}
