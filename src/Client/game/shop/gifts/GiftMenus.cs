/*
 * Main menu entries for the special, newbie and custom gifts. Each tells which button it belongs
 * to, when it is shown, which events may change that, and what opening it does. The special and
 * newbie gifts open through their managers, while the custom gift puts its dialog straight into
 * the pop-up queue. The two newbie entries share a base class and differ in the side of the time
 * limit on which they appear.
 */
using Corvel;
using ServerCommon;

public sealed class SpecialGiftMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_special_gift;
    public override FunctionType Function => FunctionType.SPECIAL_GIFT;

    public override void Open(object? param) => UserSpecialGiftManager.Instance.OpenDialog(SpecialGiftToggleType.Daily);

    public override void Follow(UINavigationType link)
    {
        // Each link leads to its own tab; Open, used for the day link, is the daily one. Other
        // links are ignored.
        if (link == UINavigationType.Nav_Special_Gift_Day) Open(null);
        else if (link == UINavigationType.Nav_Special_Gift_Week) UserSpecialGiftManager.Instance.OpenDialog(SpecialGiftToggleType.Weekly);
        else if (link == UINavigationType.Nav_Special_Gift_Month) UserSpecialGiftManager.Instance.OpenDialog(SpecialGiftToggleType.Monthly);
    }
}

/// <summary>The welcome gift has two buttons, of which one at most is there.</summary>
public abstract class NewbieGiftMenu(bool in_limit_time) : MenuEntry
{
    static NewbieGiftManager Gifts => NewbieGiftManager.Instance;

    public override FunctionType Function => FunctionType.NEWBIE_GIFT;
    /// <summary>
    /// The flag is true for one subclass and false for the other, so IsInLimitTime can match just
    /// one of them. Buying the last pack hides both.
    /// </summary>
    public override bool IsShown => base.IsShown && !Gifts.Niewbie_Gift_Buy_Over && Gifts.IsInLimitTime() == in_limit_time;
    public override string[] Events => [ClientEventDef.BUY_NEWBIE_SUCC];

    /// <summary>
    /// With true the manager first asks the server for the bought pack and any missing configs, and
    /// opens the dialog in the reply.
    /// </summary>
    public override void Open(object? param) => Gifts.OpenUIDialog(true);
}

/// <summary>In the first days it stands on the page and counts down.</summary>
public sealed class NewbieMenu() : NewbieGiftMenu(true)
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_newbie;
    public override IMainuiMenuGetTime Timer => NewbieGiftManager.Instance;
}

/// <summary>Later it waits among the other gifts.</summary>
public sealed class NewbieWelfareMenu() : NewbieGiftMenu(false)
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_newbie_welfare;
}

public sealed class CustomGiftMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_custom_gift;
    /// <summary>
    /// Depends on the offer list alone, which is why the list's update event is the one to listen
    /// for.
    /// </summary>
    public override bool IsShown => CustomGiftManager.Instance.IsShow();
    public override string[] Events => [ClientEventDef.CUSTOM_GIFT_UPDATE];
    public override IMainuiMenuGetTime Timer => CustomGiftManager.Instance;

    public override void Open(object? param) => PopUpManager.Instance.AddPopUp(CustomGiftUIDialog.Instance);
}
