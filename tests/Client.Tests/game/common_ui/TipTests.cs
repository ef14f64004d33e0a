/*
 * Checks the line of tips that scrolls from one label to the next and skips tips whose feature is
 * locked. The prefab is given as a JSON tree with two labels, and each test works on a clone that
 * starts hidden. Begin fills Tip_List, shows the line and steps once; after that the tests lock
 * features or step the app and compare current_text with next_text.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.common_ui;

public sealed class TipTests : IDisposable
{
    const string PATH = "Assets/Res/BundleRes/Prefabs/Tips.prefab";

    readonly ClientApp _app = new(assets: (PATH.Replace(".prefab", ".tree.json"), """
        { "name": "tips", "hidden": true, "rect": {}, "components": { "TipUITpl": { "current_text": "now:RichLabel", "next_text": "next:RichLabel", "Stay_Duration": 1, "Scroll_Speed": 100 } },
          "children": [ { "name": "now", "rect": { "size": [200, 36] }, "components": { "RichLabel": {} } }, { "name": "next", "rect": {}, "components": { "RichLabel": {} } } ] }
        """));
    readonly TipUITpl _tips;

    public TipTests() => _tips = AssetManager.Instance!.loadSync<GameObject>(PATH)!.Clone().Get<TipUITpl>()!;

    GameObject Line => _tips.GameObject;

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The list is filled before the line is shown, because showing it picks the first two tips.
    /// </summary>
    void Begin(params TipUITpl.Tip[] tips)
    {
        _tips.Tip_List.AddRange(tips);
        Line.Active = true;
        _app.Step();
    }

    /// <summary>
    /// Each access makes a new tip. Its jump type Card ties it to the feature MONTH_CARD and gets
    /// it underlined.
    /// </summary>
    static TipUITpl.Tip Card => new() { Word = "TIP_MONTH_CARD_1", Jump_Type = TipUITpl.JumpType.Card };

    [Fact]
    public void They_follow_each_other_and_links_are_underlined()
    {
        // Unlocked before Begin, or the card would be passed over from the start.
        FuncUnlockManager.Instance.SetState(FunctionType.MONTH_CARD, FuncOpenState.UnlockAndShow);
        Begin(Card, new() { Word = "Second" });
        Assert.Equal(("<u>TIP_MONTH_CARD_1</u>", "Second"), (_tips.current_text.Text, _tips.next_text.Text));
        // The cap of 24 steps ends the loop if the line stands still, and the assertion then fails
        // instead of the test hanging. After the last tip the first comes round again.
        for (var i = 0; i < 24 && _tips.current_text.Text != "Second"; i++) _app.Step();
        Assert.Equal(("Second", "<u>TIP_MONTH_CARD_1</u>"), (_tips.current_text.Text, _tips.next_text.Text));
    }

    [Fact]
    public void A_tip_that_has_left_the_list_does_not_come_up()
    {
        FuncUnlockManager.Instance.SetState(FunctionType.MONTH_CARD, FuncOpenState.UnlockAndShow);
        Begin(new() { Word = "First" }, Card, new() { Word = "Third" });
        // The card is locked while it already waits in next_text.
        FuncUnlockManager.Instance.SetState(FunctionType.MONTH_CARD, FuncOpenState.None);
        var place = _tips.next_text.RectTransform.AnchoredPosition;
        // The loop stops as soon as the next label moves. By then it must hold "Third", while
        // "First" is still the current one.
        for (var i = 0; i < 24 && _tips.next_text.RectTransform.AnchoredPosition == place; i++) _app.Step();
        Assert.Equal(("First", "Third"), (_tips.current_text.Text, _tips.next_text.Text));
    }

    /// <summary>Nobody is shown what he cannot have yet, and a tap then leads nowhere.</summary>
    [Fact]
    public void A_line_can_run_dry()
    {
        FuncUnlockManager.Instance.SetState(FunctionType.MONTH_CARD, FuncOpenState.UnlockAndShow);
        Begin(new() { Word = "First" }, Card);
        FuncUnlockManager.Instance.SetState(FunctionType.MONTH_CARD, FuncOpenState.None);
        for (var i = 0; i < 24; i++) _app.Step();
        // With the card locked, "First" is the one tip left, so it follows itself and stands in
        // both labels.
        Assert.Equal(("First", "First"), (_tips.current_text.Text, _tips.next_text.Text));
        // Now just the locked card is in the list. Hiding and showing the line picks anew and
        // finds nothing, so OnClick has to cope without a current tip.
        _tips.Tip_List.RemoveAt(0);
        Line.Active = false;
        Line.Active = true;
        _tips.OnClick();
        Assert.Equal("", _tips.current_text.Text);
    }
}
