using System;
using System.Collections.Concurrent;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using Corvel;
using Engine.Desktop;
using ServerCommon;

namespace Sprigchest;

/// <summary>
/// The one door for what the player must hear about his installation or his saved game: in the game's own window as soon as the
/// main scene stands, and in the system's message box where that does not come.
/// </summary>
public sealed class Notices
{
    readonly ConcurrentQueue<PlayerNotice> _waiting = [];
    PlayerNotice? _last_word;
    bool _german = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "de";

    public bool EndTheGame => _last_word is not null;

    /// <summary>From any thread. Of those that end the game the first counts: the others follow from it.</summary>
    public void Tell(PlayerNotice notice)
    {
        if (notice.EndsTheGame) Interlocked.CompareExchange(ref _last_word, notice, null);
        else _waiting.Enqueue(notice);
    }

    /// <summary>Once a frame.</summary>
    public void ShowInGame()
    {
        _german = Lang.getLangType() == LanguageType.DE;
        if (_waiting.IsEmpty || UITemplate.Standing<MainUIScene>()?.IsShow() != true || PopUpManager.Instance.IsAnyDialogDisplaying()) return;
        if (_waiting.TryDequeue(out var notice)) CommonAlertUIDialog.ShowAlert(TextOf(notice));
    }

    /// <summary>When the window is gone, or never came. Waits until each box is closed.</summary>
    public void ShowTheRest(string title)
    {
        foreach (var text in _waiting.Append(_last_word).OfType<PlayerNotice>().Select(TextOf))
        {
            Console.Error.WriteLine(text);
            MessageBox.Show(title, text);
        }
    }

    /// <summary>From the program's own copy of the language tables: their pack may be the damaged one.</summary>
    string TextOf(PlayerNotice notice)
    {
        using var reader = new StreamReader(typeof(Notices).Assembly.GetManifestResourceStream(_german ? "cfg_lang_de" : "cfg_lang_en")!);
        var table = CsvText.Read(reader.ReadToEnd());
        var row = Enumerable.Range(0, table.getRowCount()).Select(table.getDataRow).FirstOrDefault(x => x.getString("name") == notice.Key);
        return notice.Values.Chunk(2).Aggregate(row?.getString("value") ?? notice.Key, (text, pair) => text.Replace(pair[0], pair[1]));
    }
}
