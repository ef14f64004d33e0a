using System.Collections.Generic;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>What a listed task asks for, and where its Go button leads.</summary>
public interface ITaskCondition
{
    string desc { get; }

    /// <summary>0 for none.</summary>
    int navigaiton_id { get; }

    /// <summary>The function whose button the finger points at.</summary>
    FunctionType Function_Cursor { get; }

    bool CanGo => GameUiNavigationConfig.Manager.CheckCanNav(navigaiton_id);
}

/// <summary>The conditions of all task lists have these columns.</summary>
public abstract class TaskConditionConfig<TRow, TTable> : ConfigRow<int, TRow, TTable>, ITaskCondition
    where TRow : TaskConditionConfig<TRow, TTable>, new() where TTable : TaskConditionTable<TRow, TTable>, new()
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public int navigaiton_id { get; set; }
    [Col(4)] public string function_cursor { get; set; } = "";
    [Col(5)] public string des { get => Localised(ref field, 5); set; } = "";

    public string desc { get; private set; } = "";
    public FunctionType Function_Cursor { get; private set; }

    public void Load()
    {
        desc = Describe(ConditionCheckConfigManager.ReadParams(param));
        if (function_cursor != "") Function_Cursor = EnumUtils.SafeParse<FunctionType>(function_cursor);
    }

    /// <summary>Most lists count deeds within their period.</summary>
    protected virtual string Describe(List<int> numbers) => ConditionCheckConfigManager.GetConditonDes((CheckSingleConditionType)check_type, des, numbers);
}

public abstract class TaskConditionTable<TRow, TTable>(string file) : ConfigTable<int, TRow, TTable>(file)
    where TRow : TaskConditionConfig<TRow, TTable>, new() where TTable : TaskConditionTable<TRow, TTable>, new()
{
    protected override void OnConfigLoaded(int key, TRow row) => row.Load();
}
