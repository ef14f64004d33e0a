/*
 * Lays out one button for each number from 1 up to the sprite count of the emote atlas, and
 * reports taps as client events. The buttons come from a shared pool when the list is enabled with
 * none, and go back to it when the list is destroyed. The chat dialog listens for both events, and
 * does the sending and closing.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>All emotes, to pick one.</summary>
public sealed class GuildChatEmoteListUITpl : GuildChatEmoteListUITplGen
{
    readonly List<GuildChatEmoteUITpl> _buttons = [];

    public float Height => c_scroll_bg.RectTransform.Height;

    protected override void WhenEnabled()
    {
        // Hiding keeps the buttons, so only an enable that finds none fills the list. One that met
        // no atlas leaves it empty for the next to try.
        if (_buttons.Count > 0) return;
        var numbers = Enumerable.Range(1, IconManager.Instance.Emote_Icon_Atlas?.Sprites.Count ?? 0);
        GuildChatEmoteUITplPool.Instance.Fill(_buttons, c_group_content.Transform, numbers, (button, number) => button.UpdateView(number));
    }

    protected override void WhenDestroyed()
    {
        GuildChatEmoteUITplPool.Instance.Despawn(_buttons);
        base.WhenDestroyed();
    }

    protected override void _OnClickBtn_bg()
    {
        PlayClick();
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_CHAT_CLOSE_EMOTE);
    }
}

public sealed class GuildChatEmoteUITpl : GuildChatEmoteUITplGen
{
    int _number;

    public void UpdateView(int number)
    {
        SetVisible(true);
        (_number, GameObject.Name) = (number, $"emote_{number}");
        c_ige_icon.SetImage(IconManager.Instance.GetEmoteIcon(number));
    }

    protected override void _OnClickbtn_bg()
    {
        PlayClick();
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_CHAT_SELECT_EMOTE, _number);
    }
}

public sealed class GuildChatEmoteUITplPool : CellPool<GuildChatEmoteUITpl, GuildChatEmoteUITplPool>;
