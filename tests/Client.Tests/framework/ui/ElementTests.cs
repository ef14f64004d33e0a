/*
 * Tests helpers on single UI elements: length limits and forbidden words in text fields, links in
 * text, picture opacity and colour, and greying. The constructor loads the word list from the
 * app's assets and takes the scene layer as parent; Element then builds a component there, while
 * Typed and TapLetter drive it through simulated keys and touches.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class ElementTests : IDisposable
{
    readonly ClientApp _app = new(assets:
    [
        (PathUtils.GetCsvPath("DirtyWord/en/cfg_dirty_word"), "content\nfoxglove\nlast\n"),
        ("Assets/Res/BundleRes/Shaders$/UI/UI-Gray.shader.json", """{ "kind": "grey" }"""),
    ]);

    readonly Transform _page;

    public ElementTests()
    {
        DirtyWordHelper.Initialize();
        _page = LayerManager.Instance.GetLayer(LayerType.SCENE)!;
        _app.Step(0);
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The limit is 8, and a Chinese character or an emoji counts 2: "abc中文x" is 3 + 4 + 1 and
    /// fits. After "abcdefg" an emoji would make 9 and is left out whole, but a following "h" still
    /// finds room.
    /// </summary>
    [Theory]
    [InlineData("abcdefg", "abcdefg")]
    [InlineData("abcdefghi", "abcdefgh")]
    [InlineData("abc中文x", "abc中文x")]
    [InlineData("abcde中文", "abcde中")]
    [InlineData("abcdef😀", "abcdef😀")]
    [InlineData("abcdefg😀", "abcdefg")]
    [InlineData("abcdefg😀h", "abcdefgh")]
    public void A_field_takes_what_it_has_room_for(string typed, string text) => Assert.Equal(text, Typed(typed, 8));

    [Fact]
    public void A_forbidden_word_becomes_asterisks() => Assert.Equal("***********", Typed("my foxglove", 20));

    [Fact]
    public void A_tap_on_a_link_opens_it()
    {
        var text = Element<HyperlinkText>();
        text.TakesTouches = true;
        text.Align = Align.TopLeft;
        text.Text = "a < b, <b>see</b> <a href=https://one.example/x>here</a> or <a href=file:///etc/passwd>there</a>";
        var asked = new List<string>();
        text.onHrefClickCB += asked.Add;
        _app.Step();

        // Tags do not count as letters, while the lone "<" is kept as text. Letter 3 is therefore
        // in the plain beginning, 12 in "here" and 20 in "there".
        Assert.Equal("a < b, see here or there".Length, text.Length);
        TapLetter(text, 3);
        Assert.Empty(asked);
        TapLetter(text, 12);
        TapLetter(text, 20);
        Assert.Equal(["https://one.example/x", "file:///etc/passwd"], asked);
        // The handler hears of both links, but only the https address is passed on to the
        // platform; a file address is not opened.
        Assert.Equal([new Uri("https://one.example/x")], _app.Screen.Platform.AddressesOpened);
    }

    [Fact]
    public void Pictures_without_a_sprite_are_off_and_opacity_comes_in_two_scales()
    {
        var image = Element<Image>();
        image.SetImage(null);
        Assert.False(image.Enabled);
        image.SetAlpha(0);
        Assert.Equal(0, image.Alpha);
        // The integer 255 stands for full opacity, whereas the float 0.5f below is taken as it is.
        image.SetAlpha(255);
        Assert.Equal(1, image.Alpha);
        image.SetAlpha(0.5f);
        Assert.Equal(0.5f, image.Alpha);
        image.SetColor("FF8000");
        // The colour is read as three hexadecimal pairs without a leading sign: 80 is 128, hence
        // 128 / 255.
        Assert.Equal(new Color(1, 128 / 255f, 0), image.Color);
    }

    [Fact]
    public void Grey_reaches_everything_below_and_leaves_no_material_behind()
    {
        var image = Element<Image>();
        var child = new GameObject("child", image.Transform, ui: true).Add<Image>();
        child.Material = Material.Grey;

        UIGray.SetUIGrayAll(image.Transform);
        Assert.NotNull(image.Material);
        Assert.Same(image.Material, child.Material);
        UIGray.RecoveryAll(image.Transform);
        // Recovery clears the material and does not bring back the one the child had before it was
        // greyed.
        Assert.Null(child.Material);
    }

    string Typed(string text, int limit)
    {
        var output = Element<Label>();
        var field = Element<TextInput>();
        field.Output = output;
        field.AddLimitInputLengthCallback(limit, true);
        // Typed text goes to the selected element, so the field is selected, and a step run,
        // before the keys come.
        UiTouch.Selected = field.GameObject;
        _app.Step();
        _app.Screen.Type(text);
        _app.Step();
        return field.Text;
    }

    T Element<T>() where T : Component
    {
        var made = new GameObject(typeof(T).Name, _page, ui: true).Add<T>();
        (made.RectTransform.Width, made.RectTransform.Height) = (600, 200);
        return made;
    }

    void TapLetter(TextGraphic text, int letter)
    {
        var boxes = new List<Rect>();
        text.Boxes(letter, 1, boxes);
        // The letter's box is in the text's own coordinates, so its centre goes to world and then
        // to screen space. Press and release each get a step, so that they are seen as separate
        // frames of one tap.
        _app.Screen.Press(LayerManager.Instance.GetCamera(LayerType.SCENE)!.WorldToScreen(text.Transform.ToWorld(new Vector3(boxes[0].Center, 0))));
        _app.Step();
        _app.Screen.Release();
        _app.Step();
    }
}
