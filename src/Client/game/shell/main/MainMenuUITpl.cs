/*
 * Draws one main menu button and hands its tap to MainuiBtnHelper. Init sets the starting state
 * and reads the sort weight, so it must run before buttons are compared; whoever builds the menu
 * then sets Parent and Entry, since Init clears the parent.
 */
using System;
using Engine;
using UIBinderGenerator;

/// <summary>A button of the main menu.</summary>
public class MainMenuUITpl : MainMenuUITplGen, IComparable<MainMenuUITpl>
{
    /// <summary>
    /// Compared in reverse: with weights 5 and 2, the button of 5 sorts first. A type without a
    /// config row weighs 0.
    /// </summary>
    int _sort_weight;

    public MainuiBtnDefine.Type Menu_Type { get; private set; }

    /// <summary>The button whose panel it lies in.</summary>
    public IMainuiParent? Parent { get; set; }

    /// <summary>Null for a parent.</summary>
    public MenuEntry? Entry { get; set; }

    public virtual void Init(MainuiBtnDefine.Type type)
    {
        (Parent, Menu_Type) = (null, type);
        if (MainuiBtnHelper.IsDefaultHide(type)) GameObject.Active = false;
        // Scaled to nothing, the child panel stays active but cannot be seen.
        c_panel_child.LocalScale = System.Numerics.Vector3.Zero;
        c_text_time.Text = "";
        _sort_weight = MainuiBtnConfig.Get(type.ToString())?.child_sort_weight ?? 0;
    }

    public Sprite? GetIcon() => c_button_icon.Get<Image>()?.Sprite;

    public string GetName() => c_text_name.Text;

    /// <summary>
    /// Unlike GetIcon, which gives null, this throws when the button has no Image.
    /// </summary>
    public void SetIcon(Sprite? icon) => c_button_icon.Get<Image>()!.Sprite = icon;

    public void SetName(string name) => c_text_name.Text = name;

    public void SetRedDotActive(bool active) => c_image_red_dot.GameObject.Active = active;

    /// <summary>The heaviest comes first.</summary>
    public virtual int CompareTo(MainMenuUITpl? other) => other is null ? 1 : other._sort_weight.CompareTo(_sort_weight);

    protected override void _OnClickButton_icon()
    {
        PlayClick();
        MainuiBtnHelper.OpenMenuUI(this, null);
    }
}
