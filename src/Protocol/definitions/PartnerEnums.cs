/*
 * Numbers the choices for partners and goddesses; ExtractID and PartnerSkillType start at 1, so a
 * default value matches no member of theirs.
 */
namespace ServerCommon;

public enum ExtractID { PARTNER_NORMAL = 1, PARTNER_ADVANCE = 2 }

public enum GoddessGodhoodType { GODHOODTYPE_NONE = 0, HALF_GOD = 1, BOTTOM_GOD = 2, MIDDLE_GOD = 3, TOP_GOD = 4, MAIN_GOD = 5 }

public enum PartnerSkillType { Active = 1, Passive = 2 }

public enum PartnerTipsType { NONE = 0, COMBINE = 2, UP_STAR = 3 }
