/*
 * Tests publishing an update on top of a shipped build. A Workshop packs the build, Publish makes
 * a folder for the new version and an offer.json that announces it, and the tests compare these
 * with what was there before.
 */
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Xunit;

namespace Packer.Tests;

public class PublishingTests
{
    const string Manifest = "assets_version_info.txt";

    [Fact]
    public void An_update_differs_only_in_what_changed_and_leaves_the_build_alone()
    {
        using var shop = new Workshop();
        shop.Pack();
        string shipped = File.ReadAllText(Path.Combine(shop.Packs, Manifest)), code = shop.Packs + ".bin";
        // The quality of the first row changes from 1 to 2, which touches the pack of tables and
        // no other.
        shop.Put("config/cfg_thing.csv", "id,icon,quality\n1,sign/leaf,2\n");
        File.WriteAllText(code, "abc");

        // A different work folder means nothing is reused, so unchanged packs must come out
        // identical from a clean build.
        Assert.Empty(shop.Publish("1.0.1", code, work: "clean").Faults);

        string folder = Path.Combine(shop.Updates, "1.0.1");
        JsonNode before = JsonNode.Parse(shipped)!, after = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, Manifest)))!;
        var packs = after["assets"]!.AsObject();
        Assert.Equal(["assets_res_bundleres_config.ab"], packs.Where(x => !JsonNode.DeepEquals(x.Value, before["assets"]![x.Key])).Select(x => x.Key));
        // The update folder is complete: it has unchanged packs as well as the changed one.
        Assert.Equal(packs.Select(x => x.Key).Concat([Manifest, "patch.bin"]).Order(), Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        Assert.Equal(("1.0.0", "1.0.1"), ($"{before["version"]}", $"{after["version"]}"));
        Assert.Equal("""{"version":"1.0.1","length":3,"md5":"900150983CD24FB0D6963F7D28E17F72"}""", File.ReadAllText(Path.Combine(shop.Updates, "offer.json")));
        Assert.Equal(shipped, File.ReadAllText(Path.Combine(shop.Packs, Manifest)));
    }

    [Theory]
    [InlineData("soon", "numbers")]
    [InlineData("../2", "numbers")]
    [InlineData("1.0", "shipped")]
    [InlineData("1.0.9", "last offer")]
    [InlineData("1.0.10.0", "last offer")]
    [InlineData("1.1", "carriage return")]
    public void What_is_refused_leaves_the_last_offer(string version, string why)
    {
        using var shop = new Workshop();
        shop.Publish("1.0.10");
        shop.Put("config/cfg_thing.csv", "id\r\n1\r\n");
        Assert.Contains(why, Assert.Single(shop.Publish(version).Faults).ToString());
        Assert.Equal("""{"version":"1.0.10"}""", File.ReadAllText(Path.Combine(shop.Updates, "offer.json")));
    }
}
