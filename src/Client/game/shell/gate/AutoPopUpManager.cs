using System.Collections.Generic;

namespace Corvel;

/// <summary>
/// What greets the player on the hero page, one thing at a time. Only the oldest waiting node is tried; the chain is asked
/// anew whenever the screen becomes free.
/// </summary>
public sealed class AutoPopUpManager : Singleton<AutoPopUpManager>
{
    readonly List<PopupBase> _pop_up_list = [];

    /// <summary>Each time the main scene was entered: a restart detaches all listeners.</summary>
    public void Initialize() => ClientEventManager.Instance.Attach(ClientEventDef.END_GUIDE, OnBlockClear);

    public void Push(PopupBase node)
    {
        if (!_pop_up_list.Contains(node)) _pop_up_list.Add(node);
        _Pop();
    }

    public PopupBase? GetTop() => Empty() ? null : _pop_up_list[0];

    public bool Empty() => _pop_up_list.Count == 0;

    public PopupBase? PopTop()
    {
        var top = GetTop();
        if (top is not null) _pop_up_list.RemoveAt(0);
        return top;
    }

    public void ClearAll() => _pop_up_list.Clear();

    public void CheckPopNode() => AutoPopUpCheckManager.Instance.Check();

    void OnBlockClear(object? obj) => CheckPopNode();

    void _Pop()
    {
        if (GetTop() is not { } top) return;
        if (top.CanPop()) PopTop()!.OnPop();
        else ScreenGate.Instance.GreetLater();
    }
}

/// <summary>Knows the order in which the features are asked.</summary>
public sealed class AutoPopUpCheckManager : Singleton<AutoPopUpCheckManager>
{
    public void Check() =>
        Run(new FestivityNode(), new CustomGiftNode(), new AFKRewardNode(), new FuncUnlockNode(), new StartGuideNode(), new SevenDaysGiftNode(), new FiveStarNode());

    public void HeroPageCheck() => Run(new FuncUnlockNode(), new StartGuideNode(), new SevenDaysGiftNode());

    static void Run(params PopupBase[] nodes)
    {
        AutoPopUpManager.Instance.ClearAll();
        if (GuideManager.Instance.IsGuiding) return;
        for (var i = 1; i < nodes.Length; i++) nodes[i - 1].SetNext(nodes[i]);
        nodes[0].Check();
    }
}
