using Corvel;
using Vantrel;

/// <summary>Rod, line, float or hook.</summary>
public sealed class FishEquip(int id)
{
    public int Id => id;
    public int Level { get; set; } = 1;
    public bool IsMaxLevel => Level >= FishEquipLevelConfigManager.Instance.Max_Equip_Level;

    public int GetUpgradeCostPearl() => FishEquipLevelConfigManager.Instance.GetEquipLevelConfig(Id, Level + 1)?.cost ?? 0;

    public bool CanUpgrade() => !IsMaxLevel && UserMoneyManager.Instance.IsEnough(MoneyType.FishPearl, GetUpgradeCostPearl());
}

public sealed class FishBait(int id)
{
    const int PLENTY = 999;

    public int Id => id;
    public int Count { get; set; } = IsDefaultBait(id) ? PLENTY : 0;

    /// <summary>Bread, which never runs out.</summary>
    public static bool IsDefaultBait(int bait_id) => bait_id == 0;

    public string GetCountString() => IsDefaultBait(Id) ? "∞" : NumberText.Of(Count);
}

public enum FishBaitDialogType { CHANGE_BAIT = 1, FEED_FISH = 2 }

/// <summary>The bait that is chosen in one of the two dialogs that list them.</summary>
public sealed class FishBaitSelectItem(FishBaitDialogType type, int select_id)
{
    public FishBaitDialogType Type => type;
    public int Select_Id { get; set; } = select_id;
}
