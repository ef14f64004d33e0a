using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>Two pages of thank-you gifts.</summary>
public sealed class SocialCenterUIDialog : SocialCenterUIDialogGen
{
    public enum SocialPageType { Bind = 1, Share = 2 }

    readonly Dictionary<SocialPageType, CommonToggleUITpl> _toggle_dic = [];

    SocialPageType _current_page_type = SocialPageType.Bind;
    AccountBindUITpl _bind_ui_tpl = null!;
    ShareAwardUITpl _share_ui_tpl = null!;

    public static SocialCenterUIDialog? Instance => Single<SocialCenterUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        _toggle_dic[SocialPageType.Bind] = c_toggle_bindaccount.GameObject.AddComponentIfNeeded<CommonToggleUITpl>();
        _toggle_dic[SocialPageType.Share] = c_toggle_shareaward.GameObject.AddComponentIfNeeded<CommonToggleUITpl>();
        foreach (var (type, toggle) in _toggle_dic) toggle.UpdateView((int)type, x => _OnSelectToggle((SocialPageType)x), false);
        _bind_ui_tpl = c_accountbinduitpl.GameObject.AddComponentIfNeeded<AccountBindUITpl>();
        _share_ui_tpl = c_shareawarduitpl.GameObject.AddComponentIfNeeded<ShareAwardUITpl>();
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
        _bind_ui_tpl.GameObject.Active = _share_ui_tpl.GameObject.Active = false;
    }

    void _OnSelectToggle(SocialPageType page)
    {
        var (social, is_bind) = (SocialManager.Instance, page == SocialPageType.Bind);
        _current_page_type = page;
        foreach (var (type, toggle) in _toggle_dic) toggle.SetSelected(type == page);
        _bind_ui_tpl.GameObject.SetActiveIfNeeded(is_bind);
        _share_ui_tpl.GameObject.SetActiveIfNeeded(!is_bind);
        if (is_bind) _bind_ui_tpl.UpdateView();
        else _share_ui_tpl.UpdateView();
        _toggle_dic[SocialPageType.Bind].SetRedDot(!is_bind && social.ShowBindReddot());
        _toggle_dic[SocialPageType.Share].SetRedDot(is_bind && (social.ShowDailyShareReddot() || social.ShowPraiseReddot()));
    }
}
