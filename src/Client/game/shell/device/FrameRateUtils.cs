/*
 * Decides frame rate and quality, applies them to Device and saves them. InitializeFrameRate takes
 * the saved pair if it is complete; otherwise Advise derives one from the DeviceConfig row that
 * Find picks. Either way the result goes through SetFrameRateModeFlag, which keeps flags, device
 * and save in step.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Engine;

/// <summary>Frame rate and quality: as the player chose, and before that as the device table advises.</summary>
public static class FrameRateUtils
{
    const string KEY_HIGH_FPS = "high_fps_mode", KEY_HIGH_QUALITY = "high_quality_mode";
    const int ANDROID_ROW = 1000, IPHONE_ROW = 100;

    internal enum Os { Desktop, Android, IPhone }

    internal readonly record struct Machine(Os Os, string Model, string Version, int MemoryMb, bool HasNotch);

    /// <summary>
    /// Resets the flags in memory only; the saved choice stays.
    /// </summary>
    static FrameRateUtils() => FreshStart.Join(() => (IsHighFPS, IsHighQuality) = (false, false));

    public static bool IsHighFPS { get; private set; }
    public static bool IsHighQuality { get; private set; }

    /// <summary>Keeps what it decides, so the table counts on the first start only.</summary>
    public static void InitializeFrameRate()
    {
        // The setters save only 0 or 1, so -1 means never saved. If either value is missing, both
        // are advised anew. Os.Desktop is passed, for which Find has no row, so the advice is high
        // for both.
        var (fps, quality) = (LocalSave.GetInt(KEY_HIGH_FPS, -1), LocalSave.GetInt(KEY_HIGH_QUALITY, -1));
        var (is_high_fps, is_high_quality) = fps != -1 && quality != -1
            ? (fps > 0, quality > 0)
            : Advise(new(Os.Desktop, Device.Facts.Model, SystemVersion(), Device.Facts.MemoryMb, NotchAdapter.HasNotch()));
        SetFrameRateModeFlag(is_high_fps, is_high_quality);
    }

    public static void SetFrameRateModeFlag(bool isHighFps, bool isHighQuality)
    {
        SetFrameRateModeFlag(isHighFps);
        IsHighQuality = isHighQuality;
        Device.Quality = isHighQuality ? 2 : 0;
        LocalSave.SetInt(KEY_HIGH_QUALITY, isHighQuality ? 1 : 0);
    }

    /// <summary>
    /// Leaves quality as it is, in memory and in the save.
    /// </summary>
    public static void SetFrameRateModeFlag(bool isHighFps)
    {
        IsHighFPS = isHighFps;
        Device.FrameRate = isHighFps ? 60 : 30;
        LocalSave.SetInt(KEY_HIGH_FPS, isHighFps ? 1 : 0);
    }

    /// <summary>
    /// Reads the save, not IsHighFPS, and counts a missing value as high.
    /// </summary>
    public static bool GetFrameRateModelFlag() => LocalSave.GetInt(KEY_HIGH_FPS, 1) > 0;

    /// <summary>Old systems and small memories get less than their row allows.</summary>
    internal static (bool Fps, bool Quality) Advise(Machine machine)
    {
        if (Find(machine) is not { } row) return (true, true);
        var is_android = machine.Os == Os.Android;
        var version = new Corvel.Version(machine.Version);
        var before_8 = version.isOlderThan(new("8.0.0"));
        // Android 7.1 with 4000 MB is slow but not plain, so it loses only the high frame rate;
        // with 3000 MB it loses both.
        var is_slow = row.model.StartsWith("iPhone10", StringComparison.Ordinal) && machine.HasNotch || is_android && (before_8 || machine.MemoryMb < 4201);
        var is_plain = is_android && (version.isOlderThan(new("7.0.0")) || before_8 && machine.MemoryMb < 3201);
        // The checks can only take away what the row allows, never add to it.
        return (row.high_fps_mode && !is_slow, row.high_quality_mode && !is_plain);
    }

    static DeviceConfig? Find(Machine machine)
    {
        if (machine.Os == Os.Desktop) return null;
        try
        {
            var is_android = machine.Os == Os.Android;
            // "iPhone10,3" becomes "iPhone10" and must equal the row's model; on Android a
            // matching start is enough, and the first such row wins.
            var family = machine.Model.Split(',')[0];
            foreach (var row in DeviceConfig.ConfigMap.Values)
                if (row.model.Length > 0 && (is_android ? machine.Model.StartsWith(row.model, StringComparison.Ordinal) : row.model == family)) return row;
            return DeviceConfig.Get(is_android ? ANDROID_ROW : IPHONE_ROW);
        }
        catch (FormatException e)
        {
            Log.Write(e); // a damaged table advises nothing
            return null;
        }
    }

    static string SystemVersion()
    {
        try
        {
            // A missing version gives empty text, while an answer that is no JSON object counts as
            // 1.0.0.
            return JsonNode.Parse(PlatformHelper.GetDeviceInfo()) is JsonObject info ? info["version"]?.ToString() ?? "" : "1.0.0";
        }
        catch (JsonException)
        {
            return "1.0.0";
        }
    }
}
