/*
 * Starts the game twice on one data folder and compares what the main scene shows each time. Each
 * pass disposes its game before the next one starts, so the second can know the hero only from
 * what the folder kept. Both passes write into the same two lists; the percentages are emptied
 * after each.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

/// <summary>From the first picture to the main scene, and back again after a restart.</summary>
public sealed class Arrival
{
    [Fact]
    public void A_player_comes_back_to_the_same_hero()
    {
        var folder = Directory.CreateTempSubdirectory("sprigchest-play-").FullName;
        var met = new List<string>();
        var percents = new List<float>();
        for (var i = 0; i < 2; i++)
        {
            using var game = new Game(folder);
            ClientEventManager.Instance.Attach(ClientEventDef.APP_LOADING_UPDATE_PROGRESS, _ => percents.Add(LoadingDataManager.Instance.Progress_Data.percent));
            game.Enter();
            var page = UITemplate.Standing<MainUIScene>()!;
            met.Add($"{User.Instance.Uid} {Game.TextOf(page, "Text_name")} {Game.TextOf(page, "Text_level")} {Game.TextOf(page, "Text_server")}");
            Assert.Equal(i == 0, LoginManager.Instance.Is_New_User);
            // Other values may come between these five, and repeats are dropped: 0.1, 0.1, 0.5,
            // 0.7 would count as 0.1, 0.7.
            Assert.Equal([0.1f, 0.7f, 0.8f, 0.9f, 1], percents.Where(x => x is 0.1f or 0.7f or 0.8f or 0.9f or 1).Distinct());
            Assert.Equal(percents.Order(), percents);
            percents.Clear();
        }
        Assert.Equal(met[0], met[1]);
        Assert.Contains("Lv. 1 Honeybrook", met[0]);
        Directory.Delete(folder, recursive: true);
    }
}
