using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>Two pages of thank-you gifts.</summary>
public sealed partial class SocialCenterUIDialog : SocialCenterUIDialogGen
{
    public enum SocialPageType { Bind = 1, Share = 2 }

    readonly Dictionary<SocialPageType, CommonToggleUITpl> _toggle_dic = [];

    SocialPageType _current_page_type = SocialPageType.Bind;

    protected override void OnAwake()
    {
        base.OnAwake();
        _toggle_dic[SocialPageType.Bind] = t_toggle_bindaccount;
        _toggle_dic[SocialPageType.Share] = t_toggle_shareaward;
        foreach (var (type, toggle) in _toggle_dic) toggle.UpdateView((int)type, x => _OnSelectToggle((SocialPageType)x), false);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_SOCIAL, _ => _OnSelectToggle(_current_page_type));
        _OnSelectToggle(param as SocialPageType? ?? SocialPageType.Bind);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        t_accountbinduitpl.GameObject.Active = t_shareawarduitpl.GameObject.Active = false;
    }

    void _OnSelectToggle(SocialPageType page)
    {
        var (social, is_bind) = (SocialManager.Instance, page == SocialPageType.Bind);
        _current_page_type = page;
        foreach (var (type, toggle) in _toggle_dic) toggle.SetSelected(type == page);
        t_accountbinduitpl.GameObject.SetActiveIfNeeded(is_bind);
        t_shareawarduitpl.GameObject.SetActiveIfNeeded(!is_bind);
        if (is_bind) t_accountbinduitpl.UpdateView();
        else t_shareawarduitpl.UpdateView();
        _toggle_dic[SocialPageType.Bind].SetRedDot(!is_bind && social.ShowBindReddot());
        _toggle_dic[SocialPageType.Share].SetRedDot(is_bind && (social.ShowDailyShareReddot() || social.ShowPraiseReddot()));
    }
}
