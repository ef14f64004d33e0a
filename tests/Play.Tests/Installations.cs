/*
 * Runs the built program as a process of its own, from a temporary copy that keeps the
 * repository's relative paths. The constructor copies the game and its packs, so each test may
 * damage them and leave the real ones alone. Tests then spoil a pack, the data folder or the disk,
 * and judge the exit code and the words that the process leaves. The test of the play script links
 * the rest of what it needs instead of copying it.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using Xunit;

namespace Play.Tests;

/// <summary>A copy of the program with its packs, damaged for real.</summary>
[Collection("programs")]
public sealed class Installations : IDisposable
{
    const string GAME = "src/Game/bin/Release/net10.0";

    /// <summary>
    /// The packs lie two folders below the root, in artifacts/packs.
    /// </summary>
    static readonly string ROOT = Path.GetFullPath(Path.Combine(Packs.Folder(), "../.."));

    readonly TempFolder _copy = new();

    public Installations()
    {
        Copy(GAME);
        Copy("artifacts/packs");
    }

    string Program => $"{_copy.Path}/{GAME}/Sprigchest.dll";
    string Data => _copy.Path + "/data";

    public void Dispose() => _copy.Dispose();

    [Theory]
    [InlineData("AssetsBundle", "half")]
    [InlineData("assets_res_bundleres_uiprefabs_main.ab", "half")]
    [InlineData("assets_res_bundleres_uiprefabs_equipment.ab", "gone")]
    [InlineData("assets_res_bundleres_config.ab", "one byte")]
    [InlineData("assets_res_bundleres_config_lang.ab", "half")]
    [InlineData("builtin$.ab", "one byte")]
    [InlineData("assets_version_info.txt", "half")]
    public async Task A_damaged_pack_is_named_with_its_repair(string pack, string how)
    {
        var file = Damage(pack, how);
        var (code, line) = await Programs.LastWords("dotnet", Program, "--data", Data);
        Assert.True(code == 1 && line.Contains($"“{file}” is damaged") && line.Contains("./play"), line);
    }

    /// <summary>The packer and the game are the real ones; only the compiler is spared.</summary>
    [Fact]
    public async Task The_play_script_builds_once_and_repairs_by_itself()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The script is for Linux.");
        foreach (var path in (string[])["play", "global.json", "Directory.Build.props", "Directory.Build.targets", "assets", ".git", "artifacts/packer/made",
            "build/system.sh", "build/Packer/bin", "src/Client/bin"]) Link(path);
        // The exported function takes the place of dotnet in the play script too. Restore and
        // build merely touch the game's folder, as if something had been made; other commands go
        // to the real one. $0 is the copy's path, handed over after the script.
        const string script = """
            dotnet() { case $1 in restore | build) touch "$HERE/src/Game" ;; *) command dotnet "$@" ;; esac; }
            export -f dotnet
            HERE=$0 "$0/play" --data "$0/data" --shot "$0/shot.png"
            """;
        Assert.Contains("Compiling", await Play());
        // The second run finds nothing to do, so no line of progress may appear.
        Assert.DoesNotContain("...", await Play());
        Damage("assets_res_bundleres_uiprefabs_main.ab", "half");
        Damage("assets_res_bundleres_config.ab", "one byte");
        Assert.StartsWith("Repairing", await Play());

        async Task<string> Play()
        {
            var (code, output, errors) = await Programs.Run("bash", "-c", script, _copy.Path);
            Assert.True(code == 0, errors);
            return output;
        }
    }

    [Fact]
    public async Task A_data_folder_that_is_a_file_ends_it_with_one_sentence()
    {
        File.WriteAllText(Data, "");
        var (code, _, errors) = await Programs.Run("dotnet", Program, "--data", Data);
        Assert.Equal(1, code);
        // Single demands that the whole error output is one line, so a stack trace would fail
        // here.
        Assert.StartsWith($"The game can't keep its data in “{Data}”", Assert.Single(errors.TrimEnd().Split('\n')));
    }

    /// <summary>On a small disk of its own. The last one fills up when the game has begun to start.</summary>
    [Theory]
    [InlineData("ro", "", "nothing can be written")]
    [InlineData("size=64k", "", "the disk is full")]
    [InlineData("size=8m", "| { read -r _; cat /dev/zero > $1/filler 2> /dev/null; cat; }", "the disk is full")]
    public async Task A_disk_that_takes_nothing_is_told(string disk, string meanwhile, string told)
    {
        Directory.CreateDirectory(Data);
        var mount = $"mount -t tmpfs -o {disk} none $1";
        // The mount is tried alone first. A system that forbids it skips the test, and a failure
        // afterwards is the game's.
        Assert.SkipUnless(File.Exists("/usr/bin/unshare") && (await Unshared(mount)).Code == 0, "This system lets no test mount a disk.");
        // In the last case the pipe's reader waits for the game's first line, fills the disk and
        // then passes on the rest. Without pipefail the exit code would be that of the reader and
        // not of the game.
        var (code, line) = await Unshared($"set -o pipefail; {mount} && dotnet $0 --data $1 {meanwhile}");
        Assert.True(code == 1 && line.Contains(told), line);

        // The command gets a mount namespace of its own, in which it counts as root, so the small
        // disk vanishes with it. In the script $0 is the program and $1 the data folder.
        Task<(int Code, string Line)> Unshared(string script) => Programs.LastWords("unshare", "-rm", "bash", "-c", script, Program, Data);
    }

    string Damage(string pack, string how)
    {
        var file = $"{_copy.Path}/artifacts/packs/{pack}";
        var bytes = File.ReadAllBytes(file);
        // The flipped byte is the first one that "half" cuts off: of 9 bytes number 4 is flipped
        // and 0 to 3 are kept. So a halved file is merely short, with no wrong byte in it. The
        // file must not be empty.
        bytes[bytes.Length / 2] ^= 0xFF;
        if (how == "gone") File.Delete(file);
        else File.WriteAllBytes(file, how == "half" ? bytes[..(bytes.Length / 2)] : bytes);
        return file;
    }

    void Copy(string folder)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(ROOT, folder), "*", SearchOption.AllDirectories))
            File.Copy(file, Place(Path.GetRelativePath(ROOT, file)));
    }

    void Link(string path)
    {
        // A path that does not exist here is passed over, so the script meets the same gap in the
        // copy.
        if (Path.Exists(Path.Combine(ROOT, path))) File.CreateSymbolicLink(Place(path), Path.Combine(ROOT, path));
    }

    string Place(string path)
    {
        var place = Path.Combine(_copy.Path, path);
        // Neither copying nor linking makes the parent folders.
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        return place;
    }
}
