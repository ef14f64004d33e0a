/*
 * Holds the guild's welfare gifts and the number still waiting, which lights their red dot. A pull
 * replaces the list, while claims change the held gifts in place and then raise an event for the
 * window. Changes of the number go through CountGifts, which announces them, except where the
 * guild's state is unpacked or cleared.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;

// The gifts that members leave for each other.
public sealed partial class GuildManager
{
    public List<GuildWelfareData> Welfare_Datas_List { get; private set; } = [];
    public int Welfare_Can_Reward_Count { get; private set; }
    public bool Show_Welfare_Reddot => Welfare_Can_Reward_Count > 0;

    public void PullWelfareDatas() => GameService.ServerPost<List<MsgGuildWelfare>?>(ServerApi.SERVER_API_GUILD_PULL_WELFARE_DATA, null, reply =>
    {
        // A missing reply empties the list and sets the count to zero, but does not open the
        // window.
        Welfare_Datas_List = [.. (reply ?? []).Select(x => new GuildWelfareData(x))];
        if (reply is not null) PopUpManager.Instance.LeadTo(GuildWelfareUIDialog.Instance);
        CountGifts(Welfare_Datas_List.Count(x => x.CanGetReward()));
    });

    /// <summary>The server shows the award.</summary>
    public void OneKeyGetWelfareReward() => GameService.PostOnce<List<MsgGuildWelfare>?>(ServerApi.SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD, null, reply =>
    {
        if (reply is null) return;
        foreach (var gift in reply)
        {
            // A held gift is updated in place, so cells that refer to the same object see the
            // change; an unknown one is added.
            if (GiftAt(gift.index) is { } held) held.Unpack(gift);
            else Welfare_Datas_List.Add(new(gift));
        }
        SoundManager.Instance.PlaySound("guild_give.opus", false, 1, 0);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_ONE_KEY_GET_WELFARE_REWARD);
        CountGifts(0);
    });

    public void GetWelfareReward(int index)
    {
        if (GiftAt(index) is not { } gift) return;
        // A gift already taken only brings a prompt. Otherwise the reply works on the gift found
        // now, without looking it up again.
        if (gift.Is_Rewarded) Prompt.AutoAlert(Lang.Get("GUILD_WELFARE_REWARDED_ONCE"));
        else GameService.PostOnce(ServerApi.SERVER_API_GUILD_GET_WELFARE_REWARD, new() { ["index"] = index }, () => OnGiftTaken(gift));
    }

    public void OnSyncWelfareAdd(int index)
    {
        // Only the number grows here; the gift itself arrives with a later reply.
        if (GiftAt(index) is null) CountGifts(Welfare_Can_Reward_Count + 1);
    }

    /// <summary>
    /// Searches from the end, so the later entry wins if two share an index. Null if there is none.
    /// </summary>
    GuildWelfareData? GiftAt(int index) => Welfare_Datas_List.FindLast(x => x.Index == index);

    void OnGiftTaken(GuildWelfareData gift)
    {
        if (GuildWelfareConfig.Get(gift.Welfare_Cfg_Id) is { } row) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, row.Rewards);
        // Marked before the event below, because the window sorts and draws the gifts while
        // handling it.
        gift.Is_Rewarded = true;
        TADataSubmitUtils.SendGetGuildWelfareReward(gift.Welfare_Cfg_Id);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_GET_WELFARE_REWARD);
        // Kept from falling below zero if the count was already 0.
        CountGifts(int.Max(0, Welfare_Can_Reward_Count - 1));
    }

    void CountGifts(int waiting)
    {
        Welfare_Can_Reward_Count = waiting;
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_WELFARE_COUNT_CHANGE);
    }

    /// <summary>
    /// Raises no event, unlike CountGifts.
    /// </summary>
    void ClearWelfare() => (Welfare_Datas_List, Welfare_Can_Reward_Count) = ([], 0);
}
