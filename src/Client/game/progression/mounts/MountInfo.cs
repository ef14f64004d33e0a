using Vantrel;

/// <summary>A mount in the stable, and how far its condition is met.</summary>
public sealed record MountInfo(int Id, MountInfoState State, long Progress, long Target)
{
    public bool Is_Owned => State == MountInfoState.MOUNT_UNLOCK;
}
