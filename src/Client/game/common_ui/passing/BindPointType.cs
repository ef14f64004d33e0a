/// <summary>The place on a figure where numbers, effects and bullets begin.</summary>
public enum BindPointType { NONE = 0, WEAPON = 1, HEAD = 2, CENTER = 3, FEET = 4, CHEST = 5, BOUNTY_BOSS_SKILL_1 = 101, BOUNTY_BOSS_SKILL_2 = 102 }
