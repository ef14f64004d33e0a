using System.IO;
using System.Linq;
using Corvel;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The key to the player's hero stays with the server of his own.</summary>
public sealed class Keys
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_server_gets_a_key_of_its_own(bool has_world)
    {
        using var data = new TempFolder();
        AccountFile.Keep(data.Path, "present");
        if (has_world) File.WriteAllText(data.Path + "/server.db", "");
        string[] keys = [KeyAt("here.example:80"), KeyAt("there.example:80"), KeyAt("here.example:80")];
        Assert.Equal(keys[0], keys[2]);
        if (has_world) Assert.Equal(3, keys.Append("present").Distinct().Count());
        else Assert.Equal(["present"], keys.Distinct()); // from the time when one key served everywhere: his heroes stand behind it
        Assert.Equal("present", KeyAt(""));

        string KeyAt(string server)
        {
            File.WriteAllText(data.Path + "/settings.json", $$"""{"requestUrl": "{{server}}"}""");
            using var game = new Game(data.Path, server: false);
            return PlatformHelper.GetVantrelUuid();
        }
    }
}
