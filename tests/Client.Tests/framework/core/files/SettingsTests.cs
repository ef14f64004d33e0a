/*
 * Checks where the client's settings come from and how its keys are made and kept. Load takes a
 * shipped folder, the player's data folder and optionally an address from the --server switch,
 * which outranks both files. The player's file outranks the shipped one and also holds the drawn
 * key and vector. Load puts its results in static members of Settings, so the tests call it again
 * to act as a restart and then compare.
 */
using System;
using System.IO;
using Corvel;
using Xunit;

namespace Client.Tests.framework.core.files;

public sealed class SettingsTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("sprigchest-settings-");
    readonly string _shipped, _data;

    public SettingsTests()
    {
        _shipped = _folder.CreateSubdirectory("shipped").FullName;
        // Only the path is set. The folder does not exist yet, so Load has to create it; tests
        // that place a file there create it themselves.
        _data = _folder.FullName + "/data";
        // Empty addresses are valid here and mean that the program must bring its own server.
        File.WriteAllText(_shipped + "/settings.json", """{"requestUrl": "", "checkVersionUrl": "", "checkForceUpgradeUrl": ""}""");
    }

    string Own => _data + "/settings.json";

    public void Dispose()
    {
        FreshStart.Run();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void Keys_are_drawn_once_and_only_the_owner_reads_them()
    {
        Settings.Load(_shipped, _data);
        var (key, vector) = (Settings.sKey, Settings.sIv);
        Assert.Equal((32, 16), (key.Length, Convert.FromBase64String(vector).Length));
        // Unix file modes do not exist on Windows, where GetUnixFileMode throws.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Own));

        Settings.Load(_shipped, _data);
        Assert.Equal((key, vector), (Settings.sKey, Settings.sIv));

        // The keys live in the player's file alone, so deleting it leads to new ones, and what was
        // encrypted with the old key can no longer be read.
        File.Delete(Own);
        Settings.Load(_shipped, _data);
        Assert.NotEqual(key, Settings.sKey);
    }

    [Fact]
    public void Without_an_address_the_program_brings_its_own_server()
    {
        Settings.Load(_shipped, _data);
        Assert.True(Settings.NeedsOwnServer);
        // The closing slash is cut off, so that the two check addresses built from this one do not
        // get a double slash.
        Settings.UseServer("http://127.0.0.1:4711/");
        Assert.Equal("http://127.0.0.1:4711", GameCommonGlobal.requestUrl);
        Assert.Equal("http://127.0.0.1:4711/check_version.php", GameCommonGlobal.checkVersionUrl);
        Assert.Equal("http://127.0.0.1:4711/check_force_upgrade.php", GameCommonGlobal.checkForceUpgradeUrl);
    }

    [Fact]
    public void The_players_file_wins_and_the_switch_wins_over_both()
    {
        File.WriteAllText(_shipped + "/settings.json", """{"requestUrl": "https://a.example", "checkVersionUrl": "https://v.example/check_version.php"}""");
        Directory.CreateDirectory(_data);
        Settings.Load(_shipped, _data);
        Assert.Equal(("https://a.example", "https://v.example/check_version.php"), (Settings.requestUrl, Settings.checkVersionUrl));

        // The player's file names no checkVersionUrl. It is then built from the player's own
        // requestUrl, not taken from the shipped v.example, so both requests reach the same
        // server. An address without a scheme gets http.
        File.WriteAllText(Own, """{"requestUrl": "localhost:5000"}""");
        Settings.Load(_shipped, _data);
        Assert.Equal(("http://localhost:5000", "http://localhost:5000/check_version.php"), (Settings.requestUrl, Settings.checkVersionUrl));
        // The file was just written without keys, so Load has to add them; the player's address
        // must survive that.
        Assert.Contains("localhost:5000", File.ReadAllText(Own));

        Settings.Load(_shipped, _data, "c.example:80");
        Assert.Equal(("http://c.example:80", "http://c.example:80/check_version.php"), (Settings.requestUrl, Settings.checkVersionUrl));
    }

    [Theory]
    [InlineData("")]
    [InlineData("localhost")]
    [InlineData("localhost:99999")]
    [InlineData("ftp://a.example")]
    [InlineData("file:///etc/passwd")]
    public void A_wrong_address_names_its_setting(string address)
    {
        Assert.Contains("--server", Assert.Throws<SettingsException>(() => Settings.Load(_shipped, _data, address)).Message);
        // An empty address is an error only for the switch. In a file it is allowed, so the second
        // half does not apply to it.
        if (address.Length == 0) return;
        // The same address now comes from the shipped file, and the message must name requestUrl
        // instead of the switch.
        File.WriteAllText(_shipped + "/settings.json", $$"""{"requestUrl": "{{address}}"}""");
        Assert.Contains("requestUrl", Assert.Throws<SettingsException>(() => Settings.Load(_shipped, _data)).Message);
    }

    /// <summary>
    /// The rows are broken JSON, JSON that is not an object, and sound JSON whose key has the wrong
    /// length.
    /// </summary>
    [Theory]
    [InlineData("{ half")]
    [InlineData("[]")]
    [InlineData("""{"sKey": "short", "sIv": "AAECAwQFBgcICQoLDA0ODw=="}""")]
    public void A_damaged_file_is_set_aside(string text)
    {
        Directory.CreateDirectory(_data);
        File.WriteAllText(Own, text);
        Settings.Load(_shipped, _data);
        // The unreadable text is kept beside the file, so nothing the player wrote is lost. New
        // keys are drawn once; the second Load must find them stored and not draw again.
        Assert.Equal(text, File.ReadAllText(Own + ".damaged"));
        Assert.Equal(32, Settings.sKey.Length);
        var key = Settings.sKey;
        Settings.Load(_shipped, _data);
        Assert.Equal(key, Settings.sKey);
    }
}
