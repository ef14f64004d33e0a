/*
 * Plays effects and voices on pooled channels, and music on a single channel of its own. PlaySound
 * puts a channel into spawnedAudio; EachFrame starts it when its delay is over, ends it when its
 * clip has run out, and moves it to despawnedAudio for reuse. Ending a channel only marks it and
 * calls its endDel; DespawnEndAudios takes it out of the list later, so that a walk over the list
 * is not upset. Music is loaded through AssetManager, which answers in OnAssetLoadReceive, and
 * that starts the tune where it was last left.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Engine;

namespace Corvel;

/// <summary>One channel of music and up to thirty of sound effects.</summary>
public sealed class AudioManager : SingletonBehaviour<AudioManager>, IAssetLoaderReceiver
{
    const int AudioSourceClipLimit = 30;
    const string baseSoundPath = "Assets/Res/BundleRes/Audio/SFX/", baseMusicPath = "Assets/Res/BundleRes/Audio/Music@/";

    /// <summary>Effects by name: they stay loaded.</summary>
    readonly Dictionary<string, AudioClip> _clips = [];
    /// <summary>Seconds of each tune that was left: it goes on from there, or its beginning would be heard over and over.</summary>
    readonly Dictionary<string, double> _left_at = [];
    /// <summary>
    /// An effect channel is in one of the two lists: in use, which includes ended ones until the
    /// next sweep, or idle. The music channel is in neither, so EachFrame does not touch it.
    /// </summary>
    readonly List<AudioConfig> spawnedAudio = [], despawnedAudio = [];
    readonly List<string> dialogspwan = [];
    /// <summary>
    /// Made at the first request and then kept. It also goes along with each load as user data, by
    /// which the answer is recognised.
    /// </summary>
    AudioConfig? musicConfig;

    public delegate void PlayAudioDelegate(object? userData);

    public enum PlayState { NotStart = 0, Normal = 1, Pause = 2, End = 3 }

    /// <summary>
    /// A change reaches the channels in use at once. An idle channel gets the current volume when
    /// it is next taken.
    /// </summary>
    public float SoundVolume { get; set { if (field != value) { field = value; ApplyVolumes(); } } } = 1;
    public bool SoundMuted { get; set { if (field != value) { field = value; ApplyVolumes(); } } }
    public float MusicVolume { get; set { if (field != value) { field = value; ApplyVolumes(); } } } = 1;
    public bool MusicMuted { get; set { if (field != value) { field = value; ApplyVolumes(); } } }

    /// <summary>
    /// Muting sets the channels to 0 but does not stop them, and SoundVolume keeps its value for
    /// the time after.
    /// </summary>
    public float CurrentSoundVolume => SoundMuted ? 0 : SoundVolume;
    public float CurrentMusicVolume => MusicMuted ? 0 : MusicVolume;

    public override void Initialize()
    {
        base.Initialize();
        AudioSource.MasterVolume = 1;
    }

    // ---- effects ----

    /// <param name="audioName">A file of the effects' folder.</param>
    /// <param name="loop">Until it is stopped.</param>
    /// <param name="volume">Changes nothing: all effects have one volume.</param>
    /// <param name="delay">Seconds of game time.</param>
    /// <param name="endDel">Called at the end, unless no channel is free.</param>
    /// <param name="userData">For endDel.</param>
    /// <param name="timeLimit">Seconds in which the same name is refused.</param>
    public void PlaySound(string audioName, bool loop, float volume, float delay, PlayAudioDelegate? endDel = null, object? userData = null, float timeLimit = 0)
    {
        // A refused call is dropped whole, its endDel included: with a timeLimit of 0.5, a repeat
        // after 0.3 seconds does nothing.
        if (string.IsNullOrEmpty(audioName) || GetPlayingSound(audioName) is { timeLimit: > 0 }) return;
        // A clip in the dictionary may have been destroyed meanwhile, so it is tested and loaded
        // again if need be. A failed load is not stored, and the next call tries anew.
        if (!_clips.TryGetValue(audioName, out var clip) || !clip.IsAlive())
        {
            clip = Load(baseSoundPath + audioName, audioName);
            if (clip is null) return;
            _clips[audioName] = clip;
        }
        PlaySound(clip, loop, volume, delay, endDel, userData, timeLimit);
    }

    public void PlaySound(AudioClip? audioClip, bool loop, float volume, float delay, PlayAudioDelegate? endDel = null, object? userData = null, float timeLimit = 0)
    {
        if (audioClip is null) return;
        // An equal request of the same frame takes no second channel; its endDel is added to the
        // first one's. This comes before the limit is tested, so it works with all thirty channels
        // taken.
        foreach (var same in spawnedAudio)
        {
            if (!same.Absorbs(audioClip, loop, delay, userData)) continue;
            same.endDel += endDel;
            return;
        }
        if (spawnedAudio.Count >= AudioSourceClipLimit) return;
        var audio = SpawnAudio();
        (audio.audioSource.Clip, audio.audioSource.Loop, audio.audioSource.Volume) = (audioClip, loop, CurrentSoundVolume);
        (audio.createdFrameCount, audio.createdTime) = (Clock.Frame, Clock.Time);
        (audio.delay, audio.endDel, audio.userData, audio.timeLimit) = (delay, endDel, userData, timeLimit);
        // With any other delay the channel stays at NotStart until Follow finds that enough time
        // has passed since createdTime.
        if (delay == 0) audio.Start();
    }

    /// <summary>Like an effect, by a full path. <see cref="StopDialogspwan"/> lets all voices go.</summary>
    public void PlayVoice(string audioName, bool loop, float volume, float delay, PlayAudioDelegate? endDel = null, object? userData = null, float timeLimit = 0)
    {
        if (string.IsNullOrEmpty(audioName) || GetPlayingSound(audioName) is { timeLimit: > 0 }) return;
        // The full path also becomes the clip's name, so StopVoice and GetPlayingSound need that
        // same path. Voices are not put into _clips, as they are meant to be unloaded.
        var clip = Load(audioName, audioName);
        if (!dialogspwan.Contains(audioName)) dialogspwan.Add(audioName);
        PlaySound(clip, loop, volume, delay, endDel, userData, timeLimit);
    }

    public void StopSound(string soundName)
    {
        // The match is exact, upper and lower case included. The sweep afterwards frees the
        // channels at once instead of in the next frame.
        EndAll(soundName, forget: false);
        DespawnEndAudios();
    }

    /// <summary>
    /// The channels drop their clip here, so they no longer hold it when StopDialogspwan unloads
    /// the path. They become idle at the next sweep.
    /// </summary>
    public void StopVoice(string soundName) => EndAll(soundName, forget: true);

    public void StopDialogspwan()
    {
        foreach (var path in dialogspwan) AssetManager.Instance?.UnloadAsset(path);
        dialogspwan.Clear();
    }

    public AudioConfig? GetPlayingSound(string name)
    {
        // Ended channels may still be in the list until the sweep, so they are passed over.
        foreach (var audio in spawnedAudio)
            if (audio.playState != PlayState.End && audio.IsCalled(name)) return audio;
        return null;
    }

    public bool IsSoundPlaying(string soundName)
    {
        foreach (var audio in spawnedAudio)
            if (audio.IsCalled(soundName)) return audio.playState != PlayState.End;
        return false;
    }

    public void PauseAllSound()
    {
        foreach (var audio in spawnedAudio) audio.Pause();
    }

    public void UnPauseAllSound()
    {
        foreach (var audio in spawnedAudio) audio.Resume();
    }

    /// <summary>Seconds of an effect; endless when there is none.</summary>
    public float GetAudioClip(string audioName) => Load(baseSoundPath + audioName, audioName)?.Length ?? float.MaxValue;

    // ---- music ----

    /// <summary>Silence until the tune is loaded. What plays already goes on.</summary>
    public void PlayMusic(string audioName, bool loop, float volume, float delay)
    {
        if (string.IsNullOrEmpty(audioName) || IsMusicPlaying(audioName)) return;
        // The channel must exist before the load begins, because OnAssetLoadReceive ignores an
        // answer that does not carry it.
        musicConfig ??= new AudioConfig(NewSource()) { isMusic = true };
        StopMusic();
        // Kept on the channel while the tune loads; OnAssetLoadReceive reads it from there.
        musicConfig.loop = loop;
        AssetManager.Instance?.load(this, baseMusicPath + audioName, musicConfig, AssetLoadType.COMMON, 2);
    }

    public void PlayMusic(AudioClip? audioClip, string asset_path, bool loop, float volume, float delay)
    {
        if (audioClip is null) return;
        if (IsMusicPlaying(audioClip.Name))
        {
            AssetManager.Instance?.UnloadAsset(asset_path); // asked for twice: the channel holds it once
            return;
        }
        // Must come before the new clip and path are set: it saves the place of the old tune and
        // unloads the old path, both read from the channel.
        StopMusic();
        musicConfig ??= new AudioConfig(NewSource()) { isMusic = true };
        (musicConfig.audioSource.Clip, musicConfig.audioSource.Loop, musicConfig.audioSource.Volume) = (audioClip, loop, CurrentMusicVolume);
        (musicConfig.loop, musicConfig.asset_path) = (loop, asset_path);
        (musicConfig.createdFrameCount, musicConfig.createdTime) = (Clock.Frame, Clock.Time);
        // A tune stopped at 42 seconds goes on at 42; one without an entry starts at 0.
        musicConfig.Start(_left_at.GetValueOrDefault(audioClip.Name));
    }

    /// <summary>With or without the ending. A paused tune counts.</summary>
    public bool IsMusicPlaying(string soundName)
    {
        if (musicConfig is not { audioSource.Clip: { } clip } || musicConfig.playState == PlayState.End) return false;
        // The clip's name has no ending, so the request loses its own: "Town.mp3" and "town" both
        // match a clip named "Town".
        var end = soundName.LastIndexOf('.');
        return clip.Name.AsSpan().Equals(end < 0 ? soundName : soundName.AsSpan(0, end), StringComparison.OrdinalIgnoreCase);
    }

    public void StopMusic()
    {
        // Without a clip there is nothing to stop, so a second call in a row does not unload the
        // path again.
        if (musicConfig is not { audioSource.Clip: not null } || musicConfig.playState == PlayState.End) return;
        // Saved while the clip is still on the source, since its name is the key.
        _left_at[musicConfig.audioSource.Clip.Name] = musicConfig.audioSource.Played;
        StopAudio(musicConfig);
        musicConfig.audioSource.Clip = null;
        AssetManager.Instance?.UnloadAsset(musicConfig.asset_path);
    }

    public void PauseMusic() => musicConfig?.Pause();
    public void UnPauseMusic() => musicConfig?.Resume();

    public void OnAssetLoadReceive(string asset_path, EngineObject? asset_data, object? userData)
    {
        if (userData != musicConfig || musicConfig is null || asset_data is not AudioClip clip) return;
        // This short name is what IsMusicPlaying compares and what _left_at uses as its key.
        clip.Name = Path.GetFileNameWithoutExtension(asset_path);
        PlayMusic(clip, asset_path, musicConfig.loop, 1, 0);
    }

    // ---- all ----

    public void CleanAllObject()
    {
        StopMusic();
        // Goes by number because an endDel may start a new sound, and adding to the list would
        // break a foreach. Count is read anew each time, so a sound added at the end is stopped as
        // well.
        for (var i = 0; i < spawnedAudio.Count; i++) StopAudio(spawnedAudio[i]);
        DespawnEndAudios();
    }

    /// <summary>Silences the music, too.</summary>
    public void FreeMemory()
    {
        SilenceMusic();
        // Only idle channels are destroyed; effects in use play on.
        foreach (var audio in despawnedAudio) audio.audioSource.GameObject.Destroy();
        despawnedAudio.Clear();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        SilenceMusic();
        // These channels go without a call to their endDel. FreeMemory then destroys the idle
        // ones.
        foreach (var audio in spawnedAudio) audio.audioSource.GameObject.Destroy();
        spawnedAudio.Clear();
        FreeMemory();
    }

    protected override void EachFrame()
    {
        // by number: what a callback starts comes last
        for (var i = 0; i < spawnedAudio.Count; i++)
            if (spawnedAudio[i].audioSource.IsAlive()) Follow(spawnedAudio[i]);
        // Sweeping only after the loop keeps the numbers in it from shifting.
        DespawnEndAudios();
    }

    static void Follow(AudioConfig audio)
    {
        if (audio.playState == PlayState.NotStart && Clock.Time - audio.createdTime >= audio.delay) audio.Start();
        // A channel with time left on its limit is kept after its clip has run out, because the
        // limit is looked up on it. A clip of 0.2 seconds with a limit of 1 ends, and calls
        // endDel, after about 1 second. Paused channels are not in Normal and so are not taken for
        // finished.
        if (audio.playState == PlayState.Normal && !audio.audioSource.IsPlaying && audio.timeLimit <= 0) StopAudio(audio);
        if (audio.timeLimit > 0) audio.timeLimit -= Clock.Delta;
    }

    /// <summary>Once: its callback may stop all sounds of the name.</summary>
    static void StopAudio(AudioConfig audio)
    {
        if (audio.playState == PlayState.End) return;
        audio.audioSource.Stop();
        // Set before the callback, so that a call coming back here for the same channel returns at
        // once.
        audio.playState = PlayState.End;
        audio.endDel?.Invoke(audio.userData);
    }

    static AudioClip? Load(string path, string name)
    {
        if (AssetManager.Instance?.loadSync<AudioClip>(path) is not { } clip) return null;
        // GetPlayingSound, IsSoundPlaying and EndAll find a channel by this name.
        clip.Name = name;
        return clip;
    }

    void EndAll(string name, bool forget)
    {
        for (var i = 0; i < spawnedAudio.Count; i++)
        {
            var audio = spawnedAudio[i];
            if (audio.audioSource.Clip?.Name != name) continue;
            StopAudio(audio);
            if (forget) audio.audioSource.Clip = null;
        }
    }

    AudioConfig SpawnAudio()
    {
        AudioConfig audio;
        if (despawnedAudio.Count == 0) audio = new AudioConfig(NewSource());
        else
        {
            audio = despawnedAudio[^1];
            despawnedAudio.RemoveAt(despawnedAudio.Count - 1);
        }
        spawnedAudio.Add(audio);
        return audio;
    }

    void DespawnEndAudios()
    {
        // Backwards, so that RemoveAt shifts only entries already seen.
        for (var i = spawnedAudio.Count - 1; i >= 0; i--)
        {
            var audio = spawnedAudio[i];
            if (audio.playState != PlayState.End) continue;
            // Clears the old callback and its data before the channel is reused, and sets it back
            // to NotStart.
            audio.Reset();
            spawnedAudio.RemoveAt(i);
            despawnedAudio.Add(audio);
        }
    }

    AudioSource NewSource() => new GameObject("Audio", Transform).Add<AudioSource>();

    void SilenceMusic()
    {
        if (musicConfig is null) return;
        musicConfig.audioSource.Stop();
        // Without a clip IsMusicPlaying answers false, so the same tune can be asked for again.
        musicConfig.audioSource.Clip = null;
    }

    void ApplyVolumes()
    {
        if (musicConfig is not null) musicConfig.audioSource.Volume = CurrentMusicVolume;
        foreach (var audio in spawnedAudio) audio.audioSource.Volume = CurrentSoundVolume;
    }

    /// <summary>One channel.</summary>
    public sealed class AudioConfig(AudioSource source)
    {
        public readonly AudioSource audioSource = source;
        public bool isMusic, loop;
        public int createdFrameCount;
        public double createdTime;
        public PlayState playState;
        public float delay, timeLimit;
        public PlayAudioDelegate? endDel;
        public object? userData;
        /// <summary>Of music alone.</summary>
        public string asset_path = "";

        /// <summary>
        /// Tells Resume whether a paused channel was already playing or still waiting for its
        /// delay.
        /// </summary>
        bool _started;

        internal bool IsCalled(string name) => string.Equals(audioSource.Clip?.Name, name, StringComparison.OrdinalIgnoreCase);

        /// <summary>The same sound twice in one frame is heard once.</summary>
        internal bool Absorbs(AudioClip clip, bool loop, float delay, object? userData) =>
            audioSource.Clip == clip && createdFrameCount == Clock.Frame && audioSource.Loop == loop
            && Equals(this.userData, userData) && Floats.AreClose(this.delay, delay);

        internal void Start(double from = 0)
        {
            audioSource.Play(from);
            (playState, _started) = (PlayState.Normal, true);
        }

        internal void Pause()
        {
            if (playState == PlayState.End) return;
            audioSource.Pause();
            playState = PlayState.Pause;
        }

        /// <summary>What had not begun yet goes on waiting.</summary>
        internal void Resume()
        {
            if (playState != PlayState.Pause) return;
            audioSource.Resume();
            playState = _started ? PlayState.Normal : PlayState.NotStart;
        }

        internal void Reset()
        {
            audioSource.Stop();
            audioSource.Clip = null;
            (playState, _started, endDel, userData, timeLimit) = (PlayState.NotStart, false, null, null, 0);
        }
    }
}
