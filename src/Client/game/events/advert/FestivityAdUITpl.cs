/*
 * Fills a festival's poster with its name and dates, and leads to the festival on a click. The
 * posters below add only a Festivity attribute, whose id the base class reads from the actual
 * type.
 */
using System.Reflection;
using Corvel;
using UIBinderGenerator;

/// <summary>The poster of a festival, with the attire that can be had there.</summary>
[Festivity(0, 0)]
public abstract class FestivityAdUITpl : FestivityAdUITplGen
{
    int Festivity_Id => GetType().GetCustomAttribute<FestivityAttribute>()?.Festivity_Id ?? -1;

    public void UpdateView()
    {
        if (FestivityManager.Instance.GetMsgActivityById(Festivity_Id) is not { } festival || FestivityConfig.Get(festival.id) is not { } row) return;
        c_text_name.Text = row.name;
        // One second is taken off the end, so a festival that finishes at midnight on the 8th
        // reads as lasting until the 7th.
        c_text_time.Text = Lang.Get("FESTIVAL_SPAN", "{from}", DayAndMonth(festival.start_time), "{until}", DayAndMonth(festival.finish_time - 1));
    }

    protected override void _OnClickButton_go()
    {
        PlayClick();
        FestivityManager.Instance.OpenFestivityDialogById(Festivity_Id);
        PopUpManager.Instance.RemovePopUp(typeof(FestivityAdUIDialog));
    }

    static string DayAndMonth(int time)
    {
        var date = TimeUtil.GetDateTime(time);
        // The month names are one text split at spaces, so a translation needs twelve names in
        // order with no space inside any. March, month 3, takes entry 2.
        return Lang.Get("FESTIVAL_DATE", "{day}", date.Day, "{month}", Lang.Get("FESTIVAL_MONTHS").Split(' ')[date.Month - 1]);
    }
}

/// <summary>Lantern Nights, with the snow bundle.</summary>
[Festivity(1, 0)]
public sealed class HalloweenAdUITpl : FestivityAdUITpl;

/// <summary>Blossom Fair, with the beekeeper.</summary>
[Festivity(2, 0)]
public sealed class NewbieSevenDayAdUITpl : FestivityAdUITpl;
