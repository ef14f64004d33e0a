using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>What grows on a bed. Visitors pick it too, so it has a table of its own.</summary>
/// <param name="Index">From 1.</param>
/// <param name="Crop">Or nothing.</param>
/// <param name="Bears">When the crop appeared, or when the next one will.</param>
sealed record Bed(int Index, Crop Crop, int Bears)
{
    static class Tables
    {
        [Stores("farm beds")]
        const string TABLE = """
            CREATE TABLE farm_beds (
                owner INTEGER NOT NULL REFERENCES characters, bed INTEGER NOT NULL, crop INTEGER NOT NULL, level INTEGER NOT NULL,
                bears INTEGER NOT NULL, last_contest INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (owner, bed)) STRICT, WITHOUT ROWID;
            """;
    }

    static Database Data => Running.Now.Data;

    /// <summary>His open beds: what is picked is gone, and those whose time has come bear now. A farm that is open hears of it.</summary>
    public static List<Bed> Present(Player owner)
    {
        Contests.Settle(owner);
        var stored = Data.All("SELECT bed, crop, level, bears FROM farm_beds WHERE owner = ?1",
            x => new Bed(x.GetInt32(0), new((CropType)x.GetInt32(1), x.GetInt32(2)), x.GetInt32(3)), owner.Id);
        return [.. owner.State<FarmState>().Beds.Keys.Select(Now)];

        Bed Now(int index)
        {
            var bed = stored.Find(x => x.Index == index);
            if (bed is not null && (bed.Crop.Stands() || bed.Bears > Clock.Now)) return bed;
            var next = Plant(owner, index, Crop.Draw(owner));
            if (bed is not null) owner.Sync(new MsgUserFarmCropAndCollect { crop = next.Describe() });
            return next;
        }
    }

    /// <summary>When the next empty one will bear; 0 when all do.</summary>
    public static int NextCrop(Player owner) => (int)Data.Number("SELECT ifnull(min(bears), 0) FROM farm_beds WHERE owner = ?1 AND crop = 0", owner.Id);

    /// <summary>A bed that is not open is empty.</summary>
    public static Bed Of(Player owner, int index) => Present(owner).Find(x => x.Index == index) ?? new(index, default, 0);

    /// <summary>Those with a crop and without sprites.</summary>
    public static List<Bed> Free(Player owner)
    {
        var contests = Contest.On(owner);
        return Present(owner).FindAll(bed => bed.Crop.Stands() && !contests.Exists(x => x.Bed == bed.Index));
    }

    public static Bed Plant(Player owner, int index, Crop crop)
    {
        const string PLANT = """
            INSERT INTO farm_beds (owner, bed, crop, level, bears) VALUES (?1, ?2, ?3, ?4, ?5)
            ON CONFLICT DO UPDATE SET crop = excluded.crop, level = excluded.level, bears = excluded.bears
            """;
        Data.Run(PLANT, owner.Id, index, (int)crop.Type, crop.Level, Clock.Now);
        return new(index, crop, Clock.Now);
    }

    public static void Empty(Contest ended) => Data.Run(
        "UPDATE farm_beds SET crop = 0, level = 0, bears = ?3, last_contest = ?4 WHERE owner = ?1 AND bed = ?2",
        ended.Owner_Id, ended.Bed, ended.Finish + GameConst.FARM_AUTO_REFRESH_DURATION, ended.Id);

    /// <summary>The one that ended last there: a window may still list it.</summary>
    public static long LastContest(Player owner, int index) => Data.Number("SELECT last_contest FROM farm_beds WHERE owner = ?1 AND bed = ?2", owner.Id, index);

    public MsgUserFarmCrop Describe() => new()
    {
        farm_land_index = Index,
        crop_level = Crop.Level,
        crop_type = Crop.Type,
        refresh_time = Bears,
        crop_state = Crop.Stands() ? CropState.CROP_STATE_NORMAL : CropState.CROP_STATE_EMPTY,
    };
}
