using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>On the picture of a place where the player keeps something: small prizes fly there.</summary>
public sealed class Purse : Component
{
    const float BETWEEN = 0.07f, SECONDS = 0.65f, SIZE = 76, LAST_SCALE = 0.6f, BULGE = 1.3f;
    /// <summary>What goes up passes the hero at this distance from the middle of the screen.</summary>
    const float AROUND_HERO = 400;

    static readonly List<Purse> _in_sight = [];

    /// <summary>None: whatever has no purse of its own.</summary>
    [Stored] public List<MoneyType> holds = [];

    static Purse() => FreshStart.Join(_in_sight.Clear);

    /// <summary>From the cells of a dialog that has just closed, unless another one lies in between.</summary>
    public static void Take(List<ThingBase> things, List<CommonItemUITpl> cells)
    {
        if (!PopUpManager.Instance.IsClear || PopUpManager.Instance.Is_Restarting || LayerManager.Instance.GetLayer(LayerType.EFFECT) is not { } layer) return;
        for (var i = 0; i < cells.Count; i++)
            if (cells[i].GameObject.GetAbove<UIDialog>() is { } dialog && Of(things[i]) is { } purse)
                purse.Take(things[i].GetIcon(), layer, dialog.Transform.ToLocal(cells[i].Transform.Position), i * BETWEEN);
    }

    protected override void WhenEnabled() => _in_sight.Add(this);

    protected override void WhenDisabled() => _in_sight.Remove(this);

    static Purse? Of(ThingBase thing) => _in_sight.Find(x => x.holds.Contains((MoneyType)thing.Id)) ?? _in_sight.Find(x => x.holds.Count == 0);

    void Take(Sprite? picture, Transform layer, Vector3 from, float pause)
    {
        var coin = new GameObject("prize", layer, ui: true).Add<Image>();
        (coin.RectTransform.Width, coin.RectTransform.Height, coin.TakesTouches) = (SIZE, SIZE, false);
        coin.SetImage(picture);
        var to = layer.ToLocal(Utils.GetPositionWithViewportPoint(LayerType.EFFECT, Utils.GetViewportPoint(Transform)));
        var bend = (from + to) / 2;
        if (to.Y > from.Y) bend.X = to.X < 0 ? -AROUND_HERO : AROUND_HERO;
        Move(0);
        ScreenGate.Instance.Hold(pause + SECONDS);
        Tween.Chain().Pause(pause).Add(Tween.Value(0, 1, SECONDS, Move).With(Ease.InOutSine)).Call(Land);

        void Move(float way)
        {
            if (!coin.IsAlive()) return;
            coin.Transform.LocalPosition = Vector3.Lerp(Vector3.Lerp(from, bend, way), Vector3.Lerp(bend, to, way), way) with { Z = 0 };
            coin.Transform.LocalScale = new Vector3(1 + (LAST_SCALE - 1) * way);
        }

        void Land()
        {
            if (coin.IsAlive()) coin.GameObject.Destroy();
            if (!this.IsAlive()) return;
            Tween.Kill(Transform);
            Transform.LocalScale = new(BULGE);
            Tween.Scale(Transform, Vector3.One, 0.25f).With(Ease.OutBack);
        }
    }
}
