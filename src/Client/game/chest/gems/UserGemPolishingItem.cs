/*
 * Holds how far the stone of one type has been polished, as the server last reported it; the type
 * is fixed when the item is made.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>How far the top stone of one size is.</summary>
public sealed class UserGemPolishingItem
{
    public UserGemPolishingItem(MsgUserGemPolishingItem msg)
    {
        // Must be set before Unpack, which turns away records of another type.
        Polish_Stone_Type = (GemStoneType)msg.polish_stone_type;
        Unpack(msg);
    }

    public GemStoneType Polish_Stone_Type { get; }
    public int Current_Progress { get; private set; }
    /// <summary>A row of <see cref="GemStoneConfig"/>.</summary>
    public int Polish_Cfg_Id { get; private set; }
    public bool Is_Polishing { get; private set; }

    /// <summary>
    /// With 5 knocks needed, progress 5 is complete and 4 is not. Without a row the comparison is
    /// with null and gives false.
    /// </summary>
    public bool Is_Complete => Current_Progress >= GemStoneConfig.Get(Polish_Cfg_Id)?.polish_times;

    public void Unpack(MsgUserGemPolishingItem msg)
    {
        if (msg.polish_stone_type != (int)Polish_Stone_Type) return;
        (Current_Progress, Polish_Cfg_Id, Is_Polishing) = (msg.current_progress, msg.polish_cfg_id, msg.is_polishing != 0);
    }

    public void Reset() => (Current_Progress, Polish_Cfg_Id, Is_Polishing) = (0, 0, false);
}
