using System;
using Corvel;
using UIBinderGenerator;

/// <summary>The till's question. It looks plain on purpose: it stands for the device's own.</summary>
public sealed class TillSheet : TillSheetGen
{
    Action<bool>? _decided;

    /// <param name="decided">Hears once whether the player buys.</param>
    internal static TillSheet? Open(IapProductConfig product, Action<bool> decided)
    {
        if (Curtain.Load("Common/TillSheet")?.AddComponentIfNeeded<TillSheet>() is not { } sheet) return null;
        sheet._decided = decided;
        sheet.c_text_product.Text = Lang.Get(product.product_name);
        sheet.c_text_price.Text = product.GetPriceText();
        SoundManager.Instance.PlaySound("paper_open.opus", false, 1, 0);
        return sheet;
    }

    protected override void _OnClickButton_buy() => Decide(true);

    protected override void _OnClickButton_cancel() => Decide(false);

    void Decide(bool buys)
    {
        PlayClick();
        var decided = _decided;
        _decided = null;
        decided?.Invoke(buys);
    }
}
