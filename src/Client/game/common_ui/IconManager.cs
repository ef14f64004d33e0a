/*
 * Finds sprites by name in atlases, one atlas to a category. A category has a path constant, a
 * property that loads the atlas on first use and keeps it, and getters that turn an id, a quality
 * or a name into the sprite's name and look it up. Load is the only way to the asset manager, and
 * it works synchronously, so the first picture of a category may cost a pause. Where the atlas is
 * missing the getters give null, which callers must expect. Sprite names built here must match
 * those in the atlases.
 */
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>Pictures of items, frames and signs, by category. An atlas loads when its first picture is asked for, and stays.</summary>
public sealed class IconManager : Singleton<IconManager>
{
    /// <summary>
    /// The root of all atlas paths below. They are constants, so code compiled against them in
    /// another assembly keeps the old text until it is rebuilt.
    /// </summary>
    const string FOLDER = "Assets/Res/BundleRes/Textures/UI/";

    public const string ATLAS_RANK_USER_PATH = FOLDER + "RankUser/atlas_RankUser.spriteatlas";
    public const string ATLAS_NUMBERS_PATH = FOLDER + "Numbers/atlas_Numbers.spriteatlas";
    public const string ATLAS_STAR_PATH = FOLDER + "Star/atlas_Star.spriteatlas";
    public const string ATLAS_CHEST_PATH = FOLDER + "Chest/atlas_Chest.spriteatlas";
    public const string ATLAS_QUALITY_ITEM_PATH = FOLDER + "Quality/Item/atlas_Quality_Item.spriteatlas";
    public const string ATLAS_PARTNER_QUALITY_ICON_PATH = FOLDER + "Partner/Quality/atlas_Partner_Quality.spriteatlas";
    public const string ATLAS_PARTNER_HALF_SHOT_ICON_PATH = FOLDER + "Partner/HalfShot/atlas_Partner_HalfShot.spriteatlas";
    public const string ATLAS_SKILL_ICON_PATH = FOLDER + "Icon/Skill/atlas_Icon_Skill.spriteatlas";
    public const string ATLAS_QUALITY_EQUIPMENT_PATH = FOLDER + "Quality/Equipment/atlas_Quality_Equipment.spriteatlas";
    public const string ATLAS_EQUIPMENT_ICON_PATH = FOLDER + "Equipment/atlas_Equipment.spriteatlas";
    public const string ATLAS_ITEM_ICON_PATH = FOLDER + "Item/atlas_Item.spriteatlas";
    public const string ATLAS_WINGS_ICON_PATH = FOLDER + "Wings/atlas_Wings.spriteatlas";
    public const string ATLAS_TITLE_PATH = FOLDER + "Title/atlas_Title.spriteatlas";
    public const string ATLAS_MAIN_ICON_PATH = FOLDER + "Main/atlas_Main.spriteatlas";
    public const string ATLAS_MONSTER_ICON_PATH = FOLDER + "Monster/atlas_Monster.spriteatlas";
    public const string ATLAS_FISH_ICON_PATH = FOLDER + "Fish/atlas_Fish.spriteatlas";
    public const string ATLAS_FISH_WEATHER_ICON_PATH = FOLDER + "Fish/Weather/atlas_Fish_Weather.spriteatlas";
    public const string ATLAS_FISH_TECHNOLOGY_ICON_PATH = FOLDER + "Fish/Technology/atlas_Fish_Technology.spriteatlas";
    public const string ATLAS_FISH_UI_PATH = FOLDER + "Fish/UI/atlas_Fish_UI.spriteatlas";
    public const string ATLAS_FISH_BAIT_ICON_PATH = FOLDER + "Fish/Bait/atlas_Fish_Bait.spriteatlas";
    public const string ATLAS_MOUNT_ICON_PATH = FOLDER + "Mount/atlas_Mount.spriteatlas";
    public const string ATLAS_MOUNT_BIG_ICON_PATH = FOLDER + "Mount/Big/atlas_Mount_Big.spriteatlas";
    public const string ATLAS_QUALITY_MOUNT_PATH = FOLDER + "Quality/Mount/atlas_Quality_Mount.spriteatlas";
    public const string ATLAS_GEM_PATH = FOLDER + "GemIcon/atlas_GemIcon.spriteatlas";
    public const string ATLAS_GUILD_ICON_PATH = FOLDER + "GuildIcon/atlas_GuildIcon.spriteatlas";
    public const string ATLAS_GUILD_HEAD_PATH = FOLDER + "GuildHead/atlas_GuildHead.spriteatlas";
    /// <summary>
    /// Lies in the same folder as the adventure atlas further down, but is an atlas of its own.
    /// </summary>
    public const string ATLAS_SKY_TOWER_RUNES_ICON_PATH = FOLDER + "Adventure/atlas_Runes.spriteatlas";
    public const string ATLAS_CARD_PRIVILEGE_ICON_PATH = FOLDER + "CardPrivilege/atlas_CardPrivilege.spriteatlas";
    public const string ATLAS_EMOTE_ICON_PATH = FOLDER + "ChatEmote/atlas_ChatEmote.spriteatlas";
    public const string ATLAS_BATTLE_PASS_ICON_PATH = FOLDER + "BattlePass/atlas_BattlePass.spriteatlas";
    public const string ATLAS_ADVENTURE_ICON_PATH = FOLDER + "Adventure/atlas_Adventure.spriteatlas";
    public const string ATLAS_RELIC_ICON_PATH = FOLDER + "Relic/atlas_Relic.spriteatlas";
    public const string ATLAS_FASHION_ICON_PATH = FOLDER + "FashionAttire/atlas_FashionAttire.spriteatlas";
    public const string ATLAS_FASHION_SCENE_PATH = FOLDER + "FashionScene/atlas_FashionScene.spriteatlas";
    public const string ATLAS_BOUNTY_BOSS_ICON_PATH = FOLDER + "Bounty/Icon/atlas_Bounty_Icon.spriteatlas";
    public const string ATLAS_HEROBAORD_ICON_PATH = FOLDER + "Heroboard/Icon/atlas_Heroboard_Icon.spriteatlas";
    public const string GODDESS_ICON_PATH = FOLDER + "Goddess/Icon/atlas_Goddess_Icon.spriteatlas";
    public const string ATLAS_WEEKLY_TASK_ICON_PATH = FOLDER + "WeeklyTask/atlas_WeeklyTask.spriteatlas";
    public const string ATLAS_PARTNER_ADVENTURE_ICON_PATH = FOLDER + "PartnerAdventure/Icon/atlas_PartnerAdventure_Icon.spriteatlas";
    public const string FESTIVITY_MAIN_PATH = FOLDER + "Festivity/atlas_Festivity.spriteatlas";
    public const string ATLAS_DAY_ADVENTURE_ICON_PATH = FOLDER + "DayAdventure/Icon/atlas_DayAdventure_Icon.spriteatlas";
    public const string ATLAS_BUBBLE_QUALITY_ICON_PATH = FOLDER + "BubbleQuality/atlas_BubbleQuality.spriteatlas";

    /// <summary>
    /// The backing field is filled only by a load that succeeds: ??= tries again at the next call
    /// as long as it holds null. The other atlas properties work in the same way.
    /// </summary>
    public Atlas? Rank_User_Atlas => field ??= Load(ATLAS_RANK_USER_PATH);
    /// <summary>
    /// The rank goes into the name unchecked: 1 asks for "icon_rank_1", and the two getters below
    /// ask the same atlas for "di_rank_1" and "model_rank_1".
    /// </summary>
    public Sprite? GetRankUserIcon(int rank) => Rank_User_Atlas?.Find($"icon_rank_{rank}");
    public Sprite? GetRankUserDi(int rank) => Rank_User_Atlas?.Find($"di_rank_{rank}");
    public Sprite? GetRankUserModel(int rank) => Rank_User_Atlas?.Find($"model_rank_{rank}");

    public Atlas? Numbers_Atlas => field ??= Load(ATLAS_NUMBERS_PATH);
    public Sprite? GetNumber(string name) => Numbers_Atlas?.Find(name);

    public Atlas? Star_Atlas => field ??= Load(ATLAS_STAR_PATH);
    public Sprite? GetStar(string name) => Star_Atlas?.Find(name);
    /// <summary>
    /// Gives only the name, to be handed to GetStar; it loads no atlas.
    /// </summary>
    public string GetGrayStarName() => "star_gray";

    public Atlas? Chest_Atlas => field ??= Load(ATLAS_CHEST_PATH);
    /// <summary>
    /// The sprite's name comes from the config table, not from the quality's own name. For a
    /// quality without a row, Find is given null.
    /// </summary>
    public Sprite? GetChestQuality(QualityType quality) => Chest_Atlas?.Find(ChestQualityConfig.Get((int)quality)?.quality_image_path);

    public Atlas? Quality_Item_Atlas => field ??= Load(ATLAS_QUALITY_ITEM_PATH);
    /// <summary>
    /// QUALITY_2 becomes "item_quality_2", by way of NameOf.
    /// </summary>
    public Sprite? GetQualityItem(QualityType quality) => Quality_Item_Atlas?.Find("item_" + NameOf(quality));

    public Atlas? Quality_Partner_Atlas => field ??= Load(ATLAS_PARTNER_QUALITY_ICON_PATH);
    /// <summary>
    /// Takes the enum and asks for "partner_quality_3" for QUALITY_3, while the next two getters
    /// take a plain number and put only that in the name, such as "partner_piece_3" and
    /// "partner_frame_3".
    /// </summary>
    public Sprite? GetPartnerQuality(QualityType quality) => Quality_Partner_Atlas?.Find("partner_" + NameOf(quality));
    public Sprite? GetPartnerFragmentQuality(int quality) => Quality_Partner_Atlas?.Find($"partner_piece_{quality}");
    public Sprite? GetPartnerShotFrameQuality(int quality) => Quality_Partner_Atlas?.Find($"partner_frame_{quality}");

    public Atlas? Partner_Half_Shot_Atlas => field ??= Load(ATLAS_PARTNER_HALF_SHOT_ICON_PATH);
    public Sprite? GetPartnerHalfShot(string name) => Partner_Half_Shot_Atlas?.Find(name);

    public Atlas? Skill_Icon_Atlas => field ??= Load(ATLAS_SKILL_ICON_PATH);
    public Sprite? GetSkillIcon(string id) => Skill_Icon_Atlas?.Find(id);

    public Atlas? Quality_Equip_Atlas => field ??= Load(ATLAS_QUALITY_EQUIPMENT_PATH);
    /// <summary>
    /// Reads the name from the equipment quality table, as GetChestQuality does from its own, so a
    /// new quality needs a row there as well as a sprite.
    /// </summary>
    public Sprite? GetQualityEquipmentIcon(QualityType quality) => Quality_Equip_Atlas?.Find(EquipmentQualityConfig.Get((int)quality)?.quality_image_path);

    public Atlas? Equip_Icon_Atlas => field ??= Load(ATLAS_EQUIPMENT_ICON_PATH);
    public Sprite? GetEquipmentIcon(string icon) => Equip_Icon_Atlas?.Find(icon);

    public Atlas? Item_Icon_Atlas => field ??= Load(ATLAS_ITEM_ICON_PATH);
    public Sprite? GetItemIcon(string icon) => Item_Icon_Atlas?.Find(icon);

    public Atlas? Wings_Icon_Atlas => field ??= Load(ATLAS_WINGS_ICON_PATH);
    public Sprite? GetWingsIcon(string wings_name) => Wings_Icon_Atlas?.Find(wings_name);

    public Atlas? Title_Atlas => field ??= Load(ATLAS_TITLE_PATH);
    public Sprite? GetTitleIcon(string name) => Title_Atlas?.Find(name);
    /// <summary>
    /// The number in the name runs one behind the quality: quality 1 asks for
    /// "title_name_thick_di0", quality 5 for "title_name_thick_di4".
    /// </summary>
    public Sprite? GetTitleThickBg(int quality) => Title_Atlas?.Find($"title_name_thick_di{quality - 1}");

    public Atlas? Main_Atlas => field ??= Load(ATLAS_MAIN_ICON_PATH);
    public Sprite? GetMainIcon(string name) => Main_Atlas?.Find(name);

    public Atlas? Monster_Atlas => field ??= Load(ATLAS_MONSTER_ICON_PATH);
    /// <summary>A character's portrait; without a number the hero's.</summary>
    public Sprite? GetFace(string face) => Monster_Atlas?.Find(face == "" ? "face_0" : "face_" + face);
    /// <summary>For lists, whose messages carry no portrait.</summary>
    public Sprite? GetFaceByName(string name) => GetFace(TownsfolkConfig.Manager.GetFace(name));
    /// <summary>
    /// Shares its atlas with the portraits, but takes the name as it is, without adding "face_".
    /// </summary>
    public Sprite? GetMonsterIcon(string name) => Monster_Atlas?.Find(name);

    public Atlas? Fish_Icon_atlas => field ??= Load(ATLAS_FISH_ICON_PATH);
    public Sprite? GetFishIcon(string icon) => Fish_Icon_atlas?.Find(icon);

    public Atlas? Fish_Weather_Atlas => field ??= Load(ATLAS_FISH_WEATHER_ICON_PATH);
    public Sprite? GetFishWeather(string icon) => Fish_Weather_Atlas?.Find(icon);

    public Atlas? Fish_Technology_Atlas => field ??= Load(ATLAS_FISH_TECHNOLOGY_ICON_PATH);
    public Sprite? GetFishTechnology(string icon) => Fish_Technology_Atlas?.Find(icon);

    public Atlas? Fish_UI_atlas => field ??= Load(ATLAS_FISH_UI_PATH);
    public Sprite? GetFishUI(string icon) => Fish_UI_atlas?.Find(icon);
    /// <summary>
    /// Goes through GetFishUI and so shares its atlas; type 2 asks for "angling/type-2".
    /// </summary>
    public Sprite? GetFishType(int type) => GetFishUI($"angling/type-{type}");

    public Atlas? Fish_Bait_Atlas => field ??= Load(ATLAS_FISH_BAIT_ICON_PATH);
    public Sprite? GetFishBait(string icon) => Fish_Bait_Atlas?.Find(icon);

    public Atlas? Mount_Icon_atlas => field ??= Load(ATLAS_MOUNT_ICON_PATH);
    public Sprite? GetMountIcon(string icon) => Mount_Icon_atlas?.Find(icon);

    /// <summary>
    /// A separate atlas from the one for mount icons, so asking for small icons does not load the
    /// big ones.
    /// </summary>
    public Atlas? Mount_Big_Icon_atlas => field ??= Load(ATLAS_MOUNT_BIG_ICON_PATH);
    public Sprite? GetMountBigIcon(string icon) => Mount_Big_Icon_atlas?.Find(icon);

    public Atlas? Mount_Quality_atlas => field ??= Load(ATLAS_QUALITY_MOUNT_PATH);
    /// <summary>
    /// QUALITY_4 becomes "mount_quality_4"; the frames lie in an atlas apart from the mounts' own
    /// pictures.
    /// </summary>
    public Sprite? GetMountQuality(QualityType quality) => Mount_Quality_atlas?.Find("mount_" + NameOf(quality));

    public Atlas? Gem_Atlas => field ??= Load(ATLAS_GEM_PATH);
    public Sprite? GetGemIcon(string icon_name) => Gem_Atlas?.Find(icon_name);

    public Atlas? Guild_Icon_Atlas => field ??= Load(ATLAS_GUILD_ICON_PATH);
    /// <summary>
    /// The cast puts the enum's number in the name instead of its word, so renumbering
    /// GuildAccelerateType would change which sprite is found.
    /// </summary>
    public Sprite? GetGuildAccelerateIcon(GuildAccelerateType accelerate_type) => Guild_Icon_Atlas?.Find($"guild_acc_{(int)accelerate_type}");
    public Sprite? GetGuildRibbon(int quality) => Guild_Icon_Atlas?.Find($"guild_ribbon{quality}");
    /// <summary>
    /// The role's number stands in the middle of the name: a role with the value 2 asks for
    /// "guild_pos2_di". The order of GuildRole's values therefore matters here too.
    /// </summary>
    public Sprite? GetGuildPosBgIcon(GuildRole role) => Guild_Icon_Atlas?.Find($"guild_pos{(int)role}_di");

    public Atlas? Guild_Head_Atlas => field ??= Load(ATLAS_GUILD_HEAD_PATH);
    /// <summary>
    /// Guild heads have their own atlas; 3 asks for "guild_icon3", with no underscore before the
    /// number.
    /// </summary>
    public Sprite? GetGuildHead(int icon) => Guild_Head_Atlas?.Find($"guild_icon{icon}");

    public Atlas? Sky_Tower_Runes_Atlas => field ??= Load(ATLAS_SKY_TOWER_RUNES_ICON_PATH);
    public Sprite? GetSkyTowerRunesIcon(string name) => Sky_Tower_Runes_Atlas?.Find(name);

    public Atlas? Card_Privilege_Icon_Atlas => field ??= Load(ATLAS_CARD_PRIVILEGE_ICON_PATH);
    /// <summary>
    /// Any type other than MONTH_CARD gets the picture of the year card, so a new kind of card
    /// needs a case here.
    /// </summary>
    public Sprite? GetCardPrivilegeIcon(CardPrivilegeType card_type) =>
        Card_Privilege_Icon_Atlas?.Find(card_type == CardPrivilegeType.MONTH_CARD ? "vipcard_monthcard_img" : "vipcard_yearcard_img");
    /// <summary>
    /// For callers that already know the sprite's name; the overload above chooses between two
    /// fixed names in the same atlas.
    /// </summary>
    public Sprite? GetCardPrivilegeIcon(string name) => Card_Privilege_Icon_Atlas?.Find(name);

    public Atlas? Emote_Icon_Atlas => field ??= Load(ATLAS_EMOTE_ICON_PATH);
    /// <summary>
    /// The index is used as given, with no check of its range: 0 asks for "emote_img0".
    /// </summary>
    public Sprite? GetEmoteIcon(int index) => Emote_Icon_Atlas?.Find($"emote_img{index}");

    public Atlas? Battle_Pass_Icon_Atlas => field ??= Load(ATLAS_BATTLE_PASS_ICON_PATH);
    public Sprite? GetBattlePassIcon(string name) => Battle_Pass_Icon_Atlas?.Find(name);

    public Atlas? Adventure_Icon_Atlas => field ??= Load(ATLAS_ADVENTURE_ICON_PATH);
    public Sprite? GetAdventureIcon(string name) => Adventure_Icon_Atlas?.Find(name);

    public Atlas? Relic_Icon_Atlas => field ??= Load(ATLAS_RELIC_ICON_PATH);
    public Sprite? GetRelicIcon(string name) => Relic_Icon_Atlas?.Find(name);
    /// <summary>
    /// This and the next getter differ only in the word "normal": quality 3 gives "relic_frame_3"
    /// here and "relic_frame_normal_3" there.
    /// </summary>
    public Sprite? GetRelicQualityBg(int quality) => Relic_Icon_Atlas?.Find($"relic_frame_{quality}");
    public Sprite? GetRelicNormalFrame(int quality) => Relic_Icon_Atlas?.Find($"relic_frame_normal_{quality}");

    public Atlas? Fashion_Atlas => field ??= Load(ATLAS_FASHION_ICON_PATH);
    public Sprite? GetFashionIcon(string name) => Fashion_Atlas?.Find(name);

    public Atlas? Fashion_Scene_Atlas => field ??= Load(ATLAS_FASHION_SCENE_PATH);
    public Sprite? GetFashionSceneIcon(string name) => Fashion_Scene_Atlas?.Find(name);

    public Atlas? Bounty_Boss_Icon_atlas => field ??= Load(ATLAS_BOUNTY_BOSS_ICON_PATH);
    /// <summary>
    /// A sleeping boss has a second sprite under the same name with "-asleep" added, so an icon
    /// "wolf" needs "wolf-asleep" beside it if it is ever asked for asleep.
    /// </summary>
    public Sprite? GetBountyBossIcon(string icon, bool asleep = false) => Bounty_Boss_Icon_atlas?.Find(asleep ? icon + "-asleep" : icon);

    public Atlas? Heroboard_Icon_Atlas => field ??= Load(ATLAS_HEROBAORD_ICON_PATH);
    /// <summary>
    /// Callers pass only the last part of the name; the prefix is added here and must not be passed
    /// as well.
    /// </summary>
    public Sprite? GetHeroboardIcon(string icon) => Heroboard_Icon_Atlas?.Find("heroboard_rank_" + icon);

    public Atlas? Goddess_Icon_Atlas => field ??= Load(GODDESS_ICON_PATH);
    public Sprite? GetGoddessIcon(string icon) => Goddess_Icon_Atlas?.Find(icon);

    public Atlas? Weekly_Task_Icon_Atlas => field ??= Load(ATLAS_WEEKLY_TASK_ICON_PATH);
    public Sprite? GetWeeklyTaskIcon(string icon) => Weekly_Task_Icon_Atlas?.Find(icon);

    public Atlas? Festivity_Atlas => field ??= Load(FESTIVITY_MAIN_PATH);
    public Sprite? GetFestivityIcon(string name) => Festivity_Atlas?.Find(name);

    public Atlas? Partner_Adventure_Icon_Atlas => field ??= Load(ATLAS_PARTNER_ADVENTURE_ICON_PATH);
    /// <summary>
    /// The monster's id is itself the key to the sprite: 12 asks for "event_monster_12", without a
    /// look into a config table.
    /// </summary>
    public Sprite? GetPartnerAdventureMonster(int monster_id) => Partner_Adventure_Icon_Atlas?.Find($"event_monster_{monster_id}");

    public Atlas? Day_Adventure_Icon_Atlas => field ??= Load(ATLAS_DAY_ADVENTURE_ICON_PATH);
    public Sprite? GetDayAdventureIcon(string name) => Day_Adventure_Icon_Atlas?.Find(name);

    public Atlas? Bubble_Quality_Atlas => field ??= Load(ATLAS_BUBBLE_QUALITY_ICON_PATH);
    /// <summary>
    /// Quality 2 asks for "gift_bubble2"; the number follows directly, without an underscore.
    /// </summary>
    public Sprite? GetBubbleQualityIcon(int quality) => Bubble_Quality_Atlas?.Find($"gift_bubble{quality}");

    /// <summary>
    /// Gives null while there is no asset manager. As null is not kept by the properties, a picture
    /// asked for too early can still be found later.
    /// </summary>
    static Atlas? Load(string path) => AssetManager.Instance?.loadSync<Atlas>(path);

    static string NameOf(QualityType quality) => quality.ToString().ToLowerInvariant();
}
