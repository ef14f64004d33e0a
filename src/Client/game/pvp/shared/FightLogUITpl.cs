using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A fight in a log: when, and how it went for the player.</summary>
public abstract class FightLogUITpl : FightLogUITplGen
{
    /// <param name="has_won">Null for a fight that was not his.</param>
    protected void UpdateView(int time, bool? has_won, string text)
    {
        GameObject.Name = $"{GetType().Name}_{time}";
        c_text_time.Text = TimeUtil.Shown(time, "yyyy-MM-dd    HH:mm:ss");
        c_text_win.GameObject.SetActiveIfNeeded(has_won == true);
        c_text_lose.GameObject.SetActiveIfNeeded(has_won == false);
        (has_won == true ? c_text_win : c_text_lose).Text = text;
    }
}
