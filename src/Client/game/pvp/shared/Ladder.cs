using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>What the arena and the hero board do alike.</summary>
static class Ladder
{
    /// <param name="closed">The refusal whose text is the seconds until the mode opens.</param>
    internal static bool TellFailure(ResultCode code, string message, ResultCode closed, Func<int, string> time_text)
    {
        if (code == closed && int.TryParse(message, out var left)) Prompt.AutoAlert(Lang.Get($"{closed}", "{left_time}", time_text(left)));
        else GameService.Toast(code, message);
        return true;
    }

    /// <summary>As <see cref="OnFailure.CatchUp"/>, but a closed mode answers no pull.</summary>
    internal static GameService.LocalFailCallBack CatchUp(Action pull, ResultCode closed, GameService.LocalFailCallBack tell) => (code, message) =>
    {
        if (code != closed) GameService.Insist(pull);
        return tell(code, message);
    };

    internal static void Replay([TextKey] string title_key, MsgFightReport report, List<ThingBase>? reward) =>
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = Lang.Get(title_key), Report = report, Reward = reward });

    internal static void Show<T>(RecyclingList list, ICellSource source, List<T> rows, int own_rank, bool in_place = false)
    {
        (list.Source, list.Count, list.Records) = (source, rows.Count, rows.ToList());
        if (in_place) list.Refresh();
        else list.Refill(WeekRankUIDialog.GetStartIndex(rows.Count, own_rank));
    }

    /// <summary>The list of a season that is over.</summary>
    internal static void ShowFinal(int count, UIDialog? dialog)
    {
        if (count == 0) Prompt.AutoAlert(Lang.Get("RANK_DOSE_NOT_EXIST"));
        else PopUpManager.Instance.LeadTo(dialog);
    }
}
