/*
 * Shows the weather of one fishing scene with the fish types it favours, and sells a change of it.
 * OnShowDialog settles the scene first, because both the weather that is read and the refresh that
 * is called depend on it. UpdateView draws at the opening, on either weather event and after a
 * paid change, when OnChanged also replays the effect.
 */
using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The day's weather and the fish that it brings. It opens with the <see cref="FishSceneType"/> whose weather is meant.</summary>
public sealed partial class FishWeatherUIDialog : FishWeatherUIDialogGen
{
    const string SKIES = "Assets/Res/BundleRes/Textures/UI/Fish/Sky/atlas_Fish_Sky.spriteatlas";

    FishSceneType _scene_type;

    Price Price => field ??= Price.On(c_btn_refresh, t_commonitemcostuitpl, Price.Red);

    /// <summary>
    /// Any scene but the main one reads the weather of the match.
    /// </summary>
    FishWeather? Weather => _scene_type == FishSceneType.FishMain ? FishManager.Instance.Fish_Weather : FishMatchManager.Instance.Match_Weather;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // An opening without a parameter, or with one of another type, means the main scene.
        _scene_type = param as FishSceneType? ?? FishSceneType.FishMain;
        c_fx_changed.GameObject.Active = false;
        // Both events lead to the same redraw, which reads the weather of its own scene, whichever
        // event came.
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_WEATHER, _ => UpdateView());
        ListenWhileShown(ClientEventDef.FISH_MATCH_UPDATE_FISH_WEATHER, _ => UpdateView());
        UpdateView();
    }

    protected override void _OnClickBtn_refresh()
    {
        PlayClick();
        Action<Action?, Action?> change = _scene_type == FishSceneType.FishMain ? FishManager.Instance.RefreshFishchWeather : FishMatchManager.Instance.RefreshFishchWeather;
        Price.Pay(() => change(OnChanged, null), shows_way: true);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishWeatherHelpInfoUIDialog.Instance);
    }

    void OnChanged()
    {
        UpdateView();
        // Switched off and on again, so that an effect left active by the last change starts anew.
        c_fx_changed.GameObject.Active = false;
        c_fx_changed.GameObject.Active = true;
    }

    void UpdateView()
    {
        // Without weather or its row everything stays as it was, the price included.
        if (Weather is not { } weather || FishWeatherConfig.Get(weather.Id) is not { } row) return;
        c_text_name.Text = row.name;
        c_weather_img.SetImage(IconManager.Instance.GetFishWeather(row.icon));
        // The sky shares the last part of the icon's path: "a/b/rain" would look for
        // "pond-sky/rain".
        c_image_sky.SetImage(LoadAsset<Atlas>(SKIES)?.Find("pond-sky/" + Path.GetFileName(row.icon)));
        var lures = weather.Fish_Type_Weight_Add_Map.Values.ToList();
        foreach (var (i, bar) in new[] { t_node_property1, t_node_property2 }.Index())
        {
            // Two bars at most; with one favoured type the second bar is hidden.
            bar.GameObject.Active = i < lures.Count;
            if (i < lures.Count) ShowLure(bar, lures[i]);
        }
        Price.Show(MoneyType.Diamond, FishConst.FISH_REFRESH_WEATHER_COST);
    }

    static void ShowLure(MainPropertyUITpl bar, FishTypeWeight lure)
    {
        bar.Transform.Find("Image_type")?.Get<Image>()?.SetImage(IconManager.Instance.GetFishType(lure.Fish_Type));
        // Divides in decimal, which keeps the fraction and an exact half; Math.Round then sends
        // halves to the even digit. Were the scale 1000, a weight of 125 would give 0.125 and show
        // 0.12, while 135 would show 0.14.
        bar.UpdateView(FishTypeConfig.Get(lure.Fish_Type)?.name ?? "", (float)Math.Round((decimal)lure.Weight / FishConst.FISH_WEATHER_ADD_SCALE, 2));
    }
}
