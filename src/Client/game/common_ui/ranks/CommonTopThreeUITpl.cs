using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The podium of a leaderboard.</summary>
public sealed class CommonTopThreeUITpl : CommonTopThreeUITplGen
{
    List<CommonRankUserUITpl> _rank_user_tpl_list = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        _rank_user_tpl_list = [t_rank_user_1, t_rank_user_2, t_rank_user_3];
    }

    /// <summary>The first three of the list; steps without somebody are not shown.</summary>
    public void UpdateView(IEnumerable<IRankUser> users)
    {
        foreach (var step in _rank_user_tpl_list) step.GameObject.SetActiveIfNeeded(false);
        foreach (var (step, user) in _rank_user_tpl_list.Zip(users))
        {
            step.GameObject.SetActiveIfNeeded(true);
            step.UpdateView(user);
        }
    }
}
