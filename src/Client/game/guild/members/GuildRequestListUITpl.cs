/*
 * Draws one application as a row with face, name, level and fighting power. The head opens the
 * applicant's details, while the operate button selects the row for GuildRequestUIDialog, which
 * shows its menu beside it.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Somebody who waits at the guild's door.</summary>
public sealed class GuildRequestListUITpl : GuildRequestListUITplGen, ICell<GuildRequestData>
{
    public GuildRequestData? Guild_Request { get; private set; }
    public RectTransform Operate_Button => c_button_operate.RectTransform;

    public void ScrollCellContent(GuildRequestData request)
    {
        // Kept before the check for user info, so a tap still hands over the right application
        // when there is nothing to draw.
        Guild_Request = request;
        if (request.Info is not { } info) return;
        GameObject.Name = $"{nameof(GuildRequestListUITpl)}_{request.Uid}";
        c_ige_face.SetImage(IconManager.Instance.GetFace(info.Face));
        (c_text_name.Text, c_text_level.Text) = (info.Name, $"LV.{info.Level}");
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(info.Fight_Value, 2, false);
    }

    protected override void _OnClickbtn_head()
    {
        PlayClick();
        Guild_Request?.Info?.View(Guild_Request.Uid);
    }

    protected override void _OnClickButton_Operate()
    {
        PlayClick();
        // The dialog takes two things from the row: the application to answer and the button its
        // menu stands beside.
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_SELECT_REGUEST, this);
    }
}

public sealed class GuildRequestListUITplPool : CellPool<GuildRequestListUITpl, GuildRequestListUITplPool>;

public sealed class GuildRequestListUITplPrefabSource : CellSource<GuildRequestListUITpl, GuildRequestListUITplPool, GuildRequestListUITplPrefabSource>;
