/*
 * Handles the server's partner messages: a tip lights the main badge, a newcomer has the partner
 * list fetched, and an opened place updates the battle positions. Each handler reads its message
 * from the packet and passes the work to PartnerManager.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>New footprints are enough for a star, or for somebody to join.</summary>
[ProcHandler(ProcDefination.PartnerTips)]
public sealed class UserPartnerTipsHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        // An unreadable message or type NONE leaves the badge as it is; nothing here puts it out.
        if (NetUtils.ReadMessage<MsgPartnerTips>(packet) is { tips_type: not PartnerTipsType.NONE }) PartnerManager.Instance.ShowRedDot = true;
    }
}

/// <summary>Somebody has joined.</summary>
[ProcHandler(ProcDefination.PartnerNew)]
public sealed class UserPartnerNewHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        // Goes on only if the message was read and have_new is true.
        if (NetUtils.ReadMessage<MsgPartnerNew>(packet) is not { have_new: true } news) return;
        GameService.Insist(() => PartnerManager.Instance.GetPartnerList(PartnerManager.Instance.NewPartnerAddDirty));
        TADataSubmitUtils.SendPartnerBookUnlock(news.partner_id);
    }
}

/// <summary>A helper's place has opened.</summary>
[ProcHandler(ProcDefination.Partner_Slave_Pos_Unlock)]
public sealed class UserPartnerPosHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        PartnerManager.Instance.UnpackBattlePosInfo(NetUtils.ReadMessage<MsgPartnerBattlePos>(packet));
        // Comes after the unpacking, so that the fight window draws the new place.
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_FIGHT_UI);
    }
}
