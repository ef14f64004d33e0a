using System;
using ProtobufLibrary;

/// <summary>The gems of one kind and level that the player owns. Their natural order has the best first.</summary>
public sealed class UserGem(MsgUserGem msg) : IComparable<UserGem>
{
    public int Id { get; private set; } = msg.gem_id;
    /// <summary>The worn one included.</summary>
    public long Count { get; private set; } = msg.count;

    /// <summary>Those in the bag.</summary>
    public long GetShowCount() => UserGemManager.Instance.CheckIfGemWear(Id) ? Count - 1 : Count;

    public void AddCount(long count) => Count += count;

    public void Unpack(MsgUserGem record) => (Id, Count) = (record.gem_id, record.count);

    public int CompareTo(UserGem? other) => Compare(other, -1);

    public int AscLevelCompareTo(UserGem? other) => Compare(other, 1);

    int Compare(UserGem? other, int direction)
    {
        if (other is null || GemConfig.Get(Id) is not { } own || GemConfig.Get(other.Id) is not { } others) return 0;
        return own.level == others.level ? Id.CompareTo(other.Id) : direction * own.level.CompareTo(others.level);
    }
}
