/*
 * Draws one item cell from a ThingBase and keeps that thing for the tap, which opens the info tips
 * with it. UpdateView redraws frame, pictures, texts and particle in one pass, while marks such as
 * rewarded, lock, red dot and glow are set by separate calls and stay until changed. The pool
 * resets those marks in Spawn, so a reused cell still needs UpdateView for its content. OnAwake
 * must have run first, because it fetches the background and animator and records the icon size
 * that later draws return to.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>An item: picture, frame and count. The one cell for rewards, prices and possessions; a tap tells more.</summary>
public class CommonItemUITpl : CommonItemUITplGen, ICell<ThingBase>
{
    const float FRAMED_ICON = 60;
    const string SWING = "swing", IDLE = "idle";

    ThingBase? _thing;
    Animator _animator = null!;
    Image _background = null!;
    /// <summary>
    /// Taken once in OnAwake, before ShowFrame first resizes the icon, so a reused cell can get its
    /// full size back.
    /// </summary>
    System.Numerics.Vector2 _icon_size;

    protected override void OnAwake()
    {
        base.OnAwake();
        _background = c_button_bg.Get<Image>()!;
        _animator = c_button_bg.GameObject.GetOrAdd<Animator>();
        _icon_size = new(c_image_icon.RectTransform.Width, c_image_icon.RectTransform.Height);
    }

    public virtual void UpdateView(ThingBase thing) => UpdateView(thing, true);

    public virtual void UpdateView(ThingBase thing, bool show_particle)
    {
        if (!IsShow()) SetVisible(true);
        ShowFrame(thing);
        // Stored before ShowParticle, which reads the field rather than an argument; later the tap
        // reads it too.
        _thing = thing;
        _background.SetImage(thing.GetQualityBg());
        c_image_icon.SetImage(thing.GetIcon());
        ShowBackdrop(thing);
        var special = thing.Type == ThingType.SPECIAL_EQUIPMENT;
        // Special equipment puts its level here instead of a count: level 12 gives "Lv.12", and
        // the separate level text below stays empty. For other things a count of 0 gives an empty
        // text.
        c_text_desc.Text = special ? $"Lv.{thing.GetLevel()}" : thing.Count < 1 ? "" : NumberText.Of(thing.Count);
        c_text_level.Text = special || thing.GetLevel() < 1 ? "" : $"Lv.{thing.GetLevel()}";
        ShowPicture(c_image_prompt, special ? null : thing.GetPromptImage());
        ShowParticle(show_particle);
    }

    public void ScrollCellContent(ThingBase record) => UpdateView(record);

    /// <summary>
    /// Goes through SetGray with the combined flag, so it overrides an earlier SetGray: (true,
    /// false) shows the mark and restores the colours.
    /// </summary>
    public void SetRewardedState(bool is_rewarded, bool need_gray)
    {
        SetGray(is_rewarded && need_gray);
        c_image_rewarded.GameObject.SetActiveIfNeeded(is_rewarded);
    }

    public void SetGray(bool need_gray)
    {
        Gray(_background, need_gray);
        Gray(c_image_icon, need_gray);
    }

    public void SetRewardGray(bool gray) => SetGray(gray);

    public void RecoverRewardedColor() => UIGray.Recovery(c_image_rewarded);

    public void SetLockState(bool is_lock) => c_image_lock.GameObject.SetActiveIfNeeded(is_lock);

    public void SetReddot(bool show_reddot)
    {
        c_image_red_dot.Enabled = show_reddot;
        c_image_red_dot.GameObject.SetActiveIfNeeded(show_reddot);
        _animator.Play(show_reddot ? SWING : IDLE);
    }

    public void StartSwing() => _animator.Play(SWING);

    public void StopSwing() => _animator.Play(IDLE);

    /// <summary>Light behind the cell, for what is worth a celebration.</summary>
    public void SetGlow(bool shines) => c_image_glow.GameObject.SetActiveIfNeeded(shines);

    public void SetCannotBeClicked() => _background.TakesTouches = c_button_bg.Interactable = false;

    public void SetCanBeClicked() => _background.TakesTouches = c_button_bg.Interactable = true;

    public void _ClearAllParticle() => c_particle_item.DestroyChildren();

    protected override void _OnClickButton_bg()
    {
        if (_thing is null) return;
        PlayClick();
        CommonItemInfoUITpl.Instance?.ShowInfoTips(_thing, null, true);
    }

    /// <summary>For cells that answer a tap in their own way.</summary>
    protected void _OnClickButton_bg_super() => base._OnClickButton_bg();

    /// <summary>Relics bring a frame of their own, around a smaller picture.</summary>
    void ShowFrame(ThingBase thing)
    {
        var framed = thing.Type == ThingType.RELIC_FRAGMENT;
        ShowPicture(c_image_frame, framed ? thing.GetNormalFrame() : null);
        c_image_icon.RectTransform.Width = framed ? FRAMED_ICON : _icon_size.X;
        c_image_icon.RectTransform.Height = framed ? FRAMED_ICON : _icon_size.Y;
    }

    void ShowBackdrop(ThingBase thing) => ShowPicture(c_icon_bg, thing switch
    {
        ThingOfPartner partner => partner.GetIconBg(),
        ThingMount mount => mount.GetIconBg(),
        _ => null,
    });

    /// <summary>
    /// Clones would pile up under the holder if the old ones did not go first, so it is emptied
    /// even when nothing is to be shown.
    /// </summary>
    void ShowParticle(bool show)
    {
        _ClearAllParticle();
        if (!show) return;
        var particle = _thing!.GetParticle();
        c_particle_item.GameObject.SetActiveIfNeeded(particle is not null);
        particle?.Clone(c_particle_item);
    }

    static void ShowPicture(Image image, Sprite? sprite)
    {
        image.GameObject.SetActiveIfNeeded(sprite is not null);
        image.SetImage(sprite);
    }

    static void Gray(Image image, bool gray)
    {
        if (gray) UIGray.SetUIGray(image);
        else UIGray.Recovery(image);
    }
}

public sealed class CommonItemUITplPool : CellPool<CommonItemUITpl, CommonItemUITplPool>
{
    /// <summary>Comes without any mark of its last use.</summary>
    public override CommonItemUITpl? Spawn(Transform? parent = null)
    {
        // An empty result of the base pool is passed on as null, so callers must check.
        if (base.Spawn(parent) is not { } cell) return null;
        cell.SetRewardedState(false, false);
        cell.SetLockState(false);
        // Also sends the animator back to idle, so a cell that was swinging when it was returned
        // comes out still.
        cell.SetReddot(false);
        cell.SetGlow(false);
        cell.SetCanBeClicked();
        return cell;
    }
}

public sealed class CommonItemUITplPrefabSource : CellSource<CommonItemUITpl, CommonItemUITplPool, CommonItemUITplPrefabSource>;
