using ServerCommon;

public sealed class SocialMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_socialcenter;

    public override void Open(object? param) => SocialManager.Instance.OpenUIDialog(null);

    public override void Follow(UINavigationType link)
    {
        if (link == UINavigationType.Nav_Game_Share) SocialManager.Instance.OpenShareUIDialog();
    }
}
