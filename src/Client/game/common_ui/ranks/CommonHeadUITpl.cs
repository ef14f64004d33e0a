/*
 * Shows a level with a head and opens that user's details on a tap. UpdateView keeps who it is,
 * since the tap handler works from those fields alone; the face is set separately through
 * ShowFace.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Somebody's head with his level; a tap tells more of him.</summary>
public sealed class CommonHeadUITpl : CommonHeadUITplGen
{
    string _uid = "";
    int _level;
    NpcType _npc_type;

    public void UpdateView(string uid, int level, NpcType npc_type = NpcType.NONE, bool show_level = true)
    {
        (_uid, _level, _npc_type) = (uid, level, npc_type);
        // Hides only the label; a tap still passes the level on.
        c_panel_level.GameObject.SetActiveIfNeeded(show_level);
        c_text_level.Text = $"LV.{level}";
    }

    public void ShowFace(string name) => c_ige_face.SetImage(IconManager.Instance.GetFaceByName(name));

    protected override void _OnClickBtn_head()
    {
        PlayClick();
        CheckUserManager.Instance.OpenCheckUserDataDialog(_uid, _level, _npc_type);
    }
}
