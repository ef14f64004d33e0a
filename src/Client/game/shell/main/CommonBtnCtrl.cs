using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>On the button of a function: where the icon of a new function flies to, and what changes there when it lands.</summary>
public sealed class CommonBtnCtrl : Component
{
    [Stored] public List<FunctionType> type_list = [];
    [Stored] public GameObject? effect_node;
    /// <summary>Whether the parts below come into sight with the function.</summary>
    [Stored] public bool is_ctrl_show;
    [Stored] public List<GameObject> node_list = [];

    /// <summary>The opening has been celebrated.</summary>
    public void DoShowEnd(FunctionType func_type, FuncUnlockIconShowAction show_type)
    {
        var functions = FuncUnlockManager.Instance;
        functions.AddShowedFunc(func_type);
        functions.SetFuncAllRootState(func_type);
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, func_type);
        GuideUtils.Raise(GuideEvent.UnlockSystem, (int)func_type);
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_SHOWED_COMPLETE, func_type);
        if (is_ctrl_show) node_list.ForEach(Uncover);
        if (show_type is FuncUnlockIconShowAction.Fly_And_Effect or FuncUnlockIconShowAction.Effect) showEffect();
        AutoPopUpManager.Instance.CheckPopNode();
    }

    public void showEffect() => effect_node?.SetActiveIfNeeded(true);

    protected override void WhenWoken() => type_list.ForEach(x => CommonBtnCtrlManager.Instance.AddBtn(x, this));

    protected override void WhenDestroyed() => type_list.ForEach(x => CommonBtnCtrlManager.Instance.RemoveBtn(x));

    static void Uncover(GameObject node)
    {
        node.SetActiveIfNeeded(true);
        UIGray.RecoveryAll(node.Transform);
    }
}

/// <summary>Finds the button of a function.</summary>
public sealed class CommonBtnCtrlManager : Singleton<CommonBtnCtrlManager>
{
    readonly Dictionary<FunctionType, CommonBtnCtrl> _btn_dic = [];

    public void AddBtn(FunctionType type, CommonBtnCtrl? button)
    {
        if (button is not null) _btn_dic[type] = button;
    }

    public bool RemoveBtn(FunctionType type) => _btn_dic.Remove(type);

    public CommonBtnCtrl? GetBtnCmp(FunctionType type) => _btn_dic.GetValueOrDefault(type).OrNull();

    public void Clear() => _btn_dic.Clear();
}
