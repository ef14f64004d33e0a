/*
 * Fills a poster from a boss's server record and his config row, and turns clicks on it into
 * popups or a fight. UpdateView can run again on a cell that showed another boss, so it first
 * hides the parts that depend on state, and then brings back those that fit, through DrawAsleep or
 * DrawAwake once he is unlocked. While he sleeps a countdown runs; at its end it pulls his data
 * and raises REFRESH_BOSS_VIEW, on which the board draws its posters anew. Whoever takes a poster
 * down calls StopTimer first.
 */
using Corvel;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;
using Vantrel;

/// <summary>A boss's poster, with the one button that fits him: unlock, challenge, go back, or wake him.</summary>
public sealed class BountyBossContainerUITpl : BountyBossContainerUITplGen
{
    Countdown? _sleep;

    public int Boss_Id { get; private set; }

    string BOUNTY_BOSS_REFRESH_TIME => $"DAILY_TASK_REFRESH_TIME_{Boss_Id}";

    static BountyManager Bounty => BountyManager.Instance;

    public void UpdateView(MsgBountyBossInfo info)
    {
        // A countdown left from the boss shown before would otherwise run on beside the new one.
        StopTimer();
        Boss_Id = info.boss_id;
        GameObject.Name = $"Boss{Boss_Id}";
        UIGray.Recovery(c_boss_img);
        foreach (var part in (Component[])[c_button_unlock, c_button_challenge, c_button_in_challenge, c_btn_in_refresh, c_guild_member_count, c_ui_reddot, c_image_asleep])
            part.GameObject.Active = false;
        // Without a config row the poster stays with the parts above hidden.
        if (BountyBossConfig.Get(Boss_Id) is not { } row) return;
        if (info.unlock_state != (int)BountyUnlockType.BOUNTY_UNLOCK)
        {
            c_button_unlock.GameObject.Active = true;
            UIGray.SetUIGray(c_boss_img);
        }
        else if (Bounty.GetMsgBountyBoss(Boss_Id) is { msg_bounty_boss: { } boss } data)
        {
            // DEAD counts only until refresh_time: with 1000 he sleeps at 999 and is drawn awake
            // at 1000, even if the record still says DEAD.
            if (boss.boss_state == (int)BountyBossState.DEAD && TimeUtil.Now < boss.refresh_time) DrawAsleep(boss.refresh_time);
            else DrawAwake(data.guild_fight_num);
        }
        c_ui_reddot.GameObject.Active = info.unlock_state == (int)BountyUnlockType.BOUNTY_CAN_UNLOCK;
        (c_text_name.Text, c_text_level.Text) = (row.name, Lang.Get("LEVEL_DESC", "{level}", row.level));
        // Comes after the drawing above, because the icon depends on whether DrawAsleep has
        // switched c_image_asleep on.
        c_boss_img.SetImage(IconManager.Instance.GetBountyBossIcon(row.icon, c_image_asleep.GameObject.Active));
    }

    public void StopTimer()
    {
        _sleep?.Stop();
        _sleep = null;
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        // The order decides which answer the player gets: guild first, then whether he can fight,
        // then a challenge in hand, and only then the offer to buy one.
        if (!GuildManager.Instance.IfUserHasGuild()) Prompt.AutoAlert(Lang.Get("BountyPlayerNoGuild"));
        else if (!Bounty.CheckCanFight()) return;
        else if (Bounty.Challenge_Num > 0) PopUpManager.Instance.AddPopUp(BountyReadyToFightUIDialog.Instance, Boss_Id);
        else if (Bounty.Left_To_Buy > 0) PopUpManager.Instance.AddPopUp(BountyBuyChallengeUIDialog.Instance);
        else Prompt.AutoAlert(Lang.Get("BountyNoChallengeNum"));
    }

    protected override void _OnClickButton_in_challenge()
    {
        PlayClick();
        if (Bounty.CheckCanFight() && Bounty.Battle_Boss_Id == Boss_Id) BountyFightUIDialog.Enter(Boss_Id);
    }

    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BountyBossUnlockUIDialog.Instance, Boss_Id);
    }

    protected override void _OnClickbtn_in_refresh()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BountyAccelerateUIDialog.Instance, Boss_Id);
    }

    void DrawAsleep(int refresh_time)
    {
        // A copy, since the callback runs later, when Boss_Id may already name another boss.
        var boss_id = Boss_Id;
        (c_btn_in_refresh.GameObject.Active, c_image_asleep.GameObject.Active) = (true, true);
        _sleep = new(BOUNTY_BOSS_REFRESH_TIME, c_text_refresh_time, TimeUtil.FormatTimeToLocalHHMMSS);
        _sleep.Start(refresh_time, () => GameService.Insist(() => Bounty.PullBossData(boss_id, () => ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_VIEW))), patience: 1);
    }

    void DrawAwake(int mates)
    {
        (Bounty.Battle_Boss_Id == Boss_Id ? c_button_in_challenge : c_button_challenge).GameObject.Active = true;
        c_guild_member_count.GameObject.Active = mates > 0;
        c_text_guild_member_num.Text = Lang.Format("BOUNTY_GUILD_FIGHT_MEMBER", mates);
    }
}

public sealed class BountyBossContainerUITplPool : CellPool<BountyBossContainerUITpl, BountyBossContainerUITplPool>;
