using Corvel;
using Engine;
using ServerCommon;

public static class HeroboardUtils
{
    const int LIMIT = GameConst.HEROBOARD_RANK_LIMIT;

    /// <summary>A place in words, also where there is none or the list does not reach it.</summary>
    public static string GetRankText(int rank) => rank < 1 ? Lang.Get("NOT_IN_RANK") : rank <= LIMIT ? $"{rank}" : $"{LIMIT}+";

    public static string GetMyRankText() => Lang.Get("HEROBOARD_MY_RANK", "{rank}", GetRankText(HeroboardManager.Instance.Shown_Rank));

    /// <summary>The medal of a league, and as many of the stars as it has. Without a row the medal is gone.</summary>
    public static void ShowMedal(HeroboardSectionConfig? row, Image medal, params Image[] stars)
    {
        medal.Enabled = row is not null;
        if (row is not null) medal.SetImage(IconManager.Instance.GetHeroboardIcon(row.icon));
        for (var i = 0; i < stars.Length; i++) stars[i].GameObject.SetActiveIfNeeded(i < row?.star_num);
    }
}
