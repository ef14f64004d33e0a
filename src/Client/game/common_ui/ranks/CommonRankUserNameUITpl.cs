using Corvel;
using UIBinderGenerator;

/// <summary>The name plate at the foot of a podium's step.</summary>
public sealed class CommonRankUserNameUITpl : CommonRankUserNameUITplGen
{
    public void UpdateView(IRankUser rank_user)
    {
        c_image_bg.SetImage(IconManager.Instance.GetRankUserDi(rank_user.GetRank()));
        c_image_rank.SetImage(IconManager.Instance.GetRankUserIcon(rank_user.GetRank()));
        c_text_name.Text = rank_user.GetName();
    }
}
