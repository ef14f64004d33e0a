/*
 * Loads a fish's model under a given parent and plays its animations by trigger. Load sets id,
 * name, animator and position before it returns the view, and FishViewHook later compares the id
 * to reuse the model.
 */
using Corvel;
using Engine;

/// <summary>The model of a fish on a hook.</summary>
public sealed class FishView : Component
{
    Animator? _animator;

    public int Fish_Id { get; private set; }

    /// <summary>None for a fish without a row or a model.</summary>
    public static FishView? Load(int fish_id, Transform? parent)
    {
        if (FishConfig.Get(fish_id) is not { model_prefab.Length: > 0 } row) return null;
        var view = PrefabLoadManager.Instance.LoadSync(PathUtils.GetFishPrefabPath(row.model_prefab), parent)?.GetOrAdd<FishView>();
        view?.UpdateData(row);
        return view;
    }

    public void Play(FishViewAnim anim)
    {
        _animator?.Trigger(FishAnimConst.Fish_View_Anims[anim]);
        // A step of no time lets the trigger take hold at once.
        _animator?.Advance(0);
    }

    void UpdateData(FishConfig row)
    {
        (Fish_Id, GameObject.Name, _animator) = (row.id, $"Fish_{row.id}", GameObject.GetBelow<Animator>());
        // Fewer than three numbers mean the parent's origin; further ones are ignored.
        Transform.LocalPosition = row.adjust_pos is [var x, var y, var z, ..] ? new(x, y, z) : default;
    }
}
