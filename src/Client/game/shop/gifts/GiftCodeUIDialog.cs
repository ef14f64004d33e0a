using Corvel;
using UIBinderGenerator;

/// <summary>Takes a code to the server. What it is worth comes as an award.</summary>
public sealed partial class GiftCodeUIDialog : GiftCodeUIDialogGen
{
    protected override void _OnClickbtn_use()
    {
        PlayClick();
        var code = c_input_giftcode.Text;
        if (string.IsNullOrEmpty(code)) Prompt.AutoAlert(Lang.Get("GIFT_CODE_EMPTY"));
        else GameService.PostOnce(ServerApi.SERVER_API_GIFT_CODE_EXCHANGE, new() { ["code"] = code }, () => Prompt.AutoAlert(Lang.Get("GiftCodeUseSucc")));
    }
}
