/*
 * Measures whether a new chat line costs more with a long history: NewLine takes the middle of
 * nine ratios from Time, which refills the shared list before its clock starts.
 */
using System;
using System.Diagnostics;
using System.Linq;
using Corvel;
using Engine;

namespace Bench;

static class GuildChat
{
    [Measured("guild chat: a new line with 100 held, against 10", Most = 1.5)]
    static Func<double> NewLine() => () =>
    {
        HeroPage.Frame();
        PopUpManager.Instance.AddPopUp(GuildChatUIDialog.Instance);
        return Enumerable.Range(0, 9).Select(_ => Time(100) / Time(10)).Order().ElementAt(4);
    };

    /// <summary>Each line is added, drawn and taken away again.</summary>
    static double Time(int held)
    {
        var lines = GuildManager.Instance.All_Chat_Datas_List;
        lines.Clear();
        lines.AddRange(Enumerable.Range(1, held).Select(Line));
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < 100; i++)
        {
            lines.Add(Line(held + 1));
            ClientEventManager.Instance.Update(ClientEventDef.RECIEVE_NEW_CHANNEL_CHAT);
            App.Step(1 / 60f);
            // The new line sits at index held, so removing it restores the count for the next
            // turn.
            lines.RemoveAt(held);
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static ChannelChatData Line(int idx) => new(new() { idx = idx, uid = $"{idx % 2}", name = "Tansy", content = "1Forty chests, and all I got was boots." });
}
