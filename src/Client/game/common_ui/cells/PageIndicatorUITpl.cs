/*
 * Switches a page dot between its active and inactive picture by enabling one image and disabling
 * the other.
 */
using UIBinderGenerator;

/// <summary>One dot for each page.</summary>
public class PageIndicatorUITpl : PageIndicatorUITplGen
{
    public void SwitchOnOff(bool is_on) => (c_image_active.Enabled, c_image_deactive.Enabled) = (is_on, !is_on);
}

public sealed class PageIndicatorUITplPool : CellPool<PageIndicatorUITpl, PageIndicatorUITplPool>;
