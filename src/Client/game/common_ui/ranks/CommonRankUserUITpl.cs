/*
 * Fills one podium step with a user's name plate, score, pictures and figure. UpdateView keeps the
 * user for the tap handler, which opens his details, and makes the figure on the first call; later
 * calls only dress the same figure anew.
 */
using System;
using System.Numerics;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One step of a podium with its hero; a tap tells more of him.</summary>
public sealed class CommonRankUserUITpl : CommonRankUserUITplGen
{
    const float ROLE_SCALE = 0.75f;

    /// <summary>Where the feet stand on the pictures of the three steps, from their lower edge.</summary>
    static readonly float[] _step_heights = [178, 136, 106];
    static readonly Vector3 _half_turn = new(0, 180, 0);

    IRankUser? _rank_user;
    RoleBase? _role_base;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_node_avatar.LocalAngles = _half_turn;
    }

    public void UpdateView(IRankUser rank_user)
    {
        _rank_user = rank_user;
        t_commonrankusernameuitpl.UpdateView(rank_user);
        c_text_info.Text = rank_user.GetRankInfo();
        if (rank_user.GetProgressIcon() is { Length: > 0 } icon) c_ige_progress.SetImage(IconManager.Instance.GetMainIcon(icon));
        c_image_model.SetImage(IconManager.Instance.GetRankUserModel(rank_user.GetRank()));
        // Rank 1 takes the first height, 178, and rank 3 the last, 106. Clamping keeps the index
        // inside the table: rank 5 also gives 106, and rank 0 gives 178.
        c_stand.AnchoredPosition = new Vector2(0, _step_heights[Math.Clamp(rank_user.GetRank(), 1, _step_heights.Length) - 1]);
        (_role_base ??= MakeFigure())?.Initialize(rank_user.GetAvatarResManager());
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        // Before the first UpdateView there is nobody to show, so a tap only makes its sound.
        if (_rank_user is not { } user) return;
        CheckUserManager.Instance.OpenCheckUserDataDialog(user.GetUid(), user.GetLevel(), user.IsArena() ? NpcType.ARENA_NPC : NpcType.NONE);
    }

    /// <summary>
    /// Gives null when the prefab can't be loaded. The field then stays empty, so the next
    /// UpdateView tries again.
    /// </summary>
    RoleBase? MakeFigure()
    {
        if (PrefabLoadManager.Instance.LoadSync(AvatarFieldManager.ROLE_PATH, c_node_avatar) is not { } figure) return null;
        (figure.Transform.LocalScale, figure.Transform.LocalAngles) = (new Vector3(ROLE_SCALE), _half_turn);
        return figure.GetOrAdd<RoleBase>();
    }
}

[Spare]
public sealed class CommonRankUserUITplPool : CellPool<CommonRankUserUITpl, CommonRankUserUITplPool>;
