/*
 * Reads and writes whole files, passing the bytes through the same Encryption.xor call in both
 * directions. The text loaders all end in loadFile, where a failed read becomes null;
 * loadUTF8String turns that into an empty text, so its callers can't tell a missing file from an
 * empty one. Writing goes through saveFile, which fills a neighbouring file and then renames it.
 * The instance is shared and made on first use.
 */
using System;
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Text;
using Engine;

namespace Corvel;

/// <summary>Whole files of the device. Reading never fails: what can't be read is nothing.</summary>
public sealed class FileUtil
{
    static FileUtil? _instance;

    /// <summary>
    /// Hands over a callback that drops the shared instance, so the next getInstance makes a new
    /// one.
    /// </summary>
    static FileUtil() => FreshStart.Join(() => _instance = null);

    public static FileUtil getInstance() => _instance ??= new FileUtil();

    public static string GetStreamingPath(bool useForWWW = false) => FilePathHelper.GetPlatformStreamingPath(useForWWW);

    public byte[]? loadFile(string file_path)
    {
        try
        {
            // Sharing for read and write lets this open succeed while another handle is still
            // writing the file.
            using var file = new FileStream(file_path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var data = new byte[file.Length];
            // If the file shrinks after its length was taken, this throws an EndOfStreamException,
            // which is an IOException and so ends as null.
            file.ReadExactly(data);
            return Encryption.xor(data);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return null;
        }
    }

    public bool tryLoadFile(string file_path, [NotNullWhen(true)] out byte[]? file_data) => (file_data = loadFile(file_path)) is not null;

    public string? loadFileString(string file_path) => loadFile(file_path) is { } data ? Encoding.UTF8.GetString(data) : null;

    public string loadUTF8String(string file_path) => loadFileString(file_path) ?? "";

    /// <summary>The old file stays whole until the new one is. False when it could not be written.</summary>
    public bool saveFile(string file_path, byte[] file_data)
    {
        var beside = file_path + ".new";
        try
        {
            // Create truncates a ".new" file that an interrupted save left behind.
            using (var file = new FileStream(beside, FileMode.Create))
            {
                file.Write(Encryption.xor(file_data));
                // The bytes must reach the disk before the rename; otherwise a power cut could
                // leave the final name on incomplete data.
                file.Flush(flushToDisk: true);
            }
            // Comes after the using block because Windows refuses to move a file that this stream
            // still holds open.
            File.Move(beside, file_path, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Write(LogKind.Error, $"{file_path} cannot be written: {e.Message}");
            return false;
        }
    }

    public bool saveFileString(string file_path, string file_data_str) => saveFile(file_path, Encoding.UTF8.GetBytes(file_data_str));

    /// <summary>Makes the folder anew, without contents. False when that fails.</summary>
    public static bool EmptyFolder(string folder)
    {
        try
        {
            // Directory.Delete throws on a missing folder, so a first call with no folder goes
            // straight to creating it.
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Error, $"{folder} cannot be emptied: {e.Message}");
            return false;
        }
    }

    public void deleteFile(string file_path)
    {
        // Unlike in saveFile, a file that is locked or protected throws to the caller.
        if (File.Exists(file_path)) File.Delete(file_path);
    }

    public string LoadPatchTextAsset(string fileName) => loadUTF8String(FilePathHelper.PATCH_GAME_RES_DIR + fileName);

    public string LoadModulePatchTextAsset(string moduleName, string fileName) =>
        loadUTF8String(FilePathHelper.PATCH_GAME_RES_MODULE_DIR + moduleName + "/" + fileName);

    /// <summary>The updated copy where there is one, else the shipped one.</summary>
    public string LoadStreamOrPatchTextAsset(string fileName)
    {
        // An empty path means there is no updated copy, and the shipped one is read.
        var patched = FilePathHelper.GetPatchFilePath(fileName);
        return loadUTF8String(patched.Length > 0 ? patched : GetStreamingPath() + fileName);
    }
}
