/*
 * Holds one owned partner and one patrol task. PartnerAdventureManager fills the partners from its
 * replies and sorts them by CompareTo; a claim on a task goes back to the manager.
 */
using System;
using ProtobufLibrary;

/// <summary>A partner who can go on patrol. The fresh ones come first, and of them the best.</summary>
public sealed class PartnerAdventureModel : IComparable<PartnerAdventureModel>
{
    public int Partner_Id { get; private set; }
    public int Star_Level { get; private set; }
    public int Fragment { get; private set; }
    public PartnerConfig? Config { get; private set; }

    /// <summary>He has not gone today.</summary>
    public bool Can_Used { get; set; }
    public bool Is_Select { get; set; }

    (bool, bool, int?, int, int) Order => (Config is null, !Can_Used, -Config?.quality, -Star_Level, Partner_Id);

    /// <summary>
    /// Marks him fresh without condition; the manager then clears Can_Used for those already sent
    /// today.
    /// </summary>
    public void Unpack(MsgPartner msg) => (Partner_Id, Star_Level, Fragment, Config, Can_Used) = (msg.partner_id, msg.star_level, msg.fragment, PartnerConfig.Get(msg.partner_id), true);

    /// <summary>
    /// False sorts before true, and negated numbers put the higher first: quality 5 gives -5 and
    /// precedes -4. Equal partners fall back to the lower id.
    /// </summary>
    public int CompareTo(PartnerAdventureModel? other) => other is null ? -1 : Order.CompareTo(other.Order);
}

public sealed class PartnerAdventureTaskData(string data_str) : ActTask(data_str)
{
    public override IActTaskConfig? Config => PartnerAdventureTaskConfig.Get(Task_Id);

    public override void Claim() => PartnerAdventureManager.Instance.GetTaskReward(Task_Id);
}
