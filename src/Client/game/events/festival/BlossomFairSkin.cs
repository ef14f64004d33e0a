/*
 * Dresses the festival, challenge and exchange dialogs in one skin by giving each its own cells.
 * The shared base classes hold the behaviour and the cell lists; the overrides here only say which
 * pool GetItem spawns from and which pool _DespawnItems returns to. Both must name the same pool
 * within a dialog, or cells of one skin would end up in another's pool.
 */
using Corvel;

/// <summary>The festival in the dress of the Blossom Fair. Each class of this skin has an instance or a pool of its own.</summary>
public sealed partial class NewbieUIDialog : FestivityUIDialog
{
    protected override void _DespawnItems() => festivity_item_ui_tpls.ReturnCells(NewbieItemUITplPool.Instance.Despawn);

    /// <summary>
    /// The cell is spawned straight under this dialog's list, and the return type is the base cell,
    /// so the base dialog need not know the skin.
    /// </summary>
    protected override FestivityItemUITpl? GetItem() => NewbieItemUITplPool.Instance.Spawn(c_content_list.Transform);
}

/// <summary>
/// Adds nothing to its base, but as a type of its own it gives the pool below a separate generic
/// class, with static state apart from other skins.
/// </summary>
public sealed class NewbieItemUITpl : FestivityItemUITpl;

public sealed class NewbieItemUITplPool : CellPool<NewbieItemUITpl, NewbieItemUITplPool>;

public sealed partial class NewbieActivityChallengeUIDialog : ActivityChallengeUIDialog
{
    /// <summary>
    /// Hands back the cells that GetItem below has spawned, to the same pool.
    /// </summary>
    protected override void _DespawnItems() => _activity_challenge_single_ui_tpls.ReturnCells(NewbieActivityChallengeSingleUITplPool.Instance.Despawn);

    protected override ActivityChallengeSingleUITpl? GetItem() => NewbieActivityChallengeSingleUITplPool.Instance.Spawn(c_content_list.Transform);

    /// <summary>
    /// Keeps the player within the skin: the challenge dialog leads to this skin's exchange.
    /// </summary>
    protected override UIDialog? GetExchangeDialog() => NewbieActivityExchangeUIDialog.Instance;
}

public sealed class NewbieActivityChallengeSingleUITpl : ActivityChallengeSingleUITpl;

public sealed class NewbieActivityChallengeSingleUITplPool : CellPool<NewbieActivityChallengeSingleUITpl, NewbieActivityChallengeSingleUITplPool>;

public sealed partial class NewbieActivityExchangeUIDialog : ActivityExchangeUIDialog
{
    protected override void _DespawnItems() => _activity_challenge_exchange_ui_tpls.ReturnCells(NewbieActivityChallengeExchangeUITplPool.Instance.Despawn);

    protected override ActivityChallengeExchangeUITpl? GetItem() => NewbieActivityChallengeExchangeUITplPool.Instance.Spawn(c_content_list.Transform);
}

/// <summary>
/// Empty for the same reason as the other cells here: the type alone keeps its pool apart.
/// </summary>
public sealed class NewbieActivityChallengeExchangeUITpl : ActivityChallengeExchangeUITpl;

public sealed class NewbieActivityChallengeExchangeUITplPool : CellPool<NewbieActivityChallengeExchangeUITpl, NewbieActivityChallengeExchangeUITplPool>;
