using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>When a function of the game opens and how its opening is shown. The server opens it; the client words the condition.</summary>
public sealed class FunctionUnlockConfig : ConfigRow<int, FunctionUnlockConfig, FunctionUnlockConfigManager>
{
    [Col(0)] public int function_type { get; set; }
    [Col(1)] public int unlock_type { get; set; }
    /// <summary>A level or a main task, by the type with "|" and a number of days behind it.</summary>
    [Col(2)] public string param { get; set; } = "";
    /// <summary>From this level on players see what is coming.</summary>
    [Col(3)] public int preview_level { get; set; }
    [Col(4)] public int display { get; set; }
    [Col(5)] public string func_icon { get; set; } = "";
    [Col(6)] public int show_type { get; set; }

    public FunctionType Function_Type => (FunctionType)function_type;
    public FunctionOpenType Unlock_Type => (FunctionOpenType)unlock_type;
    public bool IsDisplay => display != 0;
    public FuncUnlockIconShowAction ShowType => (FuncUnlockIconShowAction)show_type;
    public Sprite? Icon => IconManager.Instance.GetMainIcon(func_icon);
    public FunctionOpenBase Unlock_Model => field ??= FunctionOpenFactory.Create(Unlock_Type, param);
}

public sealed class FunctionUnlockConfigManager() : ConfigTable<int, FunctionUnlockConfig, FunctionUnlockConfigManager>("cfg_function_unlock")
{
    [Spare] public FunctionUnlockConfig? GetConfig(FunctionType function_type) => GetConfig((int)function_type);
}

/// <summary>A reward for having looked at a function that is still to come.</summary>
public sealed class FunctionPreviewConfig : ConfigRow<int, FunctionPreviewConfig, FunctionPreviewConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int function_type { get; set; }
    [Col(2)] public string reward { get; set; } = "";
}

public sealed class FunctionPreviewConfigManager() : ConfigTable<int, FunctionPreviewConfig, FunctionPreviewConfigManager>("cfg_function_preview")
{
    readonly Dictionary<FunctionType, FunctionPreviewConfig> _func_type_dic = [];

    [Spare] public FunctionPreviewConfig? GetFunctionPreviewConfigByFuncType(FunctionType function_type) => _func_type_dic.GetValueOrDefault(function_type);

    protected override void OnConfigLoaded(int key, FunctionPreviewConfig row) => _func_type_dic.TryAdd((FunctionType)row.function_type, row);
}

/// <summary>Where a button of the main menu stands: on a side of the screen or folded away in another button.</summary>
public sealed class MainuiBtnConfig : ConfigRow<string, MainuiBtnConfig, MainuiBtnConfigManager>
{
    [Col(0)] public string name { get; set; } = "";
    [Col(1)] public string _parent { get; set; } = "";
    [Col(2)] public string _locate { get; set; } = "";
    /// <summary>Where a parent button opens to.</summary>
    [Col(3)] public string _fold { get; set; } = "";
    /// <summary>Higher ones come first.</summary>
    [Col(4)] public int child_sort_weight { get; set; }
    [Col(5)] public int top { get; set; }
    [Col(6)] public int bottom { get; set; }

    public MainuiBtnDefine.Type type { get; private set; }
    public MainuiBtnDefine.Type parent { get; private set; }
    public MainuiBtnDefine.Locate locate { get; private set; }
    public MainuiBtnDefine.Dir fold { get; private set; }
    public bool IsChild => parent != MainuiBtnDefine.Type.None;

    internal void ReadNames()
    {
        type = EnumUtils.Parse<MainuiBtnDefine.Type>(name);
        parent = Optional<MainuiBtnDefine.Type>(_parent);
        locate = Optional<MainuiBtnDefine.Locate>(_locate);
        fold = Optional<MainuiBtnDefine.Dir>(_fold);
    }

    static T Optional<T>(string text) where T : struct, Enum => text == "" ? default : EnumUtils.Parse<T>(text);
}

public sealed class MainuiBtnConfigManager() : ConfigTable<string, MainuiBtnConfig, MainuiBtnConfigManager>("cfg_mainui_btn")
{
    readonly HashSet<MainuiBtnDefine.Type> _parent_menu_type = [];

    /// <summary>The button opens a menu of its own.</summary>
    public bool IsParent(MainuiBtnDefine.Type type) => _parent_menu_type.Contains(type);

    protected override void OnConfigLoaded(string key, MainuiBtnConfig row)
    {
        row.ReadNames();
        if (row.IsChild) _parent_menu_type.Add(row.parent);
    }
}

/// <summary>A link into the game: from an item, a task or a notice to the page that helps.</summary>
public sealed class GameUiNavigationConfig : ConfigRow<int, GameUiNavigationConfig, GameUiNavigationConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string des { get => Localised(ref field, 1); set; } = "";
    /// <summary>Not 0: all open dialogs close first.</summary>
    [Col(2)] public int close_dialog { get; set; }
    /// <summary>Name of the function whose page opens.</summary>
    [Col(3)] public string menu_type { get; set; } = "";
    /// <summary>Name of a <see cref="UINavigationType"/> on that page, or nothing.</summary>
    [Col(4)] public string dialog_type { get; set; } = "";
    /// <summary>Another function that must be open; 0 for none.</summary>
    [Col(5)] public int check_func_type { get; set; }
    [Col(6)] public string icon { get; set; } = "";
    /// <summary>"Go" or "Buy".</summary>
    [Col(7)] public string btn_type { get; set; } = "";

    public FunctionType Menu_Type => EnumUtils.SafeParse<FunctionType>(menu_type);
    public bool If_Close_Dialog => close_dialog != 0;
}

public sealed class GameUiNavigationConfigManager() : ConfigTable<int, GameUiNavigationConfig, GameUiNavigationConfigManager>("cfg_game_ui_navigation")
{
    public bool CheckCanNav(int id) => CheckCanNav(GetConfig(id));

    public bool CheckCanNav(GameUiNavigationConfig? row) =>
        row is not null && FuncUnlockManager.Instance.IsOpen(row.Menu_Type) && (row.check_func_type == 0 || IsOpen((FunctionType)row.check_func_type));

    /// <summary>What cannot be asked counts as closed.</summary>
    static bool IsOpen(FunctionType type)
    {
        try
        {
            return FuncUnlockManager.Instance.IsOpen(type);
        }
        catch (Exception e)
        {
            Log.Write(e);
            return false;
        }
    }
}

/// <summary>How well a device shows the game before the player has chosen. Row 1000 serves all that have no row.</summary>
public sealed class DeviceConfig : ConfigRow<int, DeviceConfig, DeviceConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int os { get; set; }
    [Col(2)] public string model { get; set; } = "";
    [Col(3)] public string name { get; set; } = "";
    [Col(4)] public bool high_fps_mode { get; set; }
    [Col(5)] public bool high_quality_mode { get; set; }
}

public sealed class DeviceConfigManager() : ConfigTable<int, DeviceConfig, DeviceConfigManager>("cfg_device");
