using ServerCommon;

/// <summary>Each lesson's file and the event that starts it.</summary>
static class GuideLessons
{
    /// <param name="Resumes">If it was triggered and not finished, the hero page takes it up again.</param>
    public sealed record Lesson(GuideType Type, string File, GuideEvent Event, int[] Parameters, bool Resumes);

    /// <summary>Of several that wait, the first comes first.</summary>
    public static readonly Lesson[] All =
    [
        new(GuideType.Guide_Adventure, "Guide_Adventure", GuideEvent.UnlockSystem, [(int)FunctionType.ADVENTURE], true),
        new(GuideType.Guide_BoxDelegate, "Guide_BoxDelegate", GuideEvent.UnlockSystem, [(int)FunctionType.CHEST_DELEGATE], true),
        new(GuideType.Guide_Wing, "Guide_Wing", GuideEvent.UnlockSystem, [(int)FunctionType.WINGS], true),
        new(GuideType.Guide_Arena, "Guide_Arena", GuideEvent.UnlockSystem, [(int)FunctionType.PK], true),
        new(GuideType.Guide_Farm, "Guide_Farm", GuideEvent.UnlockSystem, [(int)FunctionType.FARM], true),
        new(GuideType.Guide_Title, "Guide_NewTitle", GuideEvent.TitleCanLevelUp, [3], true),
        new(GuideType.Guide_Mount, "Guide_Mount", GuideEvent.UnlockSystem, [(int)FunctionType.MOUNT], true),
        new(GuideType.Guide_WorldAdventure, "Guide_WorldAdventure", GuideEvent.UnlockSystem, [(int)FunctionType.WORLD_ADVENTURE], true),
        new(GuideType.Guide_Partner, "Guide_Partner", GuideEvent.UnlockSystem, [(int)FunctionType.PARTNER], true),
        new(GuideType.Guide_Gem, "Guide_Gem", GuideEvent.UnlockSystem, [(int)FunctionType.GEM], true),
        new(GuideType.Guide_New_User_Box, "Guide_New_User_Box", GuideEvent.NewUser, [], false),
        new(GuideType.Guide_Goddess, "Guide_Goddess", GuideEvent.UnlockSystem, [(int)FunctionType.GODDESS], true),
        new(GuideType.Guide_FightFail, "Guide_FightFail", GuideEvent.FightFail, [], false),
        new(GuideType.Guide_BoxUpgrade, "Guide_UpgradeBox", GuideEvent.TakeTask, [101130], false),
        new(GuideType.Guide_FarmSprite, "Guide_FarmSprite", GuideEvent.TakeTask, [103100], true),
        new(GuideType.Guide_SpaceRift, "Guide_SpaceRift", GuideEvent.TakeTask, [104060], true),
        new(GuideType.Guide_Guild, "Guide_Guild", GuideEvent.TakeTask, [103240], true),
        new(GuideType.Guide_FarmNeighbor, "Guide_FarmNeighbor", GuideEvent.TakeTask, [103110], true),
        new(GuideType.Guide_SkyTower, "Guide_SkyTower", GuideEvent.UnlockSystem, [(int)FunctionType.SKY_TOWER], true),
        new(GuideType.Guide_DayAdventure, "Guide_DayAdventure", GuideEvent.UnlockSystem, [(int)FunctionType.DAY_ADVENTURE], true),
    ];
}
