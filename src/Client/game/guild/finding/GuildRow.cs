/*
 * Fills the parts that both guild lists have in common, finding them by name through the row's
 * UIBinder. The constructor hooks up the tap once, and Show keeps the guild for the tap and for
 * the cell that owns this row.
 */
using Corvel;
using Engine;

/// <summary>What both kinds of rows show of a guild. A tap on the paper opens its card.</summary>
public sealed class GuildRow
{
    readonly UIBinder _binder;

    public GuildRow(UIBinder binder)
    {
        _binder = binder;
        Element<Button>("btn_bg").Clicked += () =>
        {
            // The guild is read at the tap and not when hooked up, since a pooled row can show one
            // guild after another.
            if (Guild is not null) GuildManager.Instance.OpenCheckGuildUIDialog(Guild.Guild_Id);
        };
    }

    public GuildData? Guild { get; private set; }

    public void Show(GuildData guild)
    {
        const int MEDALS = 3;
        Guild = guild;
        Element<Label>("Txt_name").Text = guild.Name;
        Element<Label>("Txt_level").Text = $"Lv.{guild.Level}";
        Element<Label>("Txt_membernum").Text = $"{guild.Member_Count}/{guild.Max_Member}";
        Element<Label>("Text_rank").Text = $"{guild.Rank}";
        Element<Image>("ige_icon").SetImage(IconManager.Instance.GetGuildHead(guild.Icon));
        Element<RectTransform>("Panel_image_rank").GameObject.SetActiveIfNeeded(guild.Rank <= MEDALS);
        Element<RectTransform>("Panel_num_rank").GameObject.SetActiveIfNeeded(guild.Rank > MEDALS);
        // For rank 2 only Image_rank_2 is on. For rank 4 none is, and the number's panel shows
        // instead.
        for (var rank = 1; rank <= MEDALS; rank++) Element<Image>($"Image_rank_{rank}").Enabled = guild.Rank == rank;
    }

    T Element<T>(string name) where T : Component => _binder.GetUIComponent<T>(name, true)!;
}
