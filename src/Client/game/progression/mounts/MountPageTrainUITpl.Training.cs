/*
 * Handles the buttons of the training page: a single training, a run of trainings, and the advance
 * to the next rank. A run is a routine that sends one request, waits for the answer to raise
 * _can_goon_auto_train, pauses, and goes on while the page still asks for training and the price
 * can be paid. _StopAutoTrain ends it from the stop button, a failed request, or the closing of
 * the page.
 */
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;

public sealed partial class MountPageTrainUITpl
{
    /// <summary>
    /// A gain of 50 or more pops up at the larger size, 49 at the usual one.
    /// </summary>
    const int LUCKY_GAIN = 50;
    const float USUAL_POP = 1.3f, LUCKY_POP = 2.6f;

    static readonly Wait _between_trainings = Wait.Seconds(0.2f);

    Routine? _auto_train;
    /// <summary>
    /// Lowered before each request and raised by _OnTrainSuccess; the routine waits on it.
    /// </summary>
    bool _can_goon_auto_train = true;

    /// <summary>
    /// May be called with no run going. A request already sent is not called back, and its answer
    /// still reaches _OnTrainSuccess.
    /// </summary>
    public void _StopAutoTrain()
    {
        StopRoutine(_auto_train);
        _auto_train = null;
        (c_button_train.GameObject.Active, c_button_stop.GameObject.Active) = (true, false);
    }

    protected override void _OnClickButton_Train()
    {
        PlayClick();
        Price_Of_Training.Pay(c_toggle_onekeytrain.On ? _OneKeyTrain : () => Mine.TrainMount(_OnTrainSuccess), shows_way: true);
    }

    protected override void _OnClickButton_Stop()
    {
        PlayClick();
        _StopAutoTrain();
        UpdateView();
    }

    protected override void _OnClickbtn_Advance()
    {
        PlayClick();
        Price_Of_Rank.Pay(() => Mine.AdvanceMount(_OnAdvanceSuccess), shows_way: true);
    }

    protected override void _OnClicktoggle_onekeytrain(bool state)
    {
        PlayClick();
        if (!state || Mine.CanSetOneKeyTrain())
        {
            Mine.ChangeOneKeyTrainSet(state);
            return;
        }
        // Shows the refused switch as off again; the stored setting is not touched.
        c_toggle_onekeytrain.SetQuietly(false);
        Prompt.AutoAlert(Lang.Get("MOUNT_LEVEL_CAN_ONE_KEY_TRAIN", "{level}", UserMountManager.OPEN_ONE_KEY_TRAIN_LEVEL));
    }

    /// <summary>Particles begin when they are switched on.</summary>
    static void Replay(Transform effect)
    {
        effect.GameObject.Active = false;
        effect.GameObject.Active = true;
    }

    void _OneKeyTrain()
    {
        // Ends a run that is still going, so that two never send requests side by side.
        _StopAutoTrain();
        (c_button_train.GameObject.Active, c_button_stop.GameObject.Active) = (false, true);
        _auto_train = StartRoutine(_TrainAgainAndAgain());
    }

    /// <summary>Ends at a cap, at the top, without feed and when a request fails.</summary>
    IEnumerator _TrainAgainAndAgain()
    {
        for (var goes_on = true; goes_on;)
        {
            // Both flags go down before the request, so that only its own answer and the next
            // payment can raise them.
            _can_goon_auto_train = goes_on = false;
            // A failure has to stop the routine, for nothing else would end the wait below.
            Mine.TrainMount(_OnTrainSuccess, _StopAutoTrain);
            while (!_can_goon_auto_train) yield return null;
            yield return _between_trainings;
            // Page_Type is read again because the answer may have brought a cap. Without the
            // callback from Pay, goes_on stays false and the loop ends.
            if (Page_Type == MountPageTrainType.Upgrade) Price_Of_Training.Pay(() => goes_on = true, shows_way: true);
        }
        _StopAutoTrain();
    }

    void _OnTrainSuccess(int add_progress)
    {
        // Raised even when the page is hidden, while the effects below are only for a visible
        // page.
        _can_goon_auto_train = true;
        UpdateView();
        if (IsShow()) _OnTrainSuccessEffect(add_progress);
    }

    void _OnTrainSuccessEffect(int progress)
    {
        Replay(c_fx_ui_exp2);
        if (FloatingNumber.Spawn(c_effect_train.GameObject) is not { } number) return;
        (number.Number, number.PopSize) = (progress, progress >= LUCKY_GAIN ? LUCKY_POP : USUAL_POP);
        number.Place(c_effect_train.Parent!, Vector2.Zero);
    }

    void _OnAdvanceSuccess()
    {
        UpdateView();
        if (!IsShow()) return;
        Cheer(c_fx_ui_pet_up_class);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.WING_RANK_UP, false, 1, 0);
    }

    void Cheer(Transform effect)
    {
        Replay(effect);
        c_ima_mount_big.Get<Animator>()?.Play("Hop");
    }
}
