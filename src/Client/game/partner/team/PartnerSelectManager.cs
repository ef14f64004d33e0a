/*
 * Holds a draft of the team, leader and helpers by place, apart from the real one in
 * PartnerManager. Initialize copies the real team in, taps change the copy, and the dialog
 * compares and packs it on confirming. An id of 0 means nobody throughout, which lets an empty
 * place be found like any partner.
 */
using System.Collections.Generic;
using System.Linq;
using Vantrel;

public enum PartnerSelectType { Main_Partner = 1, Slave_Partner = 2 }

/// <summary>The team that the player is putting together, until he confirms it.</summary>
public sealed class PartnerSelectManager : GameSingleton<PartnerSelectManager>, IGameSingleton
{
    const int PLACES = 4;

    public PartnerSelectType Select_Type { get; set; } = PartnerSelectType.Main_Partner;
    public int Main_Partner_Id { get; private set; }
    /// <summary>
    /// Place to partner id. Order matters: the first empty place is the first in this order, and
    /// writing to a present key keeps its position.
    /// </summary>
    public OrderedDictionary<int, int> Slave_Partner_Id_Map { get; } = [];

    public bool Picks_Leader => Select_Type == PartnerSelectType.Main_Partner;

    public void Initialize()
    {
        Main_Partner_Id = PartnerManager.Instance.Main_Battle_Pos_Partner_id;
        Slave_Partner_Id_Map.Clear();
        foreach (var (pos, place) in PartnerManager.Instance.Slave_Pos_Info_Dic) Slave_Partner_Id_Map[pos] = place.Partner_Id;
    }

    public void Clear()
    {
        Select_Type = PartnerSelectType.Main_Partner;
        Slave_Partner_Id_Map.Clear();
    }

    /// <summary>
    /// Tapping the chosen one again leaves nobody: 7 on 7 gives 0.
    /// </summary>
    public void UpdateMainPartner(int partner_id) => Main_Partner_Id = Main_Partner_Id == partner_id ? 0 : partner_id;

    /// <summary>-1 for none.</summary>
    public int GetSlavePartnerPos(int partner_id) => Slave_Partner_Id_Map.Where(x => x.Value == partner_id).Select(x => x.Key).FirstOrDefault(-1);

    public bool IsSlavePartnerSelected(int partner_id) => GetSlavePartnerPos(partner_id) >= 0;

    public bool CancelPartnerSelect(int partner_id)
    {
        var pos = GetSlavePartnerPos(partner_id);
        if (pos >= 0) UpdateSlavePartner(pos, 0);
        return pos >= 0;
    }

    /// <summary>The first empty place, open or not; -1 for none.</summary>
    public int GetCanSelectSlavePos() => GetSlavePartnerPos(0);

    public void UpdateSlavePartner(int pos, int partner_id) => Slave_Partner_Id_Map[pos] = partner_id;

    /// <summary>
    /// A place missing from the draft counts as 0.
    /// </summary>
    public bool IsSlavePartnerChanged() => PartnerManager.Instance.Slave_Pos_Info_Dic.Values.Any(x => x.Partner_Id != Slave_Partner_Id_Map.GetValueOrDefault(x.Pos_Id));

    /// <summary>
    /// Places 0 to 3 in order, empty or absent ones as 0, such as 11|0|13|0.
    /// </summary>
    public string PackSlavePartnerPos() => string.Join('|', Enumerable.Range(0, PLACES).Select(x => Slave_Partner_Id_Map.GetValueOrDefault(x)));
}
