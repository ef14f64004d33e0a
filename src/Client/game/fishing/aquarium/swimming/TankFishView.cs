/*
 * Puts a fish's model where its path says and turns it to face its way. TankFish adds it to the
 * loaded prefab and calls InitData once before any OnUpdate, since each update reads the path
 * stored there.
 */
using System.Numerics;
using Corvel;
using Engine;

/// <summary>The model of a swimming fish. It is drawn facing right.</summary>
public sealed class TankFishView : Component
{
    TankFishPath _fish_path = null!;
    Animator? _animator;
    /// <summary>
    /// The way the model faces now. It starts as drawn, so the angles are written only when the
    /// direction differs.
    /// </summary>
    int _facing = TankFishPath.RIGHT;

    public float Pos_X => Transform.LocalPosition.X;

    public void InitData(TankFishPath fish_path, float zoom)
    {
        (_fish_path, _animator) = (fish_path, GameObject.GetBelow<Animator>());
        // The clip has to be started before it is moved on by a random part of two seconds.
        Play(FishViewAnim.SWIM);
        _animator?.Advance(MathUtil.Random(0, 100) / 50f); // or all tails would beat in step
        // The depth scale and the tank's zoom multiply: 0.8 in a tank of few fish becomes 0.8 *
        // 1.35 = 1.08.
        SetScale(fish_path.Scale * zoom);
        // Places and turns the model at once, without waiting for the first update.
        OnUpdate();
    }

    public void OnUpdate() => UpdatePosition(_fish_path.Cur_Pos, _fish_path.Direction);

    public void UpdatePosition(Vector3 position, int direction)
    {
        Transform.LocalPosition = position;
        if (direction != _facing) Transform.LocalAngles = new(0, direction == TankFishPath.RIGHT ? 0 : 180, 0);
        _facing = direction;
    }

    public void SetScale(float scale) => Transform.LocalScale = new(scale);

    public void Play(FishViewAnim anim)
    {
        _animator?.Trigger(FishAnimConst.Fish_View_Anims[anim]);
        _animator?.Advance(0);
    }

    /// <summary>
    /// Gives a zero position when no field is standing or it has no camera.
    /// </summary>
    public Vector2 ConvertFishPositionToScreenPostion() => FishFieldManager.Standing?.Camera?.WorldToScreen(Transform.Position) ?? default;
}
