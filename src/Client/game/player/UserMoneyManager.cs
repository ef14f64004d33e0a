using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using Vantrel;

/// <summary>How much of every currency the player holds. Only the server changes it.</summary>
public sealed class UserMoneyManager : Singleton<UserMoneyManager>
{
    readonly Dictionary<MoneyType, long> _money_dic = [];

    public void Initialize(List<MsgUserMoney>? money_list)
    {
        _money_dic.Clear();
        foreach (var money in money_list ?? []) UpdateMoney(money, false);
    }

    public void UpdateMoneys(List<MsgUserMoney>? money_list)
    {
        foreach (var money in money_list ?? []) UpdateMoney(money, true);
    }

    public void UpdateMoney(MsgUserMoney? money, bool need_event)
    {
        if (money is null) return;
        _money_dic[money.type] = money.count;
        if (need_event) ClientEventManager.Instance.Update("UPDATE_USER_MONEY", money.type);
    }

    public long GetMoney(MoneyType type) => _money_dic.GetValueOrDefault(type);

    public bool IsEnough(MoneyType type, long cost) => GetMoney(type) >= cost;

    public Sprite? GetIcon(MoneyType type) => MoneyConfig.Get((int)type) is { } row ? IconManager.Instance.GetItemIcon(row.icon) : null;
}
