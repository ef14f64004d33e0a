/*
 * Lists the configured leagues on the award page and names the player's own. The order is settled
 * in OnShow. A later reward event only refreshes the cells where they stand.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>Every league with its prize, the claimed ones last. A claim moves no row.</summary>
public sealed class HeroBoardPageAwardSectionUITpl : HeroBoardPageAwardSectionUITplGen
{
    protected override void OnShow()
    {
        base.OnShow();
        var board = HeroboardManager.Instance;
        // false sorts before true, so unclaimed leagues lead. Without a season none counts as
        // claimed, and plain id order remains.
        var rows = HeroboardSectionConfig.ConfigMap.Values.OrderBy(x => board.Heroboard_Season?.IsRewarded(x.id) == true).ThenBy(x => x.id).ToList();
        Ladder.Show(c_scrollview_section, HeroBoardAwardSectionUITplPrefabSource.Instance, rows, own_rank: 0);
        if (HeroboardSectionConfig.Get(board.My_Section) is { } own) c_text_rankname.Text = Lang.Get("HEROBOARD_MY_SECTION", "{section}", own.Des);
        ListenWhileShown(ClientEventDef.HEROBOARD_UPDATE_REWARD, _ => c_scrollview_section.Refresh());
    }

    protected override void OnHide()
    {
        c_scrollview_section.Clear();
        base.OnHide();
    }
}
