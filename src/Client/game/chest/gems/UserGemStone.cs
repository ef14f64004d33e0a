/*
 * Keeps the stock of one type of rough stone; a server record holds the new total and replaces the
 * old values.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>The rough stones of one size.</summary>
public sealed class UserGemStone(MsgUserGemStone msg)
{
    public GemStoneType Stone_Type { get; private set; } = (GemStoneType)msg.stone_type;
    public long Count { get; private set; } = msg.count;

    public void Unpack(MsgUserGemStone record) => (Stone_Type, Count) = ((GemStoneType)record.stone_type, record.count);
}
