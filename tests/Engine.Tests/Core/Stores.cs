/*
 * Tests what outlives an app: values in KeyStore, kept in a data folder, and which addresses
 * Device agrees to open. Each Start makes a new app over the same temporary folder, so a second
 * one reads what the first left behind. Dispose removes the folder with its contents.
 */
using System;
using System.IO;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

public sealed class StoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("store-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    HeadlessApp Start() => new(new HeadlessPlatform(720, 1440, data: folder));

    [Fact]
    public void Values_keep_their_type_and_outlive_the_app_once_saved()
    {
        using (Start())
        {
            KeyStore.Set("volume", 1f);
            KeyStore.Set("level", 7);
            KeyStore.Set("name", "Ünï \"x\"");
            KeyStore.Set("odd", float.NaN);
            // Setting a key again replaces its value. Nothing calls Save here, so leaving the
            // block must do it.
            KeyStore.Set("level", 8);
        }
        using (Start())
        {
            Assert.Equal((1f, 8, "Ünï \"x\""), (KeyStore.Get("volume", 0f), KeyStore.Get("level", 0), KeyStore.Get("name", "")));
            // Asking for another type than the stored one gives the fallback and converts nothing:
            // 1f isn't read as an int.
            Assert.Equal((5, "none"), (KeyStore.Get("volume", 5), KeyStore.Get("level", "none")));
            Assert.True(float.IsNaN(KeyStore.Get("odd", 0f)));
            KeyStore.Save();
            KeyStore.Set("level", "now a text");
            Assert.Equal((3, "now a text"), (KeyStore.Get("level", 3), KeyStore.Get("level", "")));
            KeyStore.Delete("name");
            App.Start(new HeadlessPlatform(720, 1440, data: folder)); // killed before it saved
            // The new app reads the last saved state: the text for "level" and the deletion of
            // "name" came after Save and are lost.
            Assert.Equal(8, KeyStore.Get("level", 0));
            Assert.True(KeyStore.Has("name"));
        }
    }

    [Fact]
    public void A_damaged_file_is_set_aside()
    {
        // Broken off in the middle of the JSON. The app must start with empty values and keep the
        // bad file under another name.
        File.WriteAllText(Path.Combine(folder, "saved.json"), "{ \"Whole\": {\"a");
        using (Start()) Assert.Equal(2, KeyStore.Get("a", 2));
        Assert.Contains(Directory.GetFiles(folder), file => file.EndsWith(".damaged"));
    }

    [Fact]
    public void Only_web_addresses_are_opened()
    {
        var platform = new HeadlessPlatform(720, 1440, data: folder);
        using var app = new HeadlessApp(platform);
        Assert.True(Device.OpenAddress("https://example.org/a?b=c"));
        // Other schemes, relative addresses, paths and empty text are refused, and the platform
        // has seen just the one accepted.
        foreach (var bad in new[] { "file:///etc/passwd", "example.org", "javascript:alert(1)", "/bin/sh", "" }) Assert.False(Device.OpenAddress(bad));
        Assert.Equal("https://example.org/a?b=c", Assert.Single(platform.AddressesOpened).AbsoluteUri);
    }
}
