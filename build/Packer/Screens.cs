namespace Packer;

/// <summary>The one place where layout files become templates.</summary>
static class Screens
{
    /// <returns>The template as JSON; pictures may stand in it as "picture:panel/dialog".</returns>
    public static string Write(string file, string xml, References references) => throw new FaultException(file, 0, "layouts cannot be packed yet");
}
