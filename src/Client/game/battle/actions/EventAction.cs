using System.Globalization;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A fact of the report about one unit at one action. The unit keeps it.</summary>
public abstract class EventAction
{
    public int Action_Id { get; private set; }
    public int Unit_Id { get; private set; }

    public void Unpack(MsgFightEventAction message)
    {
        (Action_Id, Unit_Id) = (message.action_id, message.unit_id);
        UnpackParam(message.extra_param);
    }

    protected abstract void UnpackParam(string text);
}

/// <summary>The level that the boss of the space rift reaches.</summary>
public sealed class EventActionLevelUp : EventAction
{
    public int Level { get; private set; }

    protected override void UnpackParam(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var level)) Level = level;
    }
}

public static class EventActionFactory
{
    public static EventAction? Create(EventActionType type) => type == EventActionType.LEVEL_UP ? new EventActionLevelUp() : null;
}
