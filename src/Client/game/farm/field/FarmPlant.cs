/*
 * Draws one crop and animates it. Show takes the kind and level and sets the size, Grow plays the
 * stages from seed to ripe in a routine, and Lean picks the clip for a contest. The field _growing
 * links them: while it is set, Show leaves the picture to the routine, which ends in ShowRipe with
 * the latest kind and level.
 */
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A crop's own plant: its kind's picture, as large as its level. It leans to whoever pulls harder.</summary>
public sealed class FarmPlant : Component
{
    const int SHINING_LEVEL = 4;

    /// <summary>By <see cref="CropType"/>.</summary>
    static readonly string[] _kinds = ["wood", "coin", "diamond", "chest", "wood", "manure", "nectar", "speed-up", "feather", "horn", "contract", "gem-stone"];
    static readonly Wait _stage = Wait.Seconds(0.3f);

    [Stored] public Image Body = null!;
    [Stored] public GameObject Rays = null!;

    string _kind = _kinds[0];
    int _level;
    Routine? _growing;

    Animator Motion => field ??= Get<Animator>()!;

    /// <summary>
    /// A type outside the table falls back to index 0; the cast to uint sends negative values there
    /// too.
    /// </summary>
    public void Show(FarmCrop crop)
    {
        (_kind, _level) = (_kinds[(uint)crop.Crop_Type < _kinds.Length ? (int)crop.Crop_Type : 0], crop.Crop_Level);
        // Level 1 gives 0.8, level 3 gives 1.0, and level 5 or more stays at 1.2.
        Transform.LocalScale = new Vector3(0.7f + 0.1f * int.Clamp(_level, 1, 5));
        if (_growing is null) ShowRipe();
    }

    public void Lean(CropBelongUser leader)
    {
        var clip = leader switch { CropBelongUser.SELF => "left", CropBelongUser.VISITOR => "right", _ => "rest" };
        // A clip that already runs is not restarted, and coming to rest does not cut off a hop,
        // though a pull does.
        if (!Motion.IsIn(clip) && (leader != CropBelongUser.NONE || !Motion.IsIn("hop"))) Motion.Play(clip);
    }

    /// <summary>From the seed to the ripe plant, which hops.</summary>
    public void Grow(float delay)
    {
        _growing?.Stop();
        _growing = StartRoutine(Growing(delay));
    }

    protected override void WhenDisabled()
    {
        _growing?.Stop();
        // A stopped routine never reaches its own reset, so without this Show would wait for it
        // and not draw the ripe plant.
        _growing = null;
    }

    IEnumerator Growing(float delay)
    {
        Rays.SetActiveIfNeeded(false);
        ShowStage("1-seed");
        yield return Wait.Seconds(delay);
        // With a delay of 0 the seed stands for 0.3 s and the growing stage for 0.3 s, so the
        // plant is ripe after 0.6 s.
        yield return _stage;
        ShowStage("2-growing");
        yield return _stage;
        ShowRipe();
        Motion.Play("hop");
        _growing = null;
    }

    void ShowRipe()
    {
        ShowStage("3-ripe");
        Rays.SetActiveIfNeeded(_level >= SHINING_LEVEL);
    }

    void ShowStage(string stage) => Body.SetImage(IconManager.Instance.GetItemIcon($"crop/{_kind}-{stage}"));
}
