/*
 * Shows one star as full or empty by switching its image; the star-up animation fills it first,
 * and is left out where there is no Animator.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A star of the chest.</summary>
public sealed class ChestStarItemUITpl : ChestStarItemUITplGen
{
    Animator? _animator;

    protected override void OnAwake()
    {
        base.OnAwake();
        _animator = Get<Animator>();
    }

    public void StarEmpty() => c_image_star.GameObject.SetActiveIfNeeded(false);

    public void StarFull() => c_image_star.GameObject.SetActiveIfNeeded(true);

    public void PlayStarUpAnim()
    {
        StarFull();
        _animator?.Play("Star_up");
    }
}
