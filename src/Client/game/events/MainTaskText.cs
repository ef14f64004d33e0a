/*
 * Picks a language key by the row's task type and fills it with numbers from the row or names from
 * the config it points to. The local functions hold the shared patterns: Counted puts
 * target_param1 into {param1}, Named puts a name or number into {param2}, and Either chooses
 * between two keys before it counts. A type without an arm, a missing name or an unexpected
 * target_is_total gives an empty text.
 */
using Corvel;
using Vantrel;
using static Vantrel.MainTaskType;

/// <summary>What a main task asks for, in words.</summary>
public static class MainTaskText
{
    /// <summary>Empty for a row that cannot be worded.</summary>
    public static string Of(MainTaskConfig row)
    {
        // Its sense changes with the type: a quality, the id of an adventure or title, or a plain
        // number to show.
        var mark = row.target_param2;
        // Arms are tried from the top, so the guarded equipment arm must stay above the plain one:
        // mark 1 gives only the count, mark 3 also the quality, whose enum name serves as language
        // key. The sky tower's text takes mark as {param1}, so Named, which fills {param2}, would
        // not fit it.
        return (MainTaskType)row.task_type switch
        {
            MainTask_Open_Box => Counted("MAIN_TASK_OPEN_BOX"),
            MainTask_Wear_Equipment when mark < 2 => Counted("MAIN_TASK_WEAR_EQUIPMENT"),
            MainTask_Wear_Equipment =>
                Lang.Get("MAIN_TASK_WEAR_EQUIPMENT_QUALITY", "{param1}", row.target_param1, "{param2}", Lang.Get(((QualityType)mark).ToString())),
            MainTask_Sell_Equipment => Counted("MAIN_TASK_SELL_EQUIPMENT"),
            MainTask_Get_Coin_By_Sell_Equipment => Counted("MAIN_TASK_GET_COIN_BY_SELL_EQUIPMENT"),
            MainTask_Upgrade_User => Named("MAIN_TASK_UPGRADE_USER", row.target_param1),
            MainTask_Upgrade_Box => Named("MAIN_TASK_UPGRADE_BOX", row.target_param1),
            MainTask_Adventure_Pass_Count => Counted("MAIN_TASK_DUNGEON_PASS_COUNT"),
            MainTask_Adventure_Pass => Named("MAIN_TASK_DUNGEON_PASS", AdventureConfig.Get(mark)?.name),
            MainTask_Box_StarUp => Either("MAIN_TASK_BOX_STAR_UP", "MAIN_TASK_BOX_STAR_UP_TOTALLY"),
            MainTask_Arena_Fight => Counted("MAIN_TASK_ARENA_FIGHT"),
            MainTask_Wings_Level_Up => Either("MAIN_TASK_WINGS_LEVEL_UP", "MAIN_TASK_WINGS_LEVEL_UP_TOTALLY"),
            MainTask_Collect_Self_Crop => Either("MAIN_TASK_COLLECT_SELF_CROP", "MAIN_TASK_COLLECT_SELF_CROP_TOTAL"),
            MainTask_Upgrade_Farm_Level => Counted("MAIN_TASK_UPGRADE_FARM_LEVEL"),
            MainTask_Has_Elf => Counted("MAIN_TASK_HAS_ELF"),
            MainTask_Refresh_Crop => Counted("MAIN_TASK_REFRESH_CROP"),
            MainTask_Refresh_Neighbor => Counted("MAIN_TASK_REFRESH_NEIGHBOR"),
            MainTask_Train_Mount_Times => Counted("MAIN_TASK_TRAIN_MOUNT_TIMES"),
            MainTask_Mount_Level_Reached => Counted("MAIN_TASK_MOUNT_LEVEL_REACHED"),
            MainTask_World_Adventure_Pass => Named("MAIN_TASK_WORLD_ADVENTURE_PASS", mark),
            MainTask_Partner_Level_Reached => Counted("MAIN_TASK_PARTNER_LEVEL_REACHED"),
            MainTask_Summon_Partner => Counted("MAIN_TASK_SUMMON_PARTNER"),
            MainTask_Wear_Gem => Counted("MAIN_TASK_WEAR_GEM"),
            MainTask_Compound_Gem => Counted("MAIN_TASK_COMPOUND_GEM"),
            MainTask_Gem_Interact_Level_Reached => Counted("MAIN_TASK_GEM_INTERACT_LEVEL_REACHED"),
            MainTask_Gem_Polish_Times => Either("MAIN_TASK_GEM_POLISH_TIMES", "MAIN_TASK_GEM_POLISH_TIMES_TOTAL"),
            MainTask_Farm_Collect_Self_From_Start_Times => Counted("MAIN_TASK_FARM_COLLECT_SELF_FROM_START_TIMES"),
            MainTask_Title => Named("MAIN_TASK_TITLE", TitleConfig.Get(mark)?.name),
            MainTask_SpaceRift => Counted("MAIN_TASK_SPACE_RIFT"),
            MainTask_Visit_Neighbor => Counted("MAIN_TASK_VISIT_NEIGHBOR"),
            MainTask_Guild_Request => Counted("MAIN_TASK_GUILD_REQUEST"),
            MainTask_Pass_SkyTower => Lang.Get("MAIN_TASK_SKYTOWER", "{param1}", mark),
            _ => "",
        };

        string Counted(string key) => Lang.Get(key, "{param1}", row.target_param1);

        // 0 words the count plainly and 1 as a total; any other value leaves the text empty.
        string Either(string plain, string total) => row.target_is_total switch { 0 => Counted(plain), 1 => Counted(total), _ => "" };

        // The name is null when, say, an id has no config row. A number is never null, so even 0
        // is worded.
        static string Named(string key, object? name) => name is null ? "" : Lang.Get(key, "{param2}", name);
    }
}
