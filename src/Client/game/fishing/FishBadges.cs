/// <summary>
/// Two red dots, for the fishing toggle and its tasks, which ask FishManager afresh at each
/// IsLogicActive call.
/// </summary>
public sealed class RedDotFishMainToggle : RedDotAuto
{
    public override RedDotType Type => RedDotType.FISH_TOGGLE;
    public override bool IsLogicActive() => FishManager.Instance.ShowReddot();
}

public sealed class RedDotFishTask : RedDotAuto
{
    public override RedDotType Type => RedDotType.FishTask;
    public override bool IsLogicActive() => FishManager.Instance.Fish_Task.ShowTaskReddot();
}
