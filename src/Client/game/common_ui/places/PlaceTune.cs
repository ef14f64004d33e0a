using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Plays the tune of the place that was entered last, and gives the music back when all are left.</summary>
public static class PlaceTune
{
    /// <summary>For more than one place each: a walk with something to find, heights and stars, the night, lanterns.</summary>
    public const string TRAIL = "trail_bgm.opus", TOWER = "tower_bgm.opus", NIGHT = "goddess_bgm.opus", LANTERNS = "festival_bgm.opus";

    public const string PORCH = "home_bgm.opus", HALL = "guild_bgm.opus";

    static readonly List<(UITemplate Place, string Tune)> _entered = [];

    static PlaceTune() => FreshStart.Join(_entered.Clear);

    /// <summary>For the show hook. A tune that plays already goes on.</summary>
    public static void Enter(UITemplate place, string tune)
    {
        _entered.RemoveAll(x => x.Place == place);
        _entered.Add((place, tune));
        Play(tune);
    }

    /// <summary>For the hide hook.</summary>
    public static void Leave(UITemplate place)
    {
        if (_entered.RemoveAll(x => x.Place == place) > 0) CoroutineRunner.Instance?.StartRoutine(GiveBack());
    }

    /// <summary>After a fight, whose music is its own.</summary>
    public static void Resume()
    {
        _entered.RemoveAll(x => !x.Place.IsAlive()); // pages end with their scene
        if (_entered.Count > 0) Play(_entered[^1].Tune);
        else SoundManager.Instance.ResumeLastBgMusic();
    }

    /// <summary>A frame later: the next place may have the same tune, a restart brings its own, and a fight calls <see cref="Resume"/> at its end.</summary>
    static IEnumerator GiveBack()
    {
        yield return null;
        if (PopUpManager.Instance.IsAnyWithMusic()) yield break;
        if (_entered.Count > 0 || UITemplate.Standing<MainUIScene>() is not null) Resume();
    }

    static void Play(string tune) => SoundManager.Instance.PlayBgMusic(tune, false, true, 1, 0);
}
