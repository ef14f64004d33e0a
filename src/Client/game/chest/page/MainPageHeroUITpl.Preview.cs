/*
 * Keeps the card that announces the next feature to unlock, and opens the preview dialog when it
 * is tapped. ListenForPreview has UpdatePreview redraw it after level, task, unlock or preview
 * changes.
 */
using System;
using Corvel;
using ServerCommon;

// The card that names what opens next.
public sealed partial class MainPageHeroUITpl
{
    protected override void _OnClickButton_func_preview()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FuncPreviewUIDialog.Instance);
    }

    void ListenForPreview()
    {
        foreach (var change in new[] { ClientEventDef.FUNC_PREVIEW_MAIN_PAGE_UPDATE, ClientEventDef.UPDATE_USER_LEVEL, ClientEventDef.UPDATE_MAIN_TASK, ClientEventDef.FUNC_UNLOCK })
            ListenWhileEnabled(change, _ => UpdatePreview());
    }

    void UpdatePreview()
    {
        var functions = FuncUnlockManager.Instance;
        // The list is empty, and the card hidden, while the preview feature is locked or once
        // GetAllFuncPreview is true.
        var ids = functions.IsOpen(FunctionType.FUNC_PREVIEW) && !functions.GetAllFuncPreview() ? functions.GetListedPreviews() : [];
        c_button_func_preview.GameObject.SetActiveIfNeeded(ids.Count > 0);
        if (ids.Count == 0) return;
        // A result of -1 from FindNextPreview becomes index 0, the first listed preview; ids has
        // at least one element here.
        var function = functions.GetPreviewData(ids[Math.Max(functions.FindNextPreview(ids), 0)]).Function;
        if (FunctionUnlockConfig.Get((int)function) is not { } row) return;
        c_func_img.SetImage(row.Icon);
        c_text_function.Text = Lang.Get(function.ToString());
        c_text_function_preview.Text = functions.IsOpen(function) ? Lang.Get("FUNC_UNLOCKED") : FuncUnlockManager.ConditionOf(row);
    }
}
