using System;
using System.Linq;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>A player who has just reached the level of a track, or has long been at it.</summary>
public abstract class Strengthening(PropertyAddSystem track) : Adventuring
{
    protected void Give(string things)
    {
        var type = (MoneyType)Thing.ParseList(things)[0].Id;
        var before = Money(type);
        Gifts.Send(things);
        Game.Until(() => Money(type) > before);
        Rest(1);
    }

    /// <summary>Taps away the announcements of all that opens on the way.</summary>
    protected void Reach(int level)
    {
        Gifts.Send(Game.OnServer(player => LevelCost.UpTo(player, level)));
        Game.WaitFor<CommonFunctionOpenUIDialog>();
        for (var calm = 0; calm < 3 && Schooling.Highlight == 0; calm++)
        {
            Rest(2);
            if (!Game.Dialogs.IsAnyDialogDisplaying() || Schooling.Highlight != 0) continue;
            Game.TapDark();
            calm = -1;
        }
    }

    protected void AwaitLesson(GuideType lesson)
    {
        var had = Enum.GetValues<GuideType>().Where(x => x != lesson).Select(x => GuideUtils.GetGuideIndex(x, GuideManager.FINISHED));
        GuideManager.Instance._OnPullGuideDataSuccess(new() { complete_guides = string.Join('|', had) });
    }

    /// <summary>The track alone: a gift of experience brings titles of which the client hears nothing.</summary>
    protected void AssertSameShare()
    {
        var (share, shown) = (Game.OnServer(Strength.Of).ShareOf(track), User.Instance.Property_Manager!);
        var attributes = Enum.GetValues<GameProperty>().Where(x => x is > GameProperty.NONE and <= GameProperty.IGNORE_STUN).ToList();
        Assert.True(share[GameProperty.ATTACK] > 0);
        Assert.Equal(attributes.Select(x => (x, share[x] / (float)GameConst.GetScale(x))), attributes.Select(x => (x, shown.GetAddSystemProperty(track, x))));
    }
}
