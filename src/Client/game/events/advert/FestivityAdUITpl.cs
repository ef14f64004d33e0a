using System.Numerics;
using System.Reflection;
using Corvel;
using UIBinderGenerator;

/// <summary>The poster of a festival, with the attire that can be had there.</summary>
[Festivity(0, 0)]
public abstract class FestivityAdUITpl(int attire_id) : FestivityAdUITplGen
{
    static readonly Vector3 _half_turn = new(0, 180, 0);

    int Festivity_Id => GetType().GetCustomAttribute<FestivityAttribute>()?.Festivity_Id ?? -1;

    public void UpdateView()
    {
        if (FestivityManager.Instance.GetMsgActivityById(Festivity_Id) is not { } festival || FestivityConfig.Get(festival.id) is not { } row) return;
        c_text_name.Text = row.name;
        c_text_time.Text = Lang.Get("FESTIVAL_SPAN", "{from}", DayAndMonth(festival.start_time), "{until}", DayAndMonth(festival.finish_time - 1));
        ShowAttire();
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
        return Lang.Get("FESTIVAL_DATE", "{day}", date.Day, "{month}", Lang.Get("FESTIVAL_MONTHS").Split(' ')[date.Month - 1]);
    }

    void ShowAttire()
    {
        if (PrefabLoadManager.Instance.LoadSync(AvatarFieldManager.ROLE_PATH, c_panel_model.Transform) is not { } figure) return;
        c_panel_model.Transform.LocalAngles = figure.Transform.LocalAngles = _half_turn;
        figure.GetOrAdd<RoleBase>().Initialize(new Model(attire_id).Avatar_ResManager);
    }

    sealed class Model : OtherHero
    {
        public Model(int attire_id) => Dress(null, null, attire_id);
    }
}

/// <summary>Lantern Nights, with the snow bundle.</summary>
[Festivity(1, 0)]
public sealed class HalloweenAdUITpl() : FestivityAdUITpl(attire_id: 7);

/// <summary>Blossom Fair, with the beekeeper.</summary>
[Festivity(2, 0)]
public sealed class NewbieSevenDayAdUITpl() : FestivityAdUITpl(attire_id: 5);
