using UIBinderGenerator;

/// <summary>A title's emblem above its name.</summary>
public sealed class TitleIconUITpl : TitleIconUITplGen
{
    public void UpdateView(TitleConfig config) => (c_title_icon.Sprite, c_title_name.Text) = (IconManager.Instance.GetTitleIcon(config.icon_name), config.name);
}
