using System;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>
/// What a button takes: written on it, and paid, here alone. Quick taps never pay diamonds that nobody meant: for those a tap counts
/// only when the finger has rested for a second, since it last touched this place and since its last tap made them more.
/// </summary>
public sealed class Price : Component
{
    const double REST = 1, STILL_TAPPING = 5;
    const float BOUNCE = 1.3f;

    public static readonly Color Red = new(1, 0, 0);

    TextGraphic _label = null!;
    Image? _icon;
    CommonItemCostUITpl? _tells_more;
    ThingBase? _thing;
    Color? _too_dear;
    Vector3? _size;
    double _tapped = double.NegativeInfinity, _rose = double.NegativeInfinity;

    public bool Is_Affordable => _thing?.Is_Affordable ?? true;

    public long Diamonds => _thing is ThingMoney { Money_Type: MoneyType.Diamond } ? _thing.Count : 0;

    /// <param name="too_dear">The label's colour while the purse holds too little. Without one it keeps its own.</param>
    public static Price On(Button button, TextGraphic label, Image? icon = null, Color? too_dear = null)
    {
        var price = button.GameObject.GetOrAdd<Price>();
        (price._label, price._icon, price._too_dear) = (label, icon, too_dear);
        button.Counts = price.IsMeant;
        return price;
    }

    /// <param name="tells_more">A tap on the picture tells what it shows.</param>
    public static Price On(Button button, CommonItemCostUITpl cell, Color? too_dear = null, bool tells_more = false)
    {
        var price = On(button, cell.c_text_amount, cell.c_btn_cost_thing.Get<Image>(), too_dear);
        price._tells_more = tells_more ? cell : null;
        return price;
    }

    public void Show(MoneyType money, long amount, string? text = null) => Show(new ThingMoney(money, amount), text);

    /// <param name="text">In place of the plain number.</param>
    public void Show(ThingBase thing, string? text = null)
    {
        var before = Diamonds;
        _thing = thing;
        _tells_more?.InitView(thing, true, null);
        _label.Text = text ?? NumberText.Of(thing.Count);
        _icon?.SetImage(thing.GetIcon());
        if (_too_dear is { } red) _label.Color = Is_Affordable ? CommonColor.COLOR_ENOUGH : red;
        Get<ButtonWeight>()?.Show(Diamonds > 0 ? ButtonWeight.Kind.Secondary : ButtonWeight.Kind.Primary);
        if (Diamonds <= before || Clock.Real - _tapped > STILL_TAPPING) return;
        _rose = Clock.Real;
        Bounce();
    }

    /// <summary>Beside what the player has of it.</summary>
    public void ShowOwn(MoneyType money, long amount) => ShowOwn(new ThingMoney(money, amount));

    public void ShowOwn(ThingBase thing) => Show(thing, $"{NumberText.Of(thing.Held)}/{NumberText.Of(thing.Count)}");

    /// <summary>Where the purse holds too little, the player is told, or led to where there is more, or both.</summary>
    public void Pay(Action request, bool shows_way = false, bool tells = false)
    {
        if (Is_Affordable)
        {
            request();
            return;
        }
        if ((tells || !shows_way) && _thing is ThingMoney money) UserMoneyManager.Instance.NotEnoughAlert(money.Money_Type);
        if (shows_way) ThingUtils.ShowGetWay(_thing!);
    }

    public void AskToPay(string question, Action request) => Pay(() => CommonConfirmUIDialog.Show(Lang.Get("TIPS"), question, null, "", request, ""));

    bool IsMeant(PointerEvent tap)
    {
        var rest = Math.Min(tap.Rest, Clock.Real - Math.Max(_tapped, _rose));
        _tapped = Clock.Real;
        GameService.PayAtMost(Diamonds);
        if (rest >= REST || Diamonds < 1 || !Is_Affordable) return true;
        Bounce();
        return false;
    }

    /// <summary>With its icon, where both share a frame.</summary>
    void Bounce()
    {
        var shown = _icon?.Transform.Parent is { } frame && frame == _label.Transform.Parent && frame != Transform ? frame : _label.Transform;
        Bounce(shown, _size ??= shown.LocalScale);
    }

    /// <summary>What a tap that does not count gets to see.</summary>
    public static void Bounce(Transform shown, Vector3 size)
    {
        Tween.Kill(shown);
        shown.LocalScale = size * BOUNCE;
        Tween.Scale(shown, size, 0.4f).With(Ease.OutBack);
    }
}
