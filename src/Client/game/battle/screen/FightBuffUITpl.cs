/*
 * Shows one buff as its skill icon; FightHpBarUITpl spawns these cells from the pool and despawns
 * them.
 */
using UIBinderGenerator;

/// <summary>The sign of one buff.</summary>
public sealed class FightBuffUITpl : FightBuffUITplGen
{
    public void UpdateView(FightBuff buff) => c_image_buff.Sprite = IconManager.Instance.GetSkillIcon(buff.Config.icon);
}

public sealed class FightBuffUITplPool : CellPool<FightBuffUITpl, FightBuffUITplPool>;
