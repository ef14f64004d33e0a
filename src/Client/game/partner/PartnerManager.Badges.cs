using ServerCommon;
using Vantrel;

// What there is to do. The badges ask twice a second, so nothing here makes anything.
public sealed partial class PartnerManager
{
    /// <summary>The badge of the tile. Much lights it; only <see cref="CheckReddot"/> puts it out.</summary>
    public bool ShowRedDot { get; set; }

    /// <summary>Of either kind.</summary>
    public static bool HasLetters =>
        UserMoneyManager.Instance.IsEnough(MoneyType.NormalPartnerContract, 1) || UserMoneyManager.Instance.IsEnough(MoneyType.AdvancePartnerContract, 1);

    public void CheckReddot() => ShowRedDot = FuncUnlockManager.Instance.IsOpen(FunctionType.PARTNER)
        && (CheckPartnerBookReddot() || CheckUpdateLevelReddot() || HasLetters || CheckPartnerSlavePosReddot());

    public bool CheckUpdateLevelReddot() => Partner_Info is { } info && info.Level < PartnerLevelConfig.Manager.Max_Level
        && PartnerLevelConfig.Get(info.Level)?.Cost_Thing is { Is_Affordable: true };

    public bool CheckPartnerBookReddot()
    {
        foreach (var (_, model) in Partner_Dic)
            if (model.CanCombine || model.CanUpStar) return true;
        return false;
    }

    public bool CheckPartnerUpstarReddot()
    {
        foreach (var (_, model) in Partner_Dic)
            if (model.CanUpStar) return true;
        return false;
    }

    public bool CheckPartnerSlavePosReddot()
    {
        foreach (var (_, place) in Slave_Pos_Info_Dic)
            if (place is { Unlock: true, HavePartner: false }) return HaveValidPartnerForSlave();
        return false;
    }

    void _UpdateLevelReddot(object? _) => ShowRedDot = ShowRedDot || CheckUpdateLevelReddot();
}
