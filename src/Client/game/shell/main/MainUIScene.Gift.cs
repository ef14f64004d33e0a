/*
 * Brings the online gift onto the hero page, lets it be dragged, and takes it away. The event
 * leads from ShowGift through ScreenGate to LetGiftIn, which waits some frames and then calls
 * FlyIn. MakeGift hooks up the drag once, when the scene wakes. The running entry and flight are
 * kept in fields, so that a new entry, a drag or HideGift can stop them.
 */
using System;
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A gift that flies onto the hero page from outside. The player may push it where it is not in the way.</summary>
public sealed partial class MainUIScene
{
    const int FRAMES_BEFORE = 10;
    /// <summary>Units a second.</summary>
    const float _gift_online_fly_pixel_speed = 200;

    Tween? _gift_move;
    Routine? _gift_entry;

    static Camera? View => LayerManager.Instance.GetCamera(LayerType.SCENE);

    Vector2 Gift_Size => new(c_btn_giftonline.RectTransform.Rect.Width, c_btn_giftonline.RectTransform.Rect.Height);

    protected override void _OnClickBtn_GiftOnline()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GiftOnlineUIDialog.Instance);
    }

    void MakeGift()
    {
        var drag = c_btn_giftonline.GameObject.GetOrAdd<UIDragEvents>();
        drag.OnBeginDragEvent += _ =>
        {
            // The flight would otherwise go on moving the gift away from the finger.
            _gift_move?.Kill();
            LetGiftPlay(false);
        };
        drag.OnDragEvent += e => MoveGift(e.Position);
        drag.OnEndDragEvent += _ => LetGiftPlay(true);
    }

    void ShowGift() => ScreenGate.Instance.Await(LetGiftIn);

    /// <summary>On another page it waits for this one.</summary>
    void LetGiftIn()
    {
        // Asked here and not in ShowGift, since page and gift may have changed by the time the
        // gate calls.
        if (!IsShowPage(ServerCommon.FunctionType.HERO) || GiftOnlineManager.Instance.Waiting is null) return;
        // An entry still counting its frames is dropped, so two calls in a row give one flight.
        _gift_entry?.Stop();
        _gift_entry = CoroutineRunner.Instance?.StartRoutine(Enter());

        IEnumerator Enter()
        {
            for (var i = 0; i < FRAMES_BEFORE; i++) yield return null;
            FlyIn();
        }
    }

    void HideGift()
    {
        _gift_move?.Kill();
        // Left running, an entry that still counts its frames would show the gift again after it
        // was hidden.
        _gift_entry?.Stop();
        c_obj_giftonline.GameObject.SetActiveIfNeeded(false);
    }

    void FlyIn()
    {
        _gift_move?.Kill();
        if (View is not { } camera) return;
        // Seeded with the time: two flights at the same value of Now take the same path.
        var random = new Random(TimeUtil.Now);
        var from_right = random.Next(100) > 49;
        // The screen spans 0 to 1 here, so the start lies up to a tenth beyond the left or right
        // edge, at any height from -0.1 to 1.1.
        var viewport = new Vector2(Between(from_right ? 1 : -0.1f, from_right ? 1.1f : 0), Between(-0.1f, 1.1f));
        // Half the gift's width is added outwards: a width of 100 moves it 50 further right or
        // left.
        if (((RectTransform)c_override_view.Transform).ToLocal(camera.WorldToScreen(camera.ViewportToWorld(new(viewport, 0))), camera, out var start))
            c_obj_giftonline.LocalPosition = new(start.X + Gift_Size.X / (from_right ? 2 : -2), start.Y, 0);
        // Drawn anew, apart from the side it came from, so it may cross the whole page.
        var area = random.Next(100) > 49 ? c_rect_giftonlinearearight : c_rect_giftonlinearealeft;
        // A height of 300 gives offsets from -150 to 149 around the middle of the area, as the
        // upper bound is left out.
        var reach = (int)(area.Rect.Height / 2);
        var target = area.LocalPosition + new Vector3(0, random.Next(-reach, reach), 0);
        LetGiftPlay(true); // the last one may have gone from under the finger
        c_obj_giftonline.GameObject.SetActiveIfNeeded(true);
        // The time follows from the distance: 600 units at 200 a second take 3 seconds.
        _gift_move = Tween.Move(c_obj_giftonline, target, Vector2.Distance(start, new(target.X, target.Y)) / _gift_online_fly_pixel_speed).With(Ease.OutQuad);

        float Between(float low, float high) => low + random.NextSingle() * (high - low);
    }

    /// <summary>A push is no tap.</summary>
    void LetGiftPlay(bool on)
    {
        if (c_obj_giftonlineroot.Get<Animator>() is { } animator) animator.Enabled = on;
        c_btn_giftonline.Enabled = on;
    }

    /// <summary>Never over the edge of the screen.</summary>
    void MoveGift(Vector2 pointer)
    {
        if (View is not { } camera || !Rect_Transform.ToLocal(pointer, camera, out var place)) return;
        // The screen's corners are turned into local units, then drawn in by half the gift. With
        // edges at -540 and 540 and a width of 100, a pointer at 530 puts the centre at 490.
        Rect_Transform.ToLocal(Vector2.Zero, camera, out var low);
        Rect_Transform.ToLocal(new(Device.ScreenWidth, Device.ScreenHeight), camera, out var high);
        var half = Gift_Size / 2;
        c_obj_giftonline.LocalPosition = new(Vector2.Clamp(place, low + half, high - half), 0);
    }
}
