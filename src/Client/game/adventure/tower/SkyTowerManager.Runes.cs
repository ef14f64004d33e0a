using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The runes that he holds, and those on offer. The server draws them; the client only sends the choice.
public sealed partial class SkyTowerManager
{
    /// <summary>So many are in a choice. As <see cref="Select_Index"/>: he has taken them all.</summary>
    public const int ALL_RUNES = 3;

    readonly Dictionary<GameProperty, int> _runes_dic = [];

    public List<SkyTowerRune> Candidate_Runes_List { get; private set; } = [];

    /// <summary>The choices that wait behind the one on offer, after a jump.</summary>
    public int Jump_Pick_Count { get; private set; }

    /// <summary>What the last pick took; -1 before the first.</summary>
    public int Select_Index { get; private set; } = -1;

    public bool HaveCandidateRune() => Candidate_Runes_List.Count > 0;

    public int GetRuneLevel(GameProperty property) => _runes_dic.GetValueOrDefault(property);

    public void PickRune(int index)
    {
        if (HaveCandidateRune()) Pick(ServerApi.SERVER_API_SKY_TOWER_PICK_RUNE, new() { ["index"] = index }, index);
    }

    public void PickAllRunes()
    {
        if (Candidate_Runes_List.Count == ALL_RUNES) Pick(ServerApi.SERVER_API_SKY_TOWER_PICK_ALL_RUNE, null, ALL_RUNES);
    }

    void Pick(string url, Dictionary<string, object?>? fields, int index)
    {
        var offer = Candidate_Runes_List;
        Post<MsgSkyTowerUser>(url, fields, msg =>
        {
            Select_Index = index;
            Raise(ClientEventDef.SKY_TOWER_SELECT_RUNE_EFFECT, offer);
            UnpackUserMessage(msg);
            Raise(ClientEventDef.SKY_TOWER_PICK_RUNES_SUCCESS);
        }, OnFailure.CatchUp(LookAgain));
    }

    /// <summary>Else the next tap would choose from an offer that he has not seen.</summary>
    void LookAgain() => GameService.ServerPost<MsgSkyTowerInfo>(ServerApi.SERVER_API_SKY_TOWER_INFO_GET, null, msg =>
    {
        _PullSkyTowerMessageSuccess(msg);
        Raise(ClientEventDef.SKY_TOWER_PICK_RUNES_SUCCESS);
    });

    void UnpackRunes(MsgSkyTowerUser msg)
    {
        _runes_dic.Clear();
        foreach (var (property, level) in SkyTowerRune.ParseList(msg.rune_level)) _runes_dic[property] = level;
        (Candidate_Runes_List, Jump_Pick_Count) = (SkyTowerRune.ParseList(msg.candidate_runes), msg.jump_pick_count);
    }

    void ClearRunes()
    {
        UnpackRunes(new());
        Select_Index = -1;
    }
}
