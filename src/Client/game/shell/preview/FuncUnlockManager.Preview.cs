/*
 * Keeps which function gifts have been claimed and derives from it the preview rows, their states
 * and the red dot. GetPreviewData joins the preview and unlock tables with the claimed set, and
 * the list, the search for the next goal and the red dot build on it. Claims go to the server, and
 * its answer passes through Unpack before the caller's callback runs. The claimed set is thus not
 * changed by the request itself.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The list of what opens next, and the gift that each opening brings.
public sealed partial class FuncUnlockManager
{
    readonly HashSet<FunctionType> _get_func_preview_list = [];
    /// <summary>
    /// Built at the first request and then kept. Set it to null after the tables change, or the old
    /// rows stay.
    /// </summary>
    internal List<int>? _listed_previews;

    /// <summary>A gift waits.</summary>
    public bool FuncPreviewReddot { get; private set; }

    public bool HaveGotFuncPreview(FunctionType type) => _get_func_preview_list.Contains(type);

    /// <summary>
    /// Open and not yet claimed; the claimed set is checked first.
    /// </summary>
    public bool CanGetFuncPreview(FunctionType type) => !HaveGotFuncPreview(type) && IsOpen(type);

    public (long Level, FunctionPreviewType State, FunctionType Function) GetPreviewData(int id)
    {
        // A missing row in either table yields level 0, which GetListedPreviews filters out.
        if (FunctionPreviewConfig.Get(id) is not { } row || FunctionUnlockConfig.Get(row.function_type) is not { } unlock) return default;
        var function = unlock.Function_Type;
        // Claimed wins over open, so a function whose gift was taken keeps GOT_REWARD.
        var state = HaveGotFuncPreview(function) ? FunctionPreviewType.GOT_REWARD : IsOpen(function) ? FunctionPreviewType.CAN_GET_REWARD : FunctionPreviewType.UNCOMPLETE;
        return (unlock.preview_level, state, function);
    }

    /// <summary>The rows that players see, by their levels.</summary>
    public List<int> GetListedPreviews() => _listed_previews ??=
        [.. FunctionPreviewConfig.ConfigMap.Keys.Where(x => GetPreviewData(x).Level > 0).OrderBy(x => GetPreviewData(x).Level)];

    /// <summary>The place of the first gift that waits, else of the first function that is closed; -1 when all is done.</summary>
    public int FindNextPreview(List<int> ids) =>
        ids.FindIndex(x => GetPreviewData(x).State == FunctionPreviewType.CAN_GET_REWARD) is >= 0 and var waiting
            ? waiting
            : ids.FindIndex(x => GetPreviewData(x).State == FunctionPreviewType.UNCOMPLETE);

    /// <summary>Every gift has been taken.</summary>
    public bool GetAllFuncPreview() => FunctionPreviewConfig.ConfigMap.Values.All(x => HaveGotFuncPreview((FunctionType)x.function_type));

    public void GetFuncPreviewRewardById(int id, Action? callback) => Claim(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD_SINGLE, new() { ["id"] = id }, callback);

    public void GetFuncPreviewReward(Action? callback) => Claim(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD, null, callback);

    void Claim(string path, Dictionary<string, object?>? form, Action? callback)
    {
        // The fallback given to CatchUp pulls the whole state and ends in the same Take, so the
        // callback also runs after that answer.
        GameService.PostOnce<MsgUserFuncOpenInfo>(path, form, Take, OnFailure.CatchUp(() => GameService.ServerPost<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA, null, Take)));

        void Take(MsgUserFuncOpenInfo msg)
        {
            Unpack(msg, false);
            callback?.Invoke();
        }
    }

    void UnpackClaimed(string functions)
    {
        // Pieces that name no known function are skipped. Names are only added, and repeats change
        // nothing.
        foreach (var name in functions.Split('|'))
            if (Enum.TryParse<FunctionType>(name, out var function)) _get_func_preview_list.Add(function);
    }

    void UpdatePreviewReddot()
    {
        FuncPreviewReddot = GetListedPreviews().Exists(x => GetPreviewData(x).State == FunctionPreviewType.CAN_GET_REWARD);
        // Sent after each recount, even if the flag stays the same.
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_PREVIEW_MAIN_PAGE_UPDATE);
    }
}
