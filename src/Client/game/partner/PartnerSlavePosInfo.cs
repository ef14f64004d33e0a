using System.Globalization;
using Corvel;

/// <summary>A helper's place, from "place#partner#open".</summary>
public class PartnerSlavePosInfo
{
    public PartnerSlavePosInfo(string text) => _ParseData(text);

    public int Pos_Id { get; private set; }

    /// <summary>0 for nobody.</summary>
    public int Partner_Id { get; private set; }

    /// <summary>As the server says; <see cref="PartnerManager.IsSlavePosUnlock"/> asks the hero's level.</summary>
    public bool Unlock { get; private set; }

    /// <summary>False for a text that names no place: all else is 0 then.</summary>
    public bool Is_Sound { get; private set; }

    public int Show_Pos_Id => Pos_Id + 1;
    public bool HavePartner => Partner_Id > 0;

    /// <summary>Tells the player from which level on a place is open.</summary>
    public static void AlertLocked(int pos) =>
        Prompt.AutoAlert(Lang.Get("PARTER_SLAVE_PARTNER_UNLOCK_CONDITION", "{level}", PartnerSlavePosConfig.Get(pos)?.user_level ?? 0));

    protected virtual void _ParseData(string text)
    {
        if (text.Split('#') is [var first, var second, var third, ..] && Number(first) is { } pos && Number(second) is { } id && Number(third) is { } open)
            (Pos_Id, Partner_Id, Unlock, Is_Sound) = (pos, id, open == 1, true);
    }

    protected static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}

/// <summary>A place of another player, from "place#partner#open#stars".</summary>
public sealed class CheckUserPartnerSlavePosInfo(string text) : PartnerSlavePosInfo(text)
{
    public int Star_Level { get; private set; }

    protected override void _ParseData(string text)
    {
        if (text.Split('#') is not [_, _, _, var fourth, ..] || Number(fourth) is not { } stars) return;
        base._ParseData(text);
        Star_Level = stars;
    }
}
