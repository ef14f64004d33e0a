/*
 * Switches a button's resting colour between its own and a highlight, working from the colours
 * saved on waking. ChangeHighlightColor only stores the colour; it shows at the next
 * SetHighlightToNomalState(true).
 */
using Engine;

namespace Corvel;

/// <summary>A button that can look highlighted at rest.</summary>
public sealed class UIButtonHighlight : Component
{
    ControlColors color_block_backup;
    Color color_highlight_color;
    Button? button;

    public void ChangeHighlightColor(Color color) => color_highlight_color = color;

    public void ChangeHighlightColor(byte r, byte g, byte b, byte a) => ChangeHighlightColor(new Color(r / 255f, g / 255f, b / 255f, a / 255f));

    public void SetHighlightToNomalState(bool select)
    {
        if (button is not null) button.Colors = select ? color_block_backup with { Normal = color_highlight_color } : color_block_backup;
    }

    protected override void WhenWoken()
    {
        button = Get<Button>();
        if (button is null) return;
        color_block_backup = button.Colors;
        // Replaces a highlight colour that was set before waking.
        color_highlight_color = color_block_backup.Highlighted;
    }
}
