/*
 * Lets baits sink into the aquarium and shows the weight a fish gains from them. Drop takes a bait
 * from the pool, starts it on the line and queues it; the bait then moves itself each frame. The
 * area's EachFrame watches the head of the queue alone and, once that bait is deep enough, shows
 * the gain when its fish is in the eat area and returns the bait to the pool. UI_Camera must be
 * set before a fish eats.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One feeding, as the server has decided it.</summary>
public sealed record TankDropBait(int Unique_Id, int Fish_Id, int Bait_Id, float Add_Weight, bool Drop_Left = true);

/// <summary>Baits sink here, and wait one after another until their fish swims by.</summary>
public sealed class FishTankDropAreaUITpl : FishTankDropAreaUITplGen
{
    /// <summary>Of the line from which they fall.</summary>
    const float USED_WIDTH = 0.8f;

    readonly Queue<FishTankDropBaitUITpl> _baits = [];

    /// <summary>Pixels a second.</summary>
    public float Drop_Speed { get; set; } = 120;
    public Camera UI_Camera { get; set; } = null!;

    RectTransform Line => c_root_drop_line.Get<RectTransform>()!;
    RectTransform Eat_Area => c_root_eat_area.Get<RectTransform>()!;

    public void Drop(TankDropBait record)
    {
        if (FishTankDropBaitUITplPool.Instance.Spawn(Line) is not { } bait) return;
        var x = MathUtil.Random(0, (int)(Line.Width / 2 * USED_WIDTH) * 100) / 100f;
        bait.Begin(record, record.Drop_Left ? -x : x, MathF.Max(Drop_Speed, 0), EdgeOfEatArea(1), EdgeOfEatArea(-1));
        _baits.Enqueue(bait);
    }

    public void Clear()
    {
        while (_baits.Count > 0) Pop();
    }

    protected override void EachFrame()
    {
        if (!_baits.TryPeek(out var bait) || !bait.Is_In_Reach) return;
        var (swimming, meal) = (FishSwimManager.Instance, bait.Record);
        if (swimming.IsFishInEatArea(meal.Fish_Id)) ShowGain(meal);
        else if (swimming.IsFishExist(meal.Fish_Id)) return;
        Pop();
    }

    /// <summary>Its upper (1) or lower (-1) edge, seen from the line.</summary>
    float EdgeOfEatArea(int side) => Line.ToLocal(Eat_Area.ToWorld(new(0, side * Eat_Area.Height / 2, 0))).Y;

    void Pop() => FishTankDropBaitUITplPool.Instance.Despawn(_baits.Dequeue());

    void ShowGain(TankDropBait meal)
    {
        // Goes from screen to world to this area's own space; depth is then set to 0 to keep the
        // number on its plane.
        var place = Transform.ToLocal(UI_Camera.ScreenToWorld(FishSwimManager.Instance.GetScreenPostion(meal.Fish_Id)));
        c_root_fish_effect.LocalPosition = place with { Z = 0 };
        DamageNumberManager.Instance.PopDamageNumber(DamageNumberType.FISH_FEED, c_root_fish_effect, 0, "+" + FishBookModel.GetWeightDesc(meal.Add_Weight, 2));
    }
}

public sealed class FishTankDropBaitUITpl : FishTankDropBaitUITplGen
{
    float _speed, _top_y, _bottom_y;

    public TankDropBait Record { get; private set; } = null!;
    /// <summary>
    /// Y falls from 0, so this turns true at the upper edge and stays true below it.
    /// </summary>
    public bool Is_In_Reach => MathUtil.CompareTo(Transform.LocalPosition.Y, _top_y) <= 0;

    public void Begin(TankDropBait record, float x, float speed, float top_y, float bottom_y)
    {
        (Record, _speed, _top_y, _bottom_y) = (record, speed, top_y, bottom_y);
        c_image_bait.SetImage(IconManager.Instance.GetFishBait(FishBaitConfig.Get(record.Bait_Id)?.icon ?? ""));
        Transform.LocalPosition = new(x, 0, 0);
    }

    protected override void EachFrame()
    {
        // The last step may pass the lower edge: at speed 120 and 60 frames a second a step is 2,
        // so -399 over an edge of -400 ends at -401.
        if (Transform.LocalPosition.Y > _bottom_y) Transform.LocalPosition -= new Vector3(0, TimeUtil.frameDeltaTime * _speed, 0);
    }
}

public sealed class FishTankDropBaitUITplPool : CellPool<FishTankDropBaitUITpl, FishTankDropBaitUITplPool>;
