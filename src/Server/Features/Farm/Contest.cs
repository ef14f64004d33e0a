using System.Collections.Generic;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The sprites on one bed: the owner's, and those of one visitor. It is stored while there are any.</summary>
/// <param name="Owner_Id">Of the farm.</param>
/// <param name="Bed">Its index.</param>
/// <param name="Id">The time of its first sprite.</param>
/// <param name="Crop">What they pull at.</param>
sealed record Contest(long Owner_Id, int Bed, long Id, Crop Crop)
{
    static class Tables
    {
        [Stores("farm contests")]
        const string TABLE = """
            CREATE TABLE farm_contests (
                owner INTEGER NOT NULL REFERENCES characters, bed INTEGER NOT NULL, id INTEGER NOT NULL, crop INTEGER NOT NULL, level INTEGER NOT NULL,
                own_sprites INTEGER NOT NULL, own_progress REAL NOT NULL, visitor INTEGER NOT NULL, visiting_sprites INTEGER NOT NULL,
                visiting_progress REAL NOT NULL, checked INTEGER NOT NULL, finish INTEGER NOT NULL, PRIMARY KEY (owner, bed)) STRICT, WITHOUT ROWID;
            CREATE INDEX farm_visitors ON farm_contests (visitor);
            """;
    }

    /// <summary>Clients divide by what is left.</summary>
    const float MOST_PROGRESS = 0.999f;

    /// <summary>Its progress is that at the last change.</summary>
    public readonly record struct Side(int Sprites, float Progress);

    public Side Own { get; private set; }
    public Side Visiting { get; private set; }

    /// <summary>0 for nobody.</summary>
    public long Visitor_Id { get; private set; }

    /// <summary>Of the leading side.</summary>
    public int Finish { get; private set; }

    public bool VisitorLeads => Picking.VisitorLeads(Own.Sprites, Visiting.Sprites);
    public Player Leader => People.Known(VisitorLeads ? Visitor_Id : Owner_Id);

    int Checked { get; set; }

    static Database Data => Running.Now.Data;

    public static List<Contest> On(Player owner) => Data.All("SELECT * FROM farm_contests WHERE owner = ?1 ORDER BY bed", Read, owner.Id);

    public static Contest? On(Player owner, int bed) => Data.First("SELECT * FROM farm_contests WHERE owner = ?1 AND bed = ?2", Read, owner.Id, bed);

    /// <summary>On his farm or with his sprites, the earliest end first.</summary>
    public static List<Contest> Concerning(Player player) =>
        Data.All("SELECT * FROM farm_contests WHERE owner = ?1 OR visitor = ?1 ORDER BY finish", Read, player.Id);

    public static List<Contest> WithSpritesOf(Player player) => Concerning(player).FindAll(x => x.SpritesOf(player) > 0);

    public int SpritesOf(Player player) => player.Id == Owner_Id ? Own.Sprites : player.Id == Visitor_Id ? Visiting.Sprites : 0;

    /// <summary>Gives his side a new total. The trailing side keeps its progress; a side that goes home loses it.</summary>
    public void Send(Player player, int sprites)
    {
        if (sprites == SpritesOf(player)) return;
        if (VisitorLeads) Visiting = Banked(Visiting);
        else if (Own.Sprites > 0) Own = Banked(Own);
        if (player.Id == Owner_Id) Own = sprites > 0 ? Own with { Sprites = sprites } : default;
        else (Visitor_Id, Visiting) = sprites > 0 ? (player.Id, Visiting with { Sprites = sprites }) : default;
        (Checked, Finish) = (Clock.Now, 0);
        if (Own.Sprites + Visiting.Sprites > 0) Resume();
        else Remove();
    }

    public void Remove() => Data.Run("DELETE FROM farm_contests WHERE owner = ?1 AND bed = ?2", Owner_Id, Bed);

    /// <summary>"Self" is the owner, whoever asks. The trailing side has no finish time, or windows would claim at it.</summary>
    public MsgUserFarmCropCollect Describe()
    {
        var (owner, visitor) = (People.Known(Owner_Id), Visitor_Id == 0 ? null : People.Known(Visitor_Id));
        return new()
        {
            owner_uid = owner.Uid,
            owner_name = owner.Name,
            entry_id = owner.Entry_Id,
            farm_land_index = Bed,
            crop_type = Crop.Type,
            crop_level = Crop.Level,
            collect_time = Id,
            self_elf_count = Own.Sprites,
            self_progress = Own.Progress,
            self_check_time = Checked,
            self_finish_time = VisitorLeads ? 0 : Finish,
            enemy_uid = visitor?.Uid ?? "",
            enemy_name = visitor?.Name ?? "",
            enemy_entry_id = visitor?.Entry_Id ?? 0,
            enemy_elf_count = Visiting.Sprites,
            enemy_progress = Visiting.Progress,
            enemy_check_time = Checked,
            enemy_finish_time = VisitorLeads ? Finish : 0,
        };
    }

    Side Banked(Side leader) => leader with { Progress = float.Min(MOST_PROGRESS, Picking.Progress(leader.Progress, Checked, Finish, Clock.Now)) };

    void Resume()
    {
        var speed = Picking.Speed(Picking.Factor(Farm.Present(Leader).PowerOf(Leader)), Own.Sprites, Visiting.Sprites);
        Finish = Checked + int.Max(1, Picking.SecondsLeft((VisitorLeads ? Visiting : Own).Progress, Crop.Seconds(), speed));
        Data.Run("INSERT OR REPLACE INTO farm_contests VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11, ?12)", Owner_Id, Bed, Id, (int)Crop.Type, Crop.Level,
            Own.Sprites, (double)Own.Progress, Visitor_Id, Visiting.Sprites, (double)Visiting.Progress, Checked, Finish);
    }

    static Contest Read(SqliteDataReader row) => new(row.GetInt64(0), row.GetInt32(1), row.GetInt64(2), new((CropType)row.GetInt32(3), row.GetInt32(4)))
    {
        Own = new(row.GetInt32(5), row.GetFloat(6)),
        Visitor_Id = row.GetInt64(7),
        Visiting = new(row.GetInt32(8), row.GetFloat(9)),
        Checked = row.GetInt32(10),
        Finish = row.GetInt32(11),
    };
}
