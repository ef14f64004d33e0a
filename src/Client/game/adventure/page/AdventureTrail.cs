/*
 * Turns the current stage number into a group of five stones and draws hero, foe and boss to
 * match. WhenEnabled dresses the hero and draws once, then ADVENTURE_UPDATE redraws the path and
 * UPDATE_USER_MONEY the purse. The two monster figures are made when first needed, kept in their
 * fields, and advanced by EachFrame.
 */
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>
/// The picture of the adventure page: five stages as stones on a path, the hero on the one that is next, their boss at its end.
/// It follows the player's progress by itself, and takes no tap.
/// </summary>
public sealed class AdventureTrail : UITemplate
{
    const int STONES = 5;

    /// <summary>Holds "stone_1" to "stone_5", and the hero's place at each: "place_1" to "place_5".</summary>
    [Stored] public Transform Way = null!;

    /// <summary>Holds "foe", "foe_name", "fight" and "all_won".</summary>
    [Stored] public UIBinder Stage_Card = null!;
    [Stored] public Transform Boss_Root = null!;
    [Stored] public Label Chapter_Name = null!, Coins = null!, Diamonds = null!;
    [Stored] public Sprite Won = null!, Next = null!, Ahead = null!, Boss_Ahead = null!;

    AdventureChallengeAvatar? _boss, _foe;
    RoleBase? _hero;

    protected override void WhenEnabled()
    {
        ListenWhileEnabled(ClientEventDef.ADVENTURE_UPDATE, Draw);
        ListenWhileEnabled(ClientEventDef.UPDATE_USER_MONEY, DrawPurse);
        // Comes before Draw, which sets the hero on his stone.
        DressHero();
        Draw(null);
        DrawPurse(null);
    }

    protected override void EachFrame()
    {
        _boss?.Advance();
        _foe?.Advance();
    }

    void DressHero()
    {
        // Loaded once and kept. If the load gives nothing, the hero is left out and the next
        // enabling tries again.
        _hero ??= PrefabLoadManager.Instance.LoadSync(AvatarFieldManager.ROLE_PATH, Way)?.GetOrAdd<RoleBase>();
        _hero?.Initialize(User.Instance.Res_Manager);
    }

    void Draw(object? _)
    {
        var adventure = AdventureManager.Instance;
        // Without a config for the current stage the last picture stays as it is.
        if (AdventureConfig.Get(adventure.Cur_Adventure) is not { } stage) return;
        // Place in the group, from 1 to 5. A stage with remainder 7 gives (7 - 1) % 5 + 1 = 2, so
        // the stones stand for remainders 6 to 10; remainder 10 gives 5, the boss. Taking 1 off
        // before the division and adding it after keeps the fifth stage in its own group. The
        // remainder has to be at least 1.
        var place = (stage.adventure_id % AdventureManager.ADVENTURE_UNIT - 1) % STONES + 1;
        var before = stage.adventure_id - place;
        for (var i = 1; i <= STONES; i++)
        {
            var stone = Way.Find($"stone_{i}")!;
            // The current place is tested first, so when the boss is next his stone shows Next and
            // not Boss_Ahead.
            stone.Find("stone")!.Get<Image>()!.Sprite = i == place ? Next : i < place ? Won : i == STONES ? Boss_Ahead : Ahead;
            stone.Find("name")!.Get<Label>()!.Text = AdventureManager.GetAdventureStr(before + i);
            Way.Find($"place_{i}")!.GameObject.SetActiveIfNeeded(i == place);
        }
        _hero?.Transform.SetParent(Way.Find($"place_{place}/feet"));
        // Puts the hero right on his new parent, clearing the offset he had from the last one.
        _hero?.Transform.ResetLocal();

        Chapter_Name.Text = AdventureChapterConfig.Get(stage.chapter_id)?.name ?? "";
        var foe = Show(ref _foe, Stage_Card.Transform.FindDeep("foe")!, stage.adventure_id);
        // The last stage of the group, whichever stone the hero is on. On the fifth, foe and boss
        // are the same stage.
        Show(ref _boss, Boss_Root, before + STONES);
        var is_all_won = adventure.AlreadyPassedAllAdventure();
        Stage_Card.Transform.FindDeep("foe_name")!.Get<Label>()!.Text = Lang.Get(is_all_won ? "UI_ALL_STAGES_WON" : foe?.name);
        Stage_Card.Transform.FindDeep("fight")!.GameObject.SetActiveIfNeeded(!is_all_won);
        Stage_Card.Transform.FindDeep("all_won")!.GameObject.SetActiveIfNeeded(is_all_won);
        Boss_Root.GameObject.SetActiveIfNeeded(!is_all_won);
    }

    void DrawPurse(object? _)
    {
        Coins.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Coin));
        Diamonds.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));
    }

    /// <summary>
    /// Returns the avatar so that the caller can name the foe. If the stage, its monster or the
    /// avatar has no config, it returns null and leaves the figure as it was.
    /// </summary>
    static AvatarConfig? Show(ref AdventureChallengeAvatar? figure, Transform root, int stage_id)
    {
        if (AdventureConfig.Get(stage_id)?.GetMonsterConfig() is not { } monster || AvatarConfig.Get(monster.monster_avatar) is not { } avatar) return null;
        figure ??= new(root, avatar);
        // For a figure just made this does nothing, as its constructor has already shown the
        // avatar.
        figure.UpdateAvatar(root, avatar);
        return avatar;
    }
}
