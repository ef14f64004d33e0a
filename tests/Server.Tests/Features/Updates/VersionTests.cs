/*
 * Checks what a client is told before it signs in and how patch files are handed out. The tests
 * write files with Put below the town's patch folder, change settings with Edit while the server
 * runs, and compare replies as exact text. Raw sends a request line over a bare socket, which lets
 * odd paths reach the server unchanged.
 */
using System;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Xunit;

namespace Server.Tests;

/// <summary>The two questions before the sign-in, and the files of an update.</summary>
public class VersionTests
{
    const string NOTHING = """{"version":"","patch_url":"","url":"","length":"","md5":""}""";

    /// <summary>
    /// A missing, broken, null or path-like offer gives the empty reply. A version alone gives the
    /// patch address but no file address; with length and md5 the file address is built from base,
    /// version and file name. A slash at the end of the configured base is dropped.
    /// </summary>
    [Theory]
    [InlineData(null, "", NOTHING)]
    [InlineData("{\"version\":", "", NOTHING)]
    [InlineData("null", "", NOTHING)]
    [InlineData("""{"version":"../x"}""", "", NOTHING)]
    [InlineData("""{"version":"1.0.1"}""", "", """{"version":"1.0.1","patch_url":"HERE/patch","url":"","length":"","md5":""}""")]
    [InlineData("""{"version":"2","length":3,"md5":"AB"}""", "http://files/", """{"version":"2","patch_url":"http://files","url":"http://files/2/patch.bin","length":3,"md5":"AB"}""")]
    public async Task The_offer_is_read_at_each_question(string? offer, string patch_url, string reply)
    {
        await using var town = await Town.Open();
        var guest = new Guest(town);
        // Asked once before the offer exists, so that the second question shows the file and the
        // setting being read anew, not kept from the first.
        Assert.Equal(NOTHING, Encoding.UTF8.GetString(await guest.Post("/check_version.php")));
        if (offer is not null && reply == NOTHING) town.Expect("no update is offered");
        if (offer is not null) Put(town, "offer.json", offer);
        town.Edit("\"patch_url\": \"\"", $"\"patch_url\": \"{patch_url}\"");
        Assert.Equal(reply.Replace("HERE", town.Server.Address), Encoding.UTF8.GetString(await guest.Post("/check_version.php")));
    }

    /// <summary>
    /// Without an upgrade address nobody is turned away, even build 100 below 200. With one, 199 is
    /// turned away and 200 is not, while a least of 0 turns build 100 away.
    /// </summary>
    [Theory]
    [InlineData("", 200, 100, 0)]
    [InlineData("https://example.org/new", 0, 100, 1)]
    [InlineData("https://example.org/new", 200, 199, 1)]
    [InlineData("https://example.org/new", 200, 200, 0)]
    public async Task Only_builds_below_the_least_are_turned_away(string url, long least, long build, int need)
    {
        await using var town = await Town.Open();
        town.Edit("\"upgrade_url\": \"\"", $"\"upgrade_url\": \"{url}\"");
        town.Edit("\"least_version\": 0", $"\"least_version\": {least}");
        var reply = await new Guest(town).Post("/check_force_upgrade.php", ("version", build));
        Assert.Equal($$"""{"need_upgrade":{{need}},"upgrade_url":"{{url}}"}""", Encoding.UTF8.GetString(reply));
    }

    [Fact]
    public async Task Only_files_of_the_patch_folder_are_served()
    {
        await using var town = await Town.Open();
        Put(town, "1.0.1/a$@.ab", "pack");
        // Lies beside the patch folder in one whose name starts with the same letters, so
        // comparing bare path prefixes would let it through.
        Put(town, "../patched/secret", "secret");
        Assert.EndsWith("\r\n\r\npack", await Raw(town, "GET /patch/1.0.1/a%24@.ab"));
        // HEAD has to announce the four bytes of the file and then end after the headers, without
        // the body.
        Assert.Matches("(?s)200 OK.*Content-Length: 4\r\n.*\r\n$", await Raw(town, "HEAD /patch/1.0.1/a$@.ab"));
        Assert.Equal(HttpStatusCode.MethodNotAllowed, await new Guest(town).Status(HttpMethod.Post, "/patch/1.0.1/a$@.ab"));
        string[] tricks = ["", "1.0.1", "../server.db", "%2e%2e/server.db", "..%2fserver.db", "..%5cserver.db", "../patched/secret", town.Folder + "/server.db", "a%00", new('x', 5000)];
        foreach (var trick in tricks) Assert.Matches("^HTTP/1.1 40[04]", await Raw(town, "GET /patch/" + trick));
    }

    static void Put(Town town, string name, string text)
    {
        // GetFullPath resolves the dots, which is how a test can place a file outside the patch
        // folder.
        var file = Path.GetFullPath(Path.Combine(town.Folder, "patch", name));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>A client library would tidy the address.</summary>
    static async Task<string> Raw(Town town, string line)
    {
        var address = new Uri(town.Server.Address);
        using var socket = new TcpClient(address.Host, address.Port);
        // Connection: close makes the server end the stream; without it ReadToEndAsync would wait
        // on an open connection.
        socket.GetStream().Write(Encoding.ASCII.GetBytes($"{line} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\n\r\n"));
        return await new StreamReader(socket.GetStream()).ReadToEndAsync();
    }
}
