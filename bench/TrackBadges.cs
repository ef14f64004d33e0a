/*
 * Measures one poll of eight badges for a hero who owns everything. Poll opens a hero page,
 * unlocks the functions, lets OwnEverything fill the managers with data and only then creates the
 * badges. Before it returns the timed action it asks them all once, because a lit badge would end
 * its search early and make the poll look cheap.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>What is asked of wings, mounts, relics, wardrobe and goddess twice a second.</summary>
static class TrackBadges
{
    /// <summary>Nothing can be paid for, so no badge lights and each looks at everything.</summary>
    [Measured("tracks: one poll of all eight badges, everything owned", Bytes = 0)]
    static Action Poll()
    {
        HeroPage.Frame();
        FunctionType[] tracks = [FunctionType.WINGS, FunctionType.MOUNT, FunctionType.RELICS, FunctionType.GODDESS, FunctionType.GODDESS_CHAPTER];
        foreach (var function in tracks) FuncUnlockManager.Instance.SetState(function, FuncOpenState.UnlockAndShow);
        OwnEverything();
        // The object is inactive, and the returned action asks the badges directly.
        var place = new Engine.GameObject("badges") { Active = false };
        RedDotAuto[] badges =
        [
            place.Add<RedDotWings>(), place.Add<RedDotMountMainUI>(), place.Add<RedDotMountBook>(), place.Add<RedDotMountTrainAndAdvance>(),
            place.Add<RedDotRelic>(), place.Add<RedDotFashion>(), place.Add<RedDotGoddess>(), place.Add<RedDotGoddessChapter>(),
        ];
        // Names the first lit badge in the exception. If this throws, the data in OwnEverything no
        // longer leaves every badge dark.
        if (Array.Find(badges, x => x.IsLogicActive()) is { } lit) throw new InvalidOperationException($"{lit.Type} is lit, and stops looking early");
        // The static lambda captures nothing, so it adds no allocation of its own to a measurement
        // that allows none.
        return () => Array.ForEach(badges, static x => x.IsLogicActive());
    }

    static void OwnEverything()
    {
        UserWingsManager.Instance.Initialize(new() { stage = 9, level = 4, now_equipped = 11, unlocked_wings = "11#12#13#14#15#16" });

        var mounts = UserMountManager.Instance;
        (mounts.Level, mounts.Stage) = (57, 6);
        // Takes all ids from the configuration, so mounts added there are included without a
        // change here.
        mounts.UnpackChangedMountInfos(new() { mount_info_list = [.. MountConfig.ConfigMap.Keys.Select(x => new MsgMountInfo { id = x, state = MountInfoState.MOUNT_UNLOCK })] });

        var relics = RelicInfoConfig.ConfigMap.Keys;
        // The summons of today equal the free ones, so none is left to light the relic badge.
        RelicManager.Instance.Unpack(new() { relic_level = Each(relics, 5), relic_fragment = Each(relics, 1), today_summon_count = RelicManager.FREE_SUMMONS });

        var (attires, scenes) = (FashionAttireConfig.ConfigMap.Keys, FashionSceneConfig.ConfigMap.Keys);
        FashionAttireManager.Instance.Unpack((Each(attires, 3), 1, Each(attires, 1)));
        FashionSceneManager.Instance.Unpack((Each(scenes, 3), 1, Each(scenes, 1)));

        GoddessManager.Instance._UnpackGoddessData(new() { is_unsealed = 1, godhood = 4, god_power = 2, can_upgrade_power = 1 });
        // The goddess data is unpacked directly, so the flag is set by hand.
        GoddessManager.Instance._initialize = true;
        GoddessChapterManager.Instance._UnpackGoddessChapterData(new() { current_chapter = 19, chapter_state = 1, chapter_task_datas = "1#3#1#1|2#3#1#1|3#3#1#1|4#1#0#1" });
    }

    /// <summary>
    /// Writes one number for all ids in the text form that the managers unpack: ids 1, 2 and 3 with
    /// 5 become "1#5|2#5|3#5". No ids give an empty text.
    /// </summary>
    static string Each(IEnumerable<int> ids, int number) => string.Join('|', ids.Select(id => $"{id}#{number}"));
}
