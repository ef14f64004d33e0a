/*
 * Keeps one monster model under a parent and swaps it when another template is asked for.
 * UpdateAvatar loads and poses the model, and Advance then has to be called in each frame, or its
 * animation stands still.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A monster that waits on a screen, breathing and facing left. Its owner advances it in every frame.</summary>
public sealed class AdventureChallengeAvatar
{
    /// <summary>
    /// Ten degrees in radians, about 0.175.
    /// </summary>
    const float SHADOW_TILT = 10 * MathF.PI / 180;

    FightViewPet? _view_pet;

    public AdventureChallengeAvatar(Transform parent, AvatarConfig avatar) => UpdateAvatar(parent, avatar);

    public Transform? Avatar_Parent { get; private set; }

    /// <summary>The template that is shown.</summary>
    public string Avatar_Name { get; private set; } = "";

    public void UpdateAvatar(Transform parent, AvatarConfig avatar)
    {
        // Owners call this at each redraw; the same template keeps its model and its running
        // animation. The parent is not compared, so a new parent alone moves nothing.
        if (avatar.Prefab == Avatar_Name) return;
        (Avatar_Name, _view_pet) = (avatar.Prefab, null);
        if (Avatar_Name != "") Avatar_Parent = parent;
        // Removes all that hangs under the parent, so that should hold nothing but the figure. An
        // empty template name only clears the old model and loads none.
        Avatar_Parent?.DestroyChildren();
        if (Avatar_Name == "" || PrefabLoadManager.Instance.LoadSync(PathUtils.GetPrefabPath(Avatar_Name), parent) is not { } model) return;

        model.Transform.ResetLocal();
        model.Transform.LocalScale = new(avatar.portrait_scale);
        model.Transform.LocalAngles = new(0, -90, 0);
        _view_pet = model.GetOrAdd<FightViewPet>();
        _view_pet.Play(AnimationState.IDLE);
        if (model.Transform.Find("Shadow") is { } shadow) shadow.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, SHADOW_TILT);
    }

    /// <summary>
    /// Does nothing while there is no model.
    /// </summary>
    public void Advance() => _view_pet.OrNull()?.UpdateView(TimeUtil.frameDeltaTime);
}
