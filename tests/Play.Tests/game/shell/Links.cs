using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Whatever says where to get more leads there.</summary>
public sealed class Links : Adventuring
{
    /// <summary>These end on a page, and the parcel's own dialog leaves at once while none waits.</summary>
    static readonly UINavigationType[] _without_dialog = [UINavigationType.Nav_Box, UINavigationType.Nav_Equip, UINavigationType.Nav_Gift_Online];

    [Fact]
    public void Every_link_of_a_grown_hero_opens_a_dialog_on_its_page()
    {
        Start(30);
        var lost = new List<string>();
        foreach (var link in GameUiNavigationConfig.ConfigMap.Values)
        {
            Game.Dialogs.RemoveAllPopUp();
            Rest(0.5f);
            UINavigationManager.Instance.Navigation(link.id, true);
            var is_page = _without_dialog.Any(x => (int)x == link.id);
            if (!Game.Screen.RunUntil(() => is_page ? Scene.IsShowPage(link.Menu_Type) : Top != "", 10)) lost.Add($"{link.id} {link.dialog_type}: {Game.Toast}");
            Rest(0.5f);
        }
        Assert.Empty(lost);
    }
}
