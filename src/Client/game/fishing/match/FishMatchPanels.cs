/*
 * Plugs the match into the shared fishing panels: the casting panel binds the match's award card,
 * the card hands in the catch, and the menu signs open the match's ranking and weather. They read
 * their state from FishMatchManager and keep none themselves.
 */
using Corvel;
using Engine;

// What the match does otherwise than the pond, in the pieces that both hubs are made of.

public sealed class FishMatchOprUITpl : FishingOprUITpl
{
    protected override FishSceneType _GetFishSceneType() => FishSceneType.FishMatch;

    protected override FishingAwardUITpl _BindAwardUI(GameObject card) => card.AddComponentIfNeeded<FishMatchAwardUITpl>();

    protected override int _GetHookPoolId() => FishMatchManager.Instance.Match_Hook.Pool_ID;
}

public sealed class FishMatchAwardUITpl : FishingAwardUITpl
{
    protected override void _UpdateView()
    {
        var hook = FishMatchManager.Instance.Match_Hook;
        Fish_Info_UI.Show(hook.Fish_ID, hook.Weight, hook.Percent);
        c_button_feed.GameObject.Active = c_button_commit.GameObject.Active = c_button_sell.GameObject.Active = false;
        c_button_match_commit.GameObject.Active = true;
        ShowPrice(c_match_cost, hook.Price);
    }

    protected override void _OnClickButton_match_commit()
    {
        PlayClick();
        // The card closes only on success; after a failure it stays, and the fish can be handed in
        // again.
        FishMatchManager.Instance.FishMatchCommit(() => SetActive(false), null);
    }
}

public sealed class FishMatchMenuUITpl : FishMenuUITpl
{
    static FishMatchManager Match => FishMatchManager.Instance;

    protected override void _OnClickMatchRank() => Match.OpenRankUIDialog();

    /// <summary>
    /// The dialog opens only once the weather has been fetched.
    /// </summary>
    protected override void _OnClickWeather() => Match.FetchFishchWeather(() => Open(FishWeatherUIDialog.Instance, Scene_Type), null);

    protected override void _OnClickSetting()
    {
        if (!FishManager.Instance.IsAutoFishOpen()) Prompt.AutoAlert(Lang.Get("AUTO_FISH_OPEN_TIP"));
        else if (!Match.Match_Season.Is_Sesason_Open || !IsSettingAuto() && !Match.Match_Model.CheckPower()) Prompt.AutoAlert(Match.Why_No_Cast);
        else if (IsSettingAuto()) SwitchOff();
        else Controller?.SetSettingAuto();
    }
}
