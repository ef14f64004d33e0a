using System;

namespace Testing;

/// <summary>A screen to look at. Several stops of one dialog end in "+" and a word: "PartnerUIDialog+book".</summary>
/// <param name="Way">Taps by name from the hero page, or from the stop that it begins with.</param>
/// <param name="Open">In place of a way, for what no tap of a grown hero leads to.</param>
sealed record Stop(string Feature, string Name, string Way, Action? Open)
{
    /// <summary>Days for which the hero has played who comes here.</summary>
    public int Age => Feature == "first days" ? 2 : 30;

    /// <summary>The dialog's class; null for a page.</summary>
    public string? Dialog { get; } = Name.Split('+')[0] is var dialog && dialog.EndsWith("Dialog", StringComparison.Ordinal) ? dialog : null;

    public bool IsPlain => !Name.Contains('+');
}
