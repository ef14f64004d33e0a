/*
 * Keeps one land's contest between the owner's sprites and a visitor's, as the server last
 * reported it. Unpack copies the message into two Sides, and the rest is computed on reading: the
 * counts, through Picking, say who leads, and TimeUtil.Now turns the stored times into what is
 * left. So the leader changes only with a new message, while the time left and the progress move
 * on by themselves.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The sprites on one land. "Self" is the land's owner and "enemy" the visitor, whichever of them the player is.</summary>
public sealed class FarmLandCollect
{
    /// <summary>Its progress is that at the check time.</summary>
    public readonly record struct Side(int Sprites, float Progress, int Check_Time, int Finish_Time)
    {
        /// <summary>
        /// Never negative: a finish time of 100 read at 130 gives 0, not -30.
        /// </summary>
        public int Left => int.Max(0, Finish_Time - TimeUtil.Now);
        public float Progress_Now => Picking.Progress(Progress, Check_Time, Finish_Time, TimeUtil.Now);
        public bool Is_Active => Sprites > 0 && Left > 0;
    }

    public FarmLandCollect(MsgUserFarmCropCollect msg) => Unpack(msg);

    public string Owner_Uid { get; private set; } = "";
    public string Owner_Name { get; private set; } = "";
    public int Entry_Id { get; private set; }
    public string Enemy_Uid { get; private set; } = "";
    public string Enemy_Name { get; private set; } = "";
    public int Enemy_Entry_Id { get; private set; }
    public int Land_Index { get; private set; }
    public CropType Crop_Type { get; private set; }
    public int Crop_Level { get; private set; }

    /// <summary>Names the contest.</summary>
    public long Collect_Time { get; private set; }

    public Side Self { get; private set; }
    public Side Enemy { get; private set; }

    public int Self_Sprites => Self.Sprites;
    public int Self_Finish_Time => Self.Finish_Time;
    public int Enemy_Sprites => Enemy.Sprites;
    public int Enemy_Finish_Time => Enemy.Finish_Time;

    public bool Enemy_Leads => Picking.VisitorLeads(Self_Sprites, Enemy_Sprites);
    /// <summary>
    /// Enemy is also the answer when the owner has no sprites, so with both counts at 0 this is
    /// still a Side and callers need no null check.
    /// </summary>
    public Side Leader => IsOwnerCollecting() ? Self : Enemy;
    public bool Is_Active => Self.Is_Active || Enemy.Is_Active;
    public bool Is_At_Home => Owner_Uid == User.Instance.Uid;

    /// <summary>The player's, on whichever side.</summary>
    public int My_Sprites => Is_At_Home ? Self_Sprites : Enemy_Uid == User.Instance.Uid ? Enemy_Sprites : 0;

    public void Unpack(MsgUserFarmCropCollect msg)
    {
        (Owner_Uid, Owner_Name, Entry_Id) = (msg.owner_uid, msg.owner_name, msg.entry_id);
        (Enemy_Uid, Enemy_Name, Enemy_Entry_Id) = (msg.enemy_uid, msg.enemy_name, msg.enemy_entry_id);
        (Land_Index, Crop_Type, Crop_Level, Collect_Time) = (msg.farm_land_index, msg.crop_type, msg.crop_level, msg.collect_time);
        Self = new(msg.self_elf_count, msg.self_progress, msg.self_check_time, msg.self_finish_time);
        Enemy = new(msg.enemy_elf_count, msg.enemy_progress, msg.enemy_check_time, msg.enemy_finish_time);
    }

    public bool IsOwnerCollecting() => Self_Sprites >= 1 && !Enemy_Leads;

    public bool IsEnemyCollecting(string enemy_uid) => Enemy_Uid == enemy_uid && Enemy_Leads;

    /// <summary>
    /// A side whose finish time is 0 has a Left of 0 too; the first test keeps it from counting as
    /// finished.
    /// </summary>
    public bool IsFinished() => Leader is { Finish_Time: >= 1, Left: 0 };

    /// <summary>Two others are at it, or one other visitor: the player cannot join.</summary>
    public bool IsThirdPerson() => !Is_At_Home && Enemy_Sprites >= 1 && Enemy_Uid != User.Instance.Uid;
}
