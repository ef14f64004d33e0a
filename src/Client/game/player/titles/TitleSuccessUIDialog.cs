/*
 * Sets the title just won against the one before it, taken as the row with the next lower id, and
 * then tells the others of the change.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The new title, and what it has brought.</summary>
public sealed partial class TitleSuccessUIDialog : TitleSuccessUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // The first title has no row below it and is compared with itself.
        if (UserTitleNewManager.Instance.Current is { } now) Draw(TitleConfig.Get(now.id - 1) ?? now, now);
        // Sent even if nothing was drawn. UpgradeTitle does not send it, so after an upgrade the
        // attribute totals learn of the new title here.
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
    }

    void Draw(TitleConfig last, TitleConfig now)
    {
        c_icon_1.Sprite = IconManager.Instance.GetTitleIcon(last.icon_name);
        c_icon_2.Sprite = IconManager.Instance.GetTitleIcon(now.icon_name);
        c_text_name.Text = now.name;
        Change(c_level_tpl, last.user_level, now.user_level);
        Change(c_atk_tpl, last.attack, now.attack);
        Change(c_def_tpl, last.defense, now.defense);
        Change(c_hp_tpl, last.hp, now.hp);
        Change(c_speed_tpl, last.speed, now.speed);

        static void Change(UIBinder place, int from, int to) => place.GameObject.AddComponentIfNeeded<TitleSuccessChangeUITpl>().UpdateView(from, to);
    }
}

public sealed class TitleSuccessChangeUITpl : TitleSuccessChangeUITplGen
{
    public void UpdateView(int value1, int value2) => (c_num_1.Text, c_num_2.Text) = (NumberText.Of(value1), NumberText.Of(value2));
}
