/*
 * Draws one stone from the manager's data and plays its marks and effects on request. InitView
 * binds it to a slot id, and UpdateView can then be called alone to show a new prize. The arrival
 * and gold marks are set separately by the board, so redrawing the prize does not touch them.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A stone of the board, with the prize that stands on it.</summary>
public sealed class TreasureExplorationSlotUITpl : TreasureExplorationSlotUITplGen
{
    int _slot_id;
    Animator _animator = null!;
    /// <summary>
    /// Each holds the latest effect of its kind, plain or special, for DespawanParticle to end.
    /// </summary>
    ParticleEffect? _particle_pass, _particle_reward;

    public void InitView(int slot_id)
    {
        _slot_id = slot_id;
        UpdateView();
    }

    public void UpdateView()
    {
        // A slot the manager does not know yet, or one of an undefined type, leaves the stone as
        // it looks now.
        if (UserTreasureExplorationManager.Instance.GetSpecificSlotMessage(_slot_id) is not { } slot || !System.Enum.IsDefined(slot.Type)) return;
        var is_plain = slot.Type == TreasureExplorationSlotType.NORMAL;
        c_image_special.GameObject.SetActiveIfNeeded(!is_plain);
        // Only a plain stone shows an item, and only if it has one; the others show their special
        // picture.
        c_item_slot.GameObject.SetActiveIfNeeded(is_plain && slot.Reward is not null);
        if (!is_plain || slot.Reward is not { } prize) return;
        t_item_slot.UpdateView(prize, false);
        t_item_slot.SetCanBeClicked();
    }

    public void SetArrived(bool active) => c_image_arrived.GameObject.SetActiveIfNeeded(active);

    public void SetGold(bool is_gold) => c_image_gold.GameObject.SetActiveIfNeeded(is_gold);

    /// <summary>It dips and springs back.</summary>
    public void PlayAnim() => _animator.Play("slot_anim");

    public void ShowPassEffect() => _particle_pass = Play(ParticleEffectName.TreasureExplorationPass);

    public void ShowRewardEffect() => _particle_reward = Play(ParticleEffectName.TreasureExplorationReward);

    public void ShowSpecialPassEffect() => _particle_pass = Play(ParticleEffectName.TreasureExplorationSpecialPass);

    public void ShowSpecialRewardEffect() => _particle_reward = Play(ParticleEffectName.TreasureExplorationSpecialReward);

    public void DespawanParticle()
    {
        _particle_pass.OrNull()?.DespawnSelf();
        _particle_reward.OrNull()?.DespawnSelf();
        // Forgotten once ended, so that hiding the board twice does not end them again.
        _particle_pass = _particle_reward = null;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _animator = c_slot_anim.GameObject.GetOrAdd<Animator>();
    }

    ParticleEffect? Play(ParticleEffectName effect) => ParticleEffectManager.Instance.PlayEffect(effect, c_slot_anim, Vector3.Zero);
}
