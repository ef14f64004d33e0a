/*
 * Checks which sounds and tunes the audio managers really start, using short silent clips and a
 * clock that the tests move on. Effects go mostly through Play, which notes in _ended each name
 * whose callback has run, while Heard lists what was started; comparing the two tells a refused
 * sound from one that was merged or has finished. Music is loaded in the background, so a test
 * calls Settle before it looks. Init starts the loading tune, and tests that don't call it hear
 * only what they play themselves.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class SoundTests : IDisposable
{
    /// <summary>Silence of 1.365 seconds.</summary>
    const string CLIP = "SPRO\u0001\0\0\0\0\u0001\0";

    /// <summary>
    /// There are 31 effects because 30 may sound at once and one more is needed to be refused.
    /// MAIN_BGM names the same tune twice, so it makes no difference to the tests which of the two
    /// is taken.
    /// </summary>
    static readonly (string, string)[] Assets =
    [
        .. Enumerable.Range(1, 31).Select(x => ($"Assets/Res/BundleRes/Audio/SFX/s{x}.opus", CLIP)),
        .. new[] { "loading", "fields", "fight" }.Select(x => ($"Assets/Res/BundleRes/Audio/Music@/{x}.opus", CLIP)),
        ("Assets/Res/BundleRes/Config/cfg_sound_name.csv", "LOADING_BGM,MAIN_BGM\nloading.opus,fields.opus|fields.opus" + string.Concat(Enumerable.Repeat(",s1.opus", 24)) + "\n"),
    ];

    readonly List<string> _ended = [];
    /// <summary>
    /// Not readonly: one test disposes of the app and starts another on the saved data. Dispose
    /// then ends whichever is current.
    /// </summary>
    ClientApp _app = new(assets: Assets);

    static AudioManager Audio => AudioManager.Instance!;

    IEnumerable<string> Heard => _app.Screen.SoundsStarted;

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Thirty_effects_sound_at_once_and_one_more_after_they_have_ended()
    {
        for (var i = 1; i <= 31; i++) Play($"s{i}.opus");

        Assert.Equal(30, Heard.Count());
        _app.Screen.Run(1.5f);
        // Running 1.5 seconds outlasts the clip of 1.365. Only 30 callbacks came, so a refused
        // sound doesn't report an end, and the free places can be used again.
        Assert.Equal(30, _ended.Count);
        Play("s31.opus");
        Assert.Equal("s31.opus", Heard.Last());
    }

    [Fact]
    public void A_second_burst_of_effects_makes_no_garbage()
    {
        // The names are built before the measuring, and Play is avoided because its lambda would
        // allocate a delegate on each call.
        var names = Enumerable.Range(1, 30).Select(x => $"s{x}.opus").ToArray();
        var least = long.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var name in names) SoundManager.Instance.PlaySound(name, false, 1, 0);
            // The least of five rounds counts, so a first round that still fills pools does no
            // harm. Run stands outside the measured stretch and lets the sounds end before the
            // next round.
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before); // a collection in the middle counts a whole page
            _app.Screen.Run(1.5f);
        }
        Assert.InRange(least, 0, 1200); // what the test's own list of sounds takes
    }

    [Fact]
    public void The_same_sound_twice_in_a_frame_is_one()
    {
        Play("s1.opus");
        Play("s1.opus");
        _app.Step(1 / 60f);
        Play("s1.opus");

        // The second call in the same frame starts nothing, but its callback still runs at the
        // end: two starts and three callbacks.
        Assert.Equal(2, Heard.Count());
        _app.Screen.Run(1.5f);
        Assert.Equal(["s1.opus", "s1.opus", "s1.opus"], _ended);
    }

    [Fact]
    public void A_callback_that_stops_its_own_sound_runs_once()
    {
        Audio.PlaySound("s1.opus", false, 1, 0, name =>
        {
            _ended.Add((string)name!);
            // Stopping the sound from inside its own end callback must not call that callback
            // again.
            Audio.StopSound("s1.opus");
        }, "s1.opus");
        _app.Screen.Run(1.5f);
        Assert.Equal(["s1.opus"], _ended);
    }

    [Fact]
    public void A_sound_that_waits_for_its_delay_outlives_a_pause()
    {
        Audio.PlaySound("s1.opus", false, 1, 0.5f);
        Play("s2.opus");
        Audio.PauseAllSound();
        // Two seconds are longer than the delay of 0.5 and than the whole clip, yet nothing starts
        // or ends during the pause.
        _app.Screen.Run(2);
        Assert.Equal(["s2.opus"], Heard);
        Assert.Empty(_ended);

        Audio.UnPauseAllSound();
        // A single frame is enough for the start, so the delay has run out during the pause and
        // only the start was held back. s1 has no callback, which is why _ended names s2 alone.
        _app.Step(1 / 60f);
        Assert.Equal(["s2.opus", "s1.opus"], Heard);
        _app.Screen.Run(1.5f);
        Assert.Equal(["s2.opus"], _ended);
    }

    [Fact]
    public void A_limited_sound_refuses_its_name_until_its_time_is_over()
    {
        Audio.PlaySound("s1.opus", false, 1, 0, timeLimit: 2);
        // After 1.8 seconds the clip of 1.365 is over, but the limit of 2 still holds the name. At
        // 2.1 it is free. The name is matched without regard to case.
        _app.Screen.Run(1.8f);
        Play("s1.opus");
        Assert.True(Audio.IsSoundPlaying("S1.opus"));
        Assert.Single(Heard);

        _app.Screen.Run(0.3f);
        Play("s1.opus");
        Assert.Equal(2, Heard.Count());
    }

    [Fact]
    public void A_missing_sound_is_silence_and_one_line()
    {
        Play("none.opus");
        Play("none.opus");

        Assert.Empty(Heard);
        Assert.Single(_app.Said, x => x.Contains("none.opus", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void The_music_that_plays_is_not_begun_again()
    {
        SoundManager.Instance.Init();
        Settle();
        // Init has already begun this tune, so asking for it with another capital letter must not
        // start it anew.
        SoundManager.Instance.PlayBgMusic("Loading.opus", false, true, 1, 0);
        Settle();
        Assert.Equal(["loading"], Heard);

        SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.MAIN_BGM, true, true, 1, 0);
        Settle();
        SoundManager.Instance.PlayBgMusic("fight.opus", false, true, 1, 0);
        Settle();
        SoundManager.Instance.ResumeLastBgMusic();
        Settle();
        // Resuming goes back to fields, the tune before fight, and counts as a new start.
        Assert.Equal(["loading", "fields", "fight", "fields"], Heard);
    }

    [Fact]
    public void A_tune_goes_on_where_it_was_left()
    {
        foreach (var tune in (string[])["fields.opus", "fight.opus", "fields.opus"])
        {
            SoundManager.Instance.PlayBgMusic(tune, false, true, 1, 0);
            Settle();
            _app.Screen.Run(1);
        }
        var sources = new List<AudioSource>();
        Audio.GameObject.GetAllBelow(sources);
        // Each turn lasts 0.3 + 1 seconds. Two turns of fields add up to about 2.6, whereas a
        // restart would leave about 1.3. Played may exceed the clip's length, so it isn't the
        // position within the clip.
        Assert.InRange(sources.Single(x => x.Clip?.Name == "fields").Played, 2, 3);
    }

    [Fact]
    public void Each_player_keeps_his_switches()
    {
        var sounds = SoundManager.Instance;
        User.Instance.Uid = "7";
        sounds.Init();
        sounds.SetMusicOnOff(false);
        sounds.SetSoundOnOff(false);
        sounds.PlaySound("s1.opus", false, 1, 0);
        sounds.PlayBgMusic("fields.opus", true, true, 1, 0);
        Settle();
        // With the switches off, an effect isn't started at all, while music starts at volume 0
        // and so can be heard as soon as it is switched on.
        Assert.Equal((0, "loading fields"), (Audio.CurrentMusicVolume, string.Join(' ', Heard))); // unheard, until he switches it on

        var data = System.IO.Directory.CreateTempSubdirectory("sprigchest-kept-").FullName;
        LocalSave.Save();
        // The save files are copied before the app is disposed of, and the second app reads the
        // copy.
        foreach (var file in System.IO.Directory.GetFiles(_app.DataFolder)) System.IO.File.Copy(file, System.IO.Path.Combine(data, System.IO.Path.GetFileName(file)));
        _app.Dispose();
        _app = new ClientApp(data: data, assets: Assets);

        // No Uid is set yet, so these are the defaults and not the settings of player 7. Init must
        // run again after the Uid changes to fetch that player's switches.
        SoundManager.Instance.Init();
        Assert.True(SoundManager.Instance.GetMusicOnOff());
        Assert.Equal((1, 0.5f, false), (Audio.MusicVolume, Audio.SoundVolume, Audio.SoundMuted));
        User.Instance.Uid = "7";
        SoundManager.Instance.Init();
        Assert.Equal((false, false), (SoundManager.Instance.GetMusicOnOff(), SoundManager.Instance.GetSoundOnOff()));
        Assert.Equal((0, 0), (Audio.CurrentMusicVolume, Audio.CurrentSoundVolume));
        System.IO.Directory.Delete(data, recursive: true);
    }

    void Play(string name) => Audio.PlaySound(name, false, 1, 0, x => _ended.Add((string)x!), name);

    /// <summary>Music is loaded in the background.</summary>
    void Settle() => _app.Screen.Run(0.3f);
}
