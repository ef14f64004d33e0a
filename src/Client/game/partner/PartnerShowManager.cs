using System.Collections.Generic;
using System.Linq;
using Corvel;
using Vantrel;

/// <summary>Where a partner's page was opened from.</summary>
public enum PartnerInfoEnterType { Battle = 1, Battle_Main = 2, Battle_Slave = 3, Book_Have = 4, Book_Not_Have = 5, Other = 6 }

/// <summary>What a partner's page is opened with.</summary>
/// <param name="show_config">As he comes, not as the player has raised him.</param>
public sealed record PartnerInfoParam(bool show_config, PartnerConfig config, PartnerInfoEnterType enter_type = PartnerInfoEnterType.Other);

/// <summary>The order in which team page and book list the partners. A partner's page leafs through the same lists.</summary>
public sealed class PartnerShowManager : GameSingleton<PartnerShowManager>, IGameSingleton
{
    public List<PartnerModel> Fight_Partner_List { get; } = [];
    public List<PartnerModel> Book_Have_Partner_List { get; } = [];
    public List<PartnerConfig> Book_Not_Have_Partner_List { get; private set; } = [];

    static PartnerManager Partners => PartnerManager.Instance;

    /// <summary>The leader, the helpers by their places, then the best first.</summary>
    public void UpdateFightPartnerList()
    {
        List<int> team = [Partners.Main_Battle_Pos_Partner_id, .. Partners.Slave_Pos_Info_Dic.Values.Select(x => x.Partner_Id)];
        Fight_Partner_List.Clear();
        Fight_Partner_List.AddRange(InOrder(Partners.Have_Partner_Dic.Values, team));
    }

    /// <summary>Those of <paramref name="first"/> in its order, then the others by quality and stars.</summary>
    public static IEnumerable<PartnerModel> InOrder(IEnumerable<PartnerModel> partners, List<int> first) => partners
        .OrderBy(x => first.IndexOf(x.Partner_Id) is >= 0 and var place ? place : first.Count)
        .ThenByDescending(x => x.Quality).ThenByDescending(x => x.Star_Level).ThenBy(x => x.Partner_Id);

    public void UpdateBookPartnerList()
    {
        Book_Have_Partner_List.Clear();
        Book_Have_Partner_List.AddRange(Partners.Have_Partner_Dic.Values.OrderByDescending(x => x.Quality).ThenBy(x => x.Partner_Id));
        Book_Not_Have_Partner_List = PartnerConfig.Manager.GetNotHaveSortedList();
    }

    public (PartnerModel? Left, PartnerModel? Right) GetFightPartnerLeftRight(int partner_id) =>
        Beside(Fight_Partner_List, Fight_Partner_List.FindIndex(x => x.Partner_Id == partner_id));

    /// <summary>0 where there is nobody.</summary>
    public (int Left, int Right) GetBookPartnerLeftRight(int partner_id, PartnerInfoEnterType enter_type)
    {
        var ids = enter_type switch
        {
            PartnerInfoEnterType.Book_Have => Book_Have_Partner_List.ConvertAll(x => x.Partner_Id),
            PartnerInfoEnterType.Book_Not_Have => Book_Not_Have_Partner_List.ConvertAll(x => x.part_id),
            _ => [],
        };
        return Beside(ids, ids.IndexOf(partner_id));
    }

    /// <summary>In whichever list the page was opened from; 0 where there is nobody.</summary>
    public (int Left, int Right) GetLeftRight(int partner_id, PartnerInfoEnterType enter_type)
    {
        if (enter_type != PartnerInfoEnterType.Battle) return GetBookPartnerLeftRight(partner_id, enter_type);
        var (left, right) = GetFightPartnerLeftRight(partner_id);
        return (left?.Partner_Id ?? 0, right?.Partner_Id ?? 0);
    }

    /// <summary>Turns the open page to a neighbour.</summary>
    public void ShowPartnerInfo(int partner_id, PartnerInfoEnterType enter_type, bool is_left)
    {
        var (left, right) = GetLeftRight(partner_id, enter_type);
        if (PartnerConfig.Get(is_left ? left : right) is { } next)
            ClientEventManager.Instance.Update(ClientEventDef.PARTNER_INFO_REFRESH_LEFT_RIGHT, new PartnerInfoParam(false, next, enter_type));
    }

    public void Clear() => Fight_Partner_List.Clear();

    /// <summary>Who is not in the list (-1) stands before its first.</summary>
    static (T? Left, T? Right) Beside<T>(List<T> list, int index) => (list.ElementAtOrDefault(index - 1), list.ElementAtOrDefault(index + 1));
}
