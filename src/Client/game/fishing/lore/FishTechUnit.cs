using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using Vantrel;

namespace Fish;

/// <summary>A node of the tree of lore: its place, its steps, and the end of the one that runs.</summary>
public sealed class FishTechUnit(FishTechnologyUnitConfig config)
{
    const int LEFT = 1, MIDDLE = 3, RIGHT = 5;

    public FishTechnologyUnitConfig Config => config;
    /// <summary>0 until the tree is laid out.</summary>
    public int Row { get; private set; } = config.pre_id == "" ? 1 : 0;
    public int Col { get; private set; } = config.pre_id == "" ? MIDDLE : LEFT;
    public List<int> Pre_Unit_List { get; } = Utils.SplitInt(config.pre_id, '#');
    public List<int> Next_Unit_List { get; } = [];
    public int Progress { get; private set; }
    public int Upgrade_Finish_Time { get; private set; }

    public int Id => config.id;
    public bool IsRoot => Row == 1;
    public bool Is_Left_Col => Col == LEFT;
    public bool Is_Right_Col => Col == RIGHT;
    public float Progress_Percent => config.upgrade_count > 0 ? Progress / (float)config.upgrade_count : 1;
    public bool Is_Upgrading => Upgrade_Finish_Time > 0;

    /// <summary>The row of its technology's present level; null at level 0.</summary>
    public FishTechnologyLevelConfig? Present_Level => LevelRow(0);
    /// <summary>What the next step costs, takes and brings; null after the technology's last level.</summary>
    public FishTechnologyLevelConfig? Next_Level => LevelRow(1);

    static FishManager Manager => FishManager.Instance;

    public bool IsPreUnit(int pre_id) => Pre_Unit_List.Contains(pre_id);

    public bool IsUnlock() => config.Condition_List.TrueForAll(static x => Manager.GetFishTechUnit(x.Unit_Id) is not { } unit || unit.Progress >= x.Level);

    public bool IsFinished() => Progress >= config.upgrade_count;

    public int GetUpgradeLeftTime() => Upgrade_Finish_Time - TimeUtil.Now;

    /// <summary>In shells.</summary>
    public long GetUpgradeCost() => Next_Level?.Upgrade_Cost?.Count ?? 0;

    public bool CanUpgrade() => Manager.Upgrading_Unit is null && IsUnlock() && !IsFinished() && Next_Level is not null
        && UserMoneyManager.Instance.IsEnough(MoneyType.FishShell, GetUpgradeCost());

    public void Unpack(MsgUserFishTechUnit msg)
    {
        (Progress, Upgrade_Finish_Time) = (msg.progress, msg.upgrade_finish_time);
        Manager.UpdateUpgradingUnit(this);
    }

    public void AddNext(int id) => Next_Unit_List.Add(id);

    public void UpdateRow(FishTechUnit pre_unit) => Row = pre_unit.Row + 1;

    public void UpdateCol(int row_unit_count, int index) => Col = row_unit_count switch
    {
        1 => MIDDLE,
        2 => index == 0 ? MIDDLE - 1 : MIDDLE + 1,
        3 => LEFT + 2 * index,
        _ => Col,
    };

    FishTechnologyLevelConfig? LevelRow(int ahead) =>
        FishTechnologyLevelConfigManager.Instance.GetTechLevelConfig(config.tech_id, (Manager.GetFishTechModel(config.tech_id)?.Level ?? 0) + ahead);
}

/// <summary>Comes with <see cref="ClientEventDef.FISH_TECH_UNIT_UPGRADE"/>.</summary>
/// <param name="is_upgrade">A step has ended, and not only begun or been hurried.</param>
public sealed record FishTechUnitNews(int unit_id, bool is_upgrade);
