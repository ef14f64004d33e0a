/// <summary>The game's door to the device it runs on.</summary>
public static class PlatformHelper
{
    /// <summary>The device is ready for a sign-in.</summary>
    public static bool isSdkInit => false;

    /// <summary>Whether players can write to somebody who helps them.</summary>
    public static bool IsOpenConversation() => false;

    public static void ShowConversation() { }
}
