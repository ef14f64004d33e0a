/*
 * Prepares two measurements: an award dialog shown again, against one whose pool and dialog are
 * destroyed first, and a frame with 60 badges on the scene layer. Both start the dialogs, do the
 * first-time work untimed and return what is to be timed.
 */
using System;
using System.Linq;
using Corvel;
using Engine;

namespace Bench;

/// <summary>Items and badges on the screen.</summary>
static class Items
{
    /// <summary>Cells are made once: the second award takes them from their pool.</summary>
    [Measured("show 30 items again, against the first time", Ratio = 0.33)]
    static (Action, Action) Award()
    {
        Dialogs.Start();
        var things = Enumerable.Range(0, 30).Select(x => ThingFactory.Create(Vantrel.ThingType.MONEY, 1 + x % 10, x + 1)!).ToList();
        // Fills the pool before timing, so that no run of the first action pays for new cells.
        Show();
        return (Show, () =>
        {
            CommonItemUITplPool.Instance.DestroyPool();
            CommonAwardItemUIDialog.Instance!.GameObject.DestroyNow();
            Show();
        }
        );

        void Show()
        {
            // Instance is read anew in each call, because the other action destroys the dialog.
            var award = CommonAwardItemUIDialog.Instance!;
            award.OnShowDialog(things);
            App.Step(1 / 60f);
            award.OnHideDialog();
            App.Step(1 / 60f);
        }
    }

    [Measured("60 badges watching, one frame", Most = 0.001, Bytes = 0)]
    static Action Badges()
    {
        Dialogs.Start();
        var page = LayerManager.Instance.GetLayer(LayerType.SCENE)!;
        for (var i = 0; i < 60; i++)
        {
            var place = new GameObject("badge", page, ui: true);
            place.Add<Image>().Enabled = false;
            place.Add<Watching>();
        }
        // Two seconds of frames, so that start-up work is over before timing.
        for (var i = 0; i < 120; i++) App.Step(1 / 60f);
        return () => App.Step(1 / 60f);
    }

    sealed class Watching : RedDotAuto
    {
        public override RedDotType Type => RedDotType.BAG;
        public override bool IsLogicActive() => UserMoneyManager.Instance.GetMoney(Vantrel.MoneyType.Coin) > 1_000_000;
    }
}
