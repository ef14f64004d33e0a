using ServerCommon;

/// <summary>Something that happened in a fight. Listeners hear of it at once and do not keep it.</summary>
public abstract class FightEvent(FightEventType event_type)
{
    public FightEventType Event_Type { get; } = event_type;

    /// <summary>Whom it is about; 0: nobody.</summary>
    public int Unit_Id { get; set; }

    /// <summary>For the kinds that tell nothing but their unit.</summary>
    public static void Raise<T>(int unit_id = 0) where T : FightEvent, new()
    {
        var e = FightEventPool.Pop<T>();
        e.Unit_Id = unit_id;
        FightManager.Instance.Dispatch(e);
    }
}
