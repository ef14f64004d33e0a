namespace Server;

/// <summary>The version service, which speaks JSON: asked before anybody signs in.</summary>
static class Versions
{
    /// <summary>The resources that the program ships.</summary>
    const string RESOURCES = "1.0.0";

    public static object? Answer(LocalServer server, string path)
    {
        var upgrade_url = server.Settings.Now.upgrade_url;
        return path switch
        {
            "/check_version.php" => new { version = RESOURCES, patch_url = $"{server.Address}/patch" },
            "/check_force_upgrade.php" => new { need_upgrade = upgrade_url == "" ? 0 : 1, upgrade_url },
            _ => null,
        };
    }
}
