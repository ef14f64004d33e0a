using System;
using System.Collections;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>Leads to the page that a link names. There is one: the main scene.</summary>
public interface IUINavigationProxy
{
    void RegisterNav();
    void BeginNaviagation(GameUiNavigationConfig cfg);
    void UnregisterNav();
}

/// <summary>A page that opens its own places.</summary>
public interface IUINavigationNode
{
    void Naviagation(UINavigationType nav_type);
}

/// <summary>Follows links from items, tasks and notices, where the function they lead to is open.</summary>
public sealed class UINavigationManager : Singleton<UINavigationManager>
{
    IUINavigationProxy? current_proxy;

    public void RegisterNavProxy(IUINavigationProxy proxy) => current_proxy = proxy;

    public void UnregisterNavProxy(IUINavigationProxy proxy)
    {
        if (current_proxy == proxy) current_proxy = null;
    }

    /// <param name="tips">Tells the player why a way is closed.</param>
    public void Navigation(int id, bool tips)
    {
        if (GameUiNavigationConfig.Get(id) is { } row && CheckCanNavigation(row, tips)) current_proxy?.BeginNaviagation(row);
    }

    public bool CheckCanNavigation(int id, bool tips) => CheckCanNavigation(GameUiNavigationConfig.Get(id), tips);

    public bool CheckCanNavigation(GameUiNavigationConfig? row, bool tips)
    {
        if (row is null) return false;
        if (GameUiNavigationConfig.Manager.CheckCanNav(row)) return true;
        if (tips && ConditionOf(row) is { Length: > 0 } condition) Prompt.AutoAlert(condition);
        return false;
    }

    public void AsyncNavigation(int nav_id, Func<bool> condition)
    {
        CoroutineRunner.Instance?.StartRoutine(GoLater());

        IEnumerator GoLater()
        {
            yield return Wait.Until(condition);
            Navigation(nav_id, false);
        }
    }

    /// <summary>False for a way that has come to its end.</summary>
    public bool ShowGetWay(int id) =>
        GameUiNavigationConfig.Get(id)?.dialog_type != nameof(UINavigationType.Goddess_Chapter) || !GoddessChapterManager.Instance.IfPassAllChapter();

    /// <summary>Of the function that is really closed: its own first, else that of the page.</summary>
    static string ConditionOf(GameUiNavigationConfig row)
    {
        var functions = FuncUnlockManager.Instance;
        var own = row.check_func_type == 0 ? "" : functions.GetFunctionOpenCondition((FunctionType)row.check_func_type);
        return own.Length > 0 ? own : functions.GetFunctionOpenCondition(row.Menu_Type);
    }
}
