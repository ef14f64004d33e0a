using Corvel;
using Engine;

/// <summary>A stand that turns its model like a coin.</summary>
public sealed class NewbieGiftAvatar : Component
{
    /// <summary>Degrees a second.</summary>
    const float _speed = 120;
    /// <summary>Seen from its edge a flat model would be gone.</summary>
    const float NARROWEST = 0.25f;
    /// <summary>So it shows its face when it has risen from the box.</summary>
    const float FIRST_ANGLE = 300;

    public void Show(GameObject model, NewbieAvatar avatar)
    {
        model.Name = avatar.Avatar_Name;
        (model.Transform.LocalPosition, model.Transform.LocalRotation, model.Transform.LocalScale) = (avatar.Pos, avatar.Rotation, avatar.Scale);
        Transform.LocalAngles = new(0, FIRST_ANGLE, 0);
        GameObject.GetOrAdd<Figure>().Narrowest = NARROWEST;
        if (model.Get<FigureSkin>() is not { } skin) return;
        // what is worn hangs on the hero's bones, and here is no hero
        foreach (var bone in skin.BoneNames) _ = new GameObject(bone, model.Transform);
        skin.Bind(model.Transform);
    }

    protected override void EachFrame() => Transform.LocalAngles = new(0, (Transform.LocalAngles.Y + TimeUtil.frameDeltaTime * _speed) % 360, 0);
}
