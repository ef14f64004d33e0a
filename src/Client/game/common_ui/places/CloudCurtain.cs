using System.Collections;
using Corvel;
using Engine;

/// <summary>The clouds over a place that fills the screen: they part when it is shown, and it is left behind them.</summary>
public sealed class CloudCurtain
{
    /// <summary>The names are crossed: "close" parts the clouds.</summary>
    public const string FARM_CLOUD_CLOSE = "fx_UI_cloud_close", FARM_CLOUD_OPEN = "fx_UI_cloud_open";

    readonly UIDialog _place;
    readonly Animator? _cloud_animator;
    readonly GameObject? _catcher;
    Routine? _leaving;

    /// <param name="place">The dialog that closes.</param>
    /// <param name="clouds">Its first child is the layout "Common/Clouds".</param>
    public CloudCurtain(UIDialog place, Transform clouds)
    {
        _place = place;
        clouds.GameObject.Active = true;
        _cloud_animator = clouds.GameObject.GetBelow<Animator>();
        _catcher = clouds.FindDeep("catcher")?.GameObject;
    }

    /// <summary>For the show hook.</summary>
    public void Part()
    {
        _leaving?.Stop();
        _leaving = null;
        _catcher?.SetActiveIfNeeded(false);
        _cloud_animator?.Play(FARM_CLOUD_CLOSE);
    }

    /// <summary>For Back, however often it is tapped.</summary>
    public void Leave()
    {
        if (_leaving is not null) return;
        PopUpManager.Instance.Go();
        if (_cloud_animator?.Play(FARM_CLOUD_OPEN) == true) _leaving = _place.StartRoutine(CloseBehindClouds(_cloud_animator));
        else _place.CloseDialog();
    }

    IEnumerator CloseBehindClouds(Animator clouds)
    {
        _catcher?.SetActiveIfNeeded(true);
        do yield return null;
        while (_place.IsShow() && clouds.IsIn(FARM_CLOUD_OPEN) && clouds.Progress < 0.99f);
        _place.CloseDialog();
    }
}
