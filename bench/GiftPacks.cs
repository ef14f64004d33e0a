/*
 * Opens the dialog of special gifts with four daily gifts and a refresh an hour ahead, lets it
 * settle for 120 frames, and returns a step of zero seconds, so no frame time passes while it is
 * measured.
 */
using System;
using Corvel;
using Engine;

namespace Bench;

static class GiftPacks
{
    /// <summary>Its clock is written once a second.</summary>
    [Measured("special gifts open, one frame within a second", Bytes = 0)]
    static Action SpecialGifts()
    {
        Dialogs.Start();
        var gifts = UserSpecialGiftManager.Instance;
        gifts.Daily_Refresh_Time = TimeUtil.Now + 3600;
        for (var id = 1; id <= 4; id++) gifts.Daily_Special_Gift_List.Add(new() { Id = id, Award_Thing = "1#3#150|1#4#2" });
        PopUpManager.Instance.AddPopUp(SpecialGiftUIDialog.Instance, SpecialGiftToggleType.Daily);
        for (var i = 0; i < 120; i++) App.Step(1 / 60f);
        return () => App.Step(0);
    }
}
