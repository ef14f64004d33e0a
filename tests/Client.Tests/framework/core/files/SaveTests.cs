/*
 * Checks what is written to the player's disk: encrypted entries, whole files and the log. Each
 * test works in the data folder of its own ClientApp, and the messages collected in Said show
 * which failures were reported. Entries go through EncryptLocalSave, which hashes the name and
 * encrypts the value before storing them. To make writing fail on any system, a test puts a folder
 * where the code wants to write a file.
 */
using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.core.files;

public sealed class SaveTests : IDisposable
{
    readonly ClientApp _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Names_and_values_are_unreadable_on_disk()
    {
        EncryptLocalSave.SetString("friend", "Rosalind");
        EncryptLocalSave.SetInt("gems", 7);
        EncryptLocalSave.SetFloat("rate", 0.1f);
        // An empty text is a stored value: reading it gives "" and not the fallback.
        EncryptLocalSave.SetString("note", "");
        EncryptLocalSave.Save();
        var stored = File.ReadAllText(_app.DataFolder + "/saved.json");
        Assert.DoesNotContain("friend", stored);
        Assert.DoesNotContain("Rosalind", stored);
        Assert.Equal(("Rosalind", 7, 0.1f, ""), (EncryptLocalSave.GetString("friend", "?"), EncryptLocalSave.GetInt("gems", -1), EncryptLocalSave.GetFloat("rate", 1), EncryptLocalSave.GetString("note", "?")));
        // The fallback is for missing entries only. "friend" exists but holds no number, so GetInt
        // returns 0 and not the 5.
        Assert.Equal((-1, 0), (EncryptLocalSave.GetInt("missing", -1), EncryptLocalSave.GetInt("friend", 5)));
    }

    /// <summary>Stores written elsewhere with the same key must stay readable.</summary>
    [Fact]
    public void The_cipher_is_the_agreed_one()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", EncryptLocalSave.GetHash(""));
        // 16 bytes take 24 Base64 characters and 32 bytes take 44. So 16 letters fill one block
        // with no further block for padding, 17 need two, and an empty text stays empty.
        Assert.Equal(new[] { 0, 24, 24, 44 }, new[] { 0, 1, 16, 17 }.Select(x => EncryptLocalSave.Encrypt(new string('x', x)).Length));
        Assert.Equal("BKcnNKAL7K4JgmUX6xV1Cg==", EncryptLocalSave.Encrypt("Sprigchest"));
    }

    [Theory]
    [InlineData("no Base64!")]
    [InlineData("AAAA")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAA==")]
    public void A_damaged_entry_counts_as_missing(string damaged)
    {
        // Writes below EncryptLocalSave, under the hashed name, so that its own reading code meets
        // the damage. Each of the two reads returns the fallback and logs one message, while
        // Decrypt called directly throws.
        KeyStore.Set(EncryptLocalSave.GetHash("gems"), damaged);
        Assert.Equal(5, EncryptLocalSave.GetInt("gems", 5));
        Assert.Equal("none", EncryptLocalSave.GetString("gems", "none"));
        Assert.Equal(2, _app.Said.Count);
        Assert.ThrowsAny<Exception>(() => EncryptLocalSave.Decrypt(damaged));
    }

    [Fact]
    public void A_file_is_whole_or_the_old_one()
    {
        var files = FileUtil.getInstance();
        var path = _app.DataFolder + "/note.txt";
        Assert.True(files.saveFileString(path, "old"));
        // New text goes to a neighbour ending in .new first. With a folder of that name in the way
        // the save fails before it touches the old file.
        Directory.CreateDirectory(path + ".new"); // nothing can be written there
        Assert.False(files.saveFileString(path, "new"));
        Assert.Equal("old", files.loadUTF8String(path));
        Assert.False(files.tryLoadFile(path + "x", out _));
        Assert.Equal("", files.loadUTF8String(path + "x"));
    }

    [Fact]
    public void The_log_file_grows_and_a_full_disk_stops_nobody()
    {
        var file = _app.DataFolder + "/outlog.txt";
        // Removes what the app has logged so far, so the file holds just the one entry.
        File.Delete(file);
        Log.Write(LogKind.Warning, "abc");
        Assert.Equal("abc\r\n\r\n", File.ReadAllText(file));
        File.Delete(file);
        Directory.CreateDirectory(file); // nothing can be written there
        // Console.Error belongs to the whole process, so the finally block puts it back even if
        // writing throws.
        var (console, told) = (Console.Error, new StringWriter());
        Console.SetError(told);
        try
        {
            Log.Write(LogKind.Warning, "abc");
        }
        finally
        {
            Console.SetError(console);
        }
        Assert.Equal(["Warning: abc", "Warning: abc"], _app.Said);
        // The failure is told once on the error output and does not go through the log, which
        // would fail again.
        Assert.StartsWith("The log cannot be written", Assert.Single(told.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }
}
