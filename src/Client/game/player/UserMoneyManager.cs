using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using Vantrel;

/// <summary>How much the player owns of each currency. Only the server changes it.</summary>
public sealed class UserMoneyManager : Singleton<UserMoneyManager>
{
    readonly Dictionary<MoneyType, long> _money_dic = [];

    /// <summary>Everything anew, without an event.</summary>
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
        if (need_event) ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_MONEY, money.type);
    }

    public long GetMoney(MoneyType type) => _money_dic.GetValueOrDefault(type);
}
