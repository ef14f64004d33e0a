/*
 * Fills the player's page whenever it is shown and hands each click on to the dialog, manager or
 * platform that does the work. OnShowDialog sets up the rename listener and the clock for as long
 * as the page is shown, then writes the texts and toggles. ShowChoices draws what depends on the
 * toggles and the language; it runs again on resume and after each toggle click.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The player's own page: name, server, sound and language.</summary>
public sealed partial class UserInfoUIDialog : UserInfoUIDialogGen
{
    const float FADED = 0.55f;

    /// <summary>
    /// Asked when the page is shown and again on the click, as the text can change in between.
    /// </summary>
    static bool HasNews => !string.IsNullOrWhiteSpace(GameGlobal.Annc_Text);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_RENAME, _ => c_txt_name.Text = User.Instance.Name);
        TickWhileShown(ShowTime);
        // Fills in the time at once instead of leaving it to the first tick.
        ShowTime();
        // Both toggles must be set before ShowChoices, which reads their state and not the
        // SoundManager's.
        c_toggle_music.SetQuietly(SoundManager.Instance.GetMusicOnOff());
        c_toggle_sound.SetQuietly(SoundManager.Instance.GetSoundOnOff());
        (c_txt_name.Text, c_txt_account.Text, c_text_servername.Text) = (User.Instance.Name, User.Instance.Uid, User.Instance.Entry_Name);
        c_text_version.Text = Lang.Get("UI_GAME_VERSION", "{version}", Device.Facts.AppVersion);
        c_btn_annc.GameObject.Active = HasNews;
        ShowChoices();
    }

    /// <summary>
    /// A dialog opened from here may have changed the language, so its name is written again.
    /// </summary>
    protected override void _OnResume() => ShowChoices();

    protected override void _OnClickbtn_Rename() => Open(UserRenameUIDialog.Instance);

    protected override void _OnClickbtn_language() => Open(LanguageSwitchUIDialog.Instance);

    protected override void _OnClickbtn_code() => Open(GiftCodeUIDialog.Instance);

    protected override void _OnClickbtn_Copy()
    {
        PlayClick();
        PlatformHelper.CopyToClipboard(User.Instance.Uid);
        Prompt.AutoAlert(Lang.Get("DUPLICATE_SUCCESS"));
    }

    protected override void _OnClickbtn_switch_server()
    {
        PlayClick();
        // The dialog opens from the callback, so it does not appear before the server list has
        // been asked for.
        SwitchServerManager.Instance.GetServerList(() => PopUpManager.Instance.LeadTo(SwitchServerUIDialog.Instance), null);
    }

    protected override void _OnClickbtn_annc()
    {
        PlayClick();
        if (HasNews) CommonAnncUIDialog.Show(GameGlobal.Annc_Text);
    }

    protected override void _OnClickbtn_kf()
    {
        PlayClick();
        PlatformHelper.ShowFAQ();
    }

    protected override void _OnClickbtn_account_center()
    {
        PlayClick();
        PlatformHelper.ShowAccountCenter();
    }

    protected override void _OnClicktoggle_music(bool state)
    {
        PlayClick();
        SoundManager.Instance.SetMusicOnOff(state);
        ShowChoices();
    }

    protected override void _OnClicktoggle_sound(bool state)
    {
        PlayClick();
        SoundManager.Instance.SetSoundOnOff(state);
        ShowChoices();
    }

    void ShowTime() => c_text_server_time.Text = TimeUtil.FormatServerNow();

    /// <summary>
    /// A panel whose toggle is off is drawn at FADED, one that is on at full strength.
    /// </summary>
    void ShowChoices()
    {
        (c_panel_music.Alpha, c_panel_sound.Alpha) = (c_toggle_music.On ? 1 : FADED, c_toggle_sound.On ? 1 : FADED);
        c_text_language.Text = LanguageSwitchUITpl.NameOf(Lang.getLangType());
    }

    static void Open(UIDialog? dialog)
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(dialog);
    }
}
