using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

/// <summary>
/// What stands behind a button of the main menu. A feature joins by having such a class in its folder; a button without one stays
/// hidden. Place, picture, name and badge of every button stand in the menu table and the hero page's layout already.
/// </summary>
public abstract class MenuEntry
{
    static readonly Type[] _kinds = Array.FindAll(typeof(MenuEntry).Assembly.GetTypes(), x => !x.IsAbstract && x.IsSubclassOf(typeof(MenuEntry)));

    public abstract MainuiBtnDefine.Type Button { get; }

    /// <summary>The function that opens it; NONE: it needs none.</summary>
    public virtual FunctionType Function => FunctionType.NONE;

    /// <summary>Asked with each show of the page, with each new function and after each of <see cref="Events"/>.</summary>
    public virtual bool IsShown => Function == FunctionType.NONE || FuncUnlockManager.Instance.IsOpen(Function);

    public virtual string[] Events => [];

    /// <summary>Buttons that count down tell it here.</summary>
    public virtual IMainuiMenuGetTime? Timer => null;

    /// <param name="param">Null for a tap.</param>
    public abstract void Open(object? param);

    /// <summary>One of <see cref="Events"/> has come; the button is drawn anew right after.</summary>
    public virtual void Hear(string event_key, object? data) { }

    /// <summary>For a button whose name or picture changes.</summary>
    public virtual void Dress(MainMenuUITpl button) { }

    /// <summary>Every link that leads to the hero page comes by here.</summary>
    public virtual void Follow(UINavigationType link) { }

    internal static Dictionary<MainuiBtnDefine.Type, MenuEntry> MakeAll() =>
        _kinds.Select(x => (MenuEntry)Activator.CreateInstance(x)!).ToDictionary(x => x.Button);
}
