using Engine;

/// <summary>Lets a monster stand on its object, and keeps it breathing.</summary>
public sealed class WaitingMonster : Component
{
    AdventureChallengeAvatar? _avatar;

    public void Show(int avatar_id)
    {
        if (AvatarConfig.Get(avatar_id) is not { } avatar) return;
        _avatar ??= new(Transform, avatar);
        _avatar.UpdateAvatar(Transform, avatar);
    }

    protected override void EachFrame() => _avatar?.Advance();
}
