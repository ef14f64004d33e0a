using System.Collections.Generic;
using Corvel;

/// <summary>The one way in which the game makes sound. Keeps the player's switches and the music to return to after a fight.</summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    const string KEY_BGM_VOLUME = "bgm_volume", KEY_SOUND_VOLUME = "sound_volume", KEY_BGM_ONOFF = "bgm_onoff", KEY_SOUND_ONOFF = "sound_onoff";

    bool _bg_music_on = true, _sfg_music_on = true;
    SoundConfig? _last_sound;

    static AudioManager? Audio => AudioManager.Instance;

    /// <summary>Runs twice: before anybody has signed in with the defaults, afterwards with the player's own settings.</summary>
    public void Init()
    {
        _bg_music_on = EncryptLocalSave.GetInt(GetLocalKey(KEY_BGM_ONOFF), 1) > 0;
        _sfg_music_on = EncryptLocalSave.GetInt(GetLocalKey(KEY_SOUND_ONOFF), 1) > 0;
        if (Audio is { } audio)
        {
            audio.MusicVolume = EncryptLocalSave.GetFloat(GetLocalKey(KEY_BGM_VOLUME), 1);
            audio.SoundVolume = EncryptLocalSave.GetFloat(GetLocalKey(KEY_SOUND_VOLUME), 0.5f);
            audio.MusicMuted = !_bg_music_on;
            audio.SoundMuted = !_sfg_music_on;
        }
        PlayBgMusic(SoundNameConfig.Instance.LOADING_BGM, false, true, 1, 0);
    }

    /// <param name="audio_name">Out of <see cref="SoundNameConfig"/> or a sound column of another table.</param>
    /// <param name="loop">Until it is stopped.</param>
    /// <param name="volume">Changes nothing.</param>
    /// <param name="delay">Seconds.</param>
    public void PlaySound(string audio_name, bool loop, float volume, float delay)
    {
        if (_sfg_music_on) Audio?.PlaySound(audio_name, loop, volume, delay);
    }

    /// <summary>With record, <see cref="ResumeLastBgMusic"/> comes back to it. Music that is off goes on unheard, so that switching it on brings the right tune.</summary>
    public void PlayBgMusic(string audio_name, bool record, bool loop, float volume, float delay)
    {
        if (record) _last_sound = new SoundConfig(audio_name, loop, volume, delay);
        Audio?.PlayMusic(audio_name, loop, volume, delay);
    }

    /// <summary>One of them, by chance.</summary>
    public void PlayBgMusic(IReadOnlyList<string> audio_name_array, bool record, bool loop, float volume, float delay)
    {
        if (audio_name_array.Count > 0) PlayBgMusic(audio_name_array[MathUtil.Random(0, audio_name_array.Count)], record, loop, volume, delay);
    }

    public void ResumeLastBgMusic()
    {
        if (_last_sound is { } last) PlayBgMusic(last.Audio_Name, false, last.Loop, last.Volume, last.Delay);
    }

    public void StopCurrentBgMusic() => Audio?.StopMusic();

    public void PauseBgMusic() => Audio?.PauseMusic();

    public void ResumeBgMusic() => Audio?.UnPauseMusic();

    /// <summary>Effects too, as while an advert plays.</summary>
    public void PauseAllMusic()
    {
        PauseBgMusic();
        if (_sfg_music_on) Audio?.PauseAllSound();
    }

    public void ResumeAllMusic()
    {
        ResumeBgMusic();
        if (_sfg_music_on) Audio?.UnPauseAllSound();
    }

    public bool GetMusicOnOff() => _bg_music_on;
    public bool GetSoundOnOff() => _sfg_music_on;

    public void SetMusicOnOff(bool is_on)
    {
        _bg_music_on = is_on;
        if (Audio is { } audio) audio.MusicMuted = !is_on;
        EncryptLocalSave.SetInt(GetLocalKey(KEY_BGM_ONOFF), is_on ? 1 : 0);
    }

    public void SetSoundOnOff(bool is_on)
    {
        _sfg_music_on = is_on;
        if (Audio is { } audio) audio.SoundMuted = !is_on;
        EncryptLocalSave.SetInt(GetLocalKey(KEY_SOUND_ONOFF), is_on ? 1 : 0);
    }

    public static float GetMusicVolume() => Audio?.MusicVolume ?? 0;
    public static float GetSoundVolume() => Audio?.SoundVolume ?? 0;

    public static void SetMusicVolume(float volume)
    {
        if (Audio is { } audio) audio.MusicVolume = volume;
        EncryptLocalSave.SetFloat(GetLocalKey(KEY_BGM_VOLUME), volume);
    }

    public static void SetSoundVolume(float volume)
    {
        if (Audio is { } audio) audio.SoundVolume = volume;
        EncryptLocalSave.SetFloat(GetLocalKey(KEY_SOUND_VOLUME), volume);
    }

    /// <summary>Each player has settings of his own.</summary>
    public static string GetLocalKey(string name) => User.Instance.Uid + "_" + name;

    /// <summary>The music to return to.</summary>
    sealed record SoundConfig(string Audio_Name, bool Loop, float Volume, float Delay);
}
