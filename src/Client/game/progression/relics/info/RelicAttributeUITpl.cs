using Corvel;
using UIBinderGenerator;

/// <summary>What a relic gives of one attribute, now and at its next level.</summary>
public sealed class RelicAttributeUITpl : RelicAttributeUITplGen
{
    /// <param name="next_level_value">0: there is none.</param>
    public void InitView(int current_value, int next_level_value)
    {
        (c_text_value.Text, c_text_next.Text) = (NumberText.Of(current_value), NumberText.Of(next_level_value));
        c_text_next.GameObject.SetActiveIfNeeded(next_level_value != 0);
        c_image_change.GameObject.SetActiveIfNeeded(next_level_value != 0);
        c_image_up.GameObject.SetActiveIfNeeded(next_level_value != 0);
    }
}
