using System;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A gift for all members. What can be taken sorts first, then what was taken, then what has lapsed; the oldest first in each.</summary>
public sealed class GuildWelfareData : IComparable<GuildWelfareData>
{
    public GuildWelfareData(MsgGuildWelfare msg)
    {
        Index = msg.index;
        Unpack(msg);
        _SetDesc();
    }

    public int Index { get; }
    public string Create_User_Name { get; private set; } = "";
    public int Welfare_Cfg_Id { get; private set; }
    public int Create_Time { get; private set; }
    public bool Is_Rewarded { get; set; }
    public int param { get; private set; }
    public string Desc { get; private set; } = "";

    int Group => CanGetReward() ? 0 : Is_Rewarded ? 1 : 2;

    public void Unpack(MsgGuildWelfare msg) =>
        (Create_User_Name, Is_Rewarded, param, Welfare_Cfg_Id, Create_Time) = (msg.create_user_name, msg.is_rewarded, msg.param, msg.welfare_id, msg.create_time);

    public bool IsOverdate() => Create_Time + GameConst.DAY_SECONDS < TimeUtil.Now;

    public bool CanGetReward() => !Is_Rewarded && !IsOverdate();

    public int CompareTo(GuildWelfareData? other) => other is null ? -1 : (Group, Create_Time).CompareTo((other.Group, other.Create_Time));

    void _SetDesc()
    {
        if (GuildWelfareConfig.Get(Welfare_Cfg_Id) is not { } row) return;
        object? filling = (GuildWelfareType)row.type switch
        {
            GuildWelfareType.UNLOCK_NEW_TITLE => TitleConfig.Get(param)?.name,
            GuildWelfareType.CHARGE_DIAMOND => ShopManager.Instance.GetProductSortList(ShopProductType.DIAMOND)?.OfType<ShopDiamondProductDetail>()
                .FirstOrDefault(x => x.iap_cost_id == row.param)?.product?.Count,
            _ => param,
        };
        if (filling is not null) Desc = Lang.Get(row.desc, "{param}", filling);
    }
}
