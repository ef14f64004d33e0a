/*
 * Keeps the level and the counted stops of one pool; each server message replaces both and then
 * raises an event, so listeners read the new state.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

/// <summary>The player's spot at a pool. It rises with good stops of the needle.</summary>
public sealed class FishOpr(int pool_id)
{
    public int Pool_Id { get; private set; } = pool_id;
    public int Level { get; private set; } = 1;
    /// <summary>Stops by colour.</summary>
    public Dictionary<int, int> Opr_Map { get; } = [];

    public void Unpack(MsgUserFishOpr msg)
    {
        (Pool_Id, Level) = (msg.pool_id, msg.level);
        Opr_Map.Clear();
        // From "1#3|2#5" come 3 stops for colour 1 and 5 for colour 2; an entry with fewer than
        // two numbers is skipped.
        foreach (var entry in msg.opr_record.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var colour, var stops, ..]) Opr_Map[colour] = stops;
        ClientEventManager.Instance.Update(ClientEventDef.FISH_OPR_UPDATE, this);
    }

    public int GetCursorNum(int type) => Opr_Map.GetValueOrDefault(type);

    /// <summary>
    /// False at the last level, where no next row exists.
    /// </summary>
    public bool CanUpgrade() =>
        FishOprLevelConfigManager.Instance.GetNextLevelConfig(Pool_Id, Level) is { } next && GetCursorNum(next.Upgrade_Cursor_Id) >= next.Upgrade_Cursor_Value;
}
