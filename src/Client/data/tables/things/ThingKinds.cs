/*
 * Gives the kinds of items their own names, pictures, qualities and holdings on top of ThingBase.
 * A kind with a table of its own looks its row up by Id when it is first needed and keeps it;
 * ThingBase's getters then work from that row wherever the kind overrides Row. Kinds that do not
 * override it fall back on the row of the whole kind in ThingConfig. ThingFactory.Create chooses
 * the class from the type, so the ThingType handed to the base constructor must be the one that
 * leads there. Where Give is overridden, it tells a manager or raises an event and leaves the
 * count alone.
 */
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

public sealed class ThingMoney(MoneyType type, long count) : ThingBase(ThingType.MONEY, (int)type, count)
{
    /// <summary>
    /// Kept from the first look-up that finds a row; a miss is not kept and is tried again. A
    /// change of Id after that does not change the row, and Copy takes the row along.
    /// </summary>
    MoneyConfig? _config;

    public MoneyType Money_Type => (MoneyType)Id;
    /// <summary>
    /// Asked of the manager on each call, so Is_Affordable always compares with the present
    /// balance.
    /// </summary>
    public override long Held => UserMoneyManager.Instance.GetMoney(Money_Type);
    protected override IThingRow? Row => _config ??= MoneyConfig.Get(Id);
}

/// <summary>
/// The Id is fixed at 0, so any two of these merge. Quality and description come from the row of
/// the kind.
/// </summary>
public sealed class ThingExp(long count) : ThingBase(ThingType.EXP, 0, count)
{
    public override string GetName() => Lang.Get("THING_EXP");
    /// <summary>
    /// No picture, even if the row of the kind names one.
    /// </summary>
    public override Sprite? GetIcon() => null;
}

/// <summary>
/// The resource type serves as Id, which keeps different resources apart when items are merged.
/// </summary>
public sealed class ThingFarmResource(FarmResourceType type, long count) : ThingBase(ThingType.FARM_RESOURCE, (int)type, count)
{
    FarmResourceConfig? _config;

    public override long Held => UserFarmResourceManager.Instance.GetFarmResource((FarmResourceType)Id);
    protected override IThingRow? Row => _config ??= FarmResourceConfig.Get(Id);
}

public sealed class ThingGem(int id, long count) : ThingBase(ThingType.GEM, id, count)
{
    GemConfig? _config;

    protected override IThingRow? Row => _config ??= GemConfig.Get(Id);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetGemIcon(row.icon) : null;
    /// <summary>
    /// Row is typed as the common interface, so the level is reached through the table's own class.
    /// Without a row it is 0.
    /// </summary>
    public override int GetLevel() => Row is GemConfig row ? row.level : 0;

    /// <summary>
    /// Fills two placeholders in one text. The attribute's name is itself looked up, with the name
    /// of its enum value as the key; the number is formatted to suit that attribute.
    /// </summary>
    public override string GetDesc() => Row is not GemConfig row ? "" : Lang.Get("GEM_INFO",
        "{attribute}", Lang.Get(row.Addition_Property.ToString()),
        "{value}", UserPropertyManager.GetPropertyValueString(row.Addition_Property, row.addition_num));
}

/// <summary>A partner or pieces of one: his portrait in the frame of partners.</summary>
public abstract class ThingOfPartner(ThingType type, int id, long count) : ThingBase(type, id, count)
{
    PartnerConfig? _config;

    /// <summary>
    /// The Id is that of the partner for pieces as well, so both kinds read the same table.
    /// </summary>
    protected override IThingRow? Row => _config ??= PartnerConfig.Get(Id);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetMonsterIcon(row.icon) : null;
    /// <summary>
    /// Replaces the common item frame, so cells that ask for the background get the partner's
    /// frame.
    /// </summary>
    public override Sprite? GetQualityBg() => GetIconBg();
    public Sprite? GetIconBg() => Row is { } row ? IconManager.Instance.GetPartnerQuality((QualityType)row.quality) : null;
}

public sealed class ThingPartnerFragment(int id, long count) : ThingOfPartner(ThingType.PARTNER_FRAGMENT, id, count)
{
    /// <summary>
    /// The partner's name with a suffix from the texts. Without a row it is empty, not the bare
    /// suffix.
    /// </summary>
    public override string GetName() => Row is { } row ? row.name + Lang.Get("PARTNER_FRAGMENT_NAME") : "";
    public override string GetDesc() => Lang.Get("PARTNER_FRAGMENT_DESC");
    /// <summary>
    /// The portrait is the same as the whole partner's; this mark tells the pieces apart.
    /// </summary>
    public override Sprite? GetPromptImage() => IconManager.Instance.GetItemIcon("piece");
}

public sealed class ThingPartner(int id, long count) : ThingOfPartner(ThingType.PARTNER, id, count)
{
    public override string GetDesc() => GetName();
    /// <summary>
    /// Takes nothing from this item: the call is the same for each partner, whatever the quality.
    /// </summary>
    public override GameObject? GetParticle() => PartnerQualityParticleConfig.Manager.GetParticleEffect();

    public override bool ShowDialog()
    {
        // The dialog needs the partner's own row. The result is true either way, which tells the
        // caller that this kind has a dialog and no bubble.
        if (Row is PartnerConfig partner) PopUpManager.Instance.AddPopUp(PartnerInfoUIDialog.Instance, new PartnerInfoParam(true, partner));
        return true;
    }

    /// <summary>
    /// Without a row the position is null and falls to the last case, so there is no mark.
    /// </summary>
    public override Sprite? GetPromptImage() => (Row as PartnerConfig)?.battle_pos switch
    {
        PartnerConfig.BACK_ROW => IconManager.Instance.GetItemIcon("partner_back"),
        PartnerConfig.FRONT_ROW => IconManager.Instance.GetItemIcon("partner_front"),
        _ => null,
    };
}

public sealed class ThingGemStone(int id, long count) : ThingBase(ThingType.GEM_STONE, id, count)
{
    GemStoneInfoConfig? _config;

    protected override IThingRow? Row => _config ??= GemStoneInfoConfig.Get(Id);
    /// <summary>
    /// Found from the Id alone, so the picture does not depend on the row.
    /// </summary>
    public override Sprite? GetIcon() => IconManager.Instance.GetGemIcon(UserGemManager.GetGemStoneProgressIcon((GemStoneType)Id, 0));
}

public sealed class ThingMount(int id, long count) : ThingBase(ThingType.MOUNT, id, count)
{
    MountConfig? _config;

    protected override IThingRow? Row => _config ??= MountConfig.Get(Id);
    /// <summary>
    /// Only announces that the attributes of mounts have changed; show_effect is not used.
    /// </summary>
    public override void Give(bool show_effect) => ClientEventManager.Instance.Update(ClientEventDef.MOUNT_ATTR_CHANGE);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetMountIcon(row.icon) : null;
    /// <summary>
    /// Separate from GetQualityBg, which is not overridden here and still gives the common item
    /// frame.
    /// </summary>
    public Sprite? GetIconBg() => Row is { } row ? IconManager.Instance.GetMountQuality((QualityType)row.quality) : null;
}

/// <summary>
/// Shows the ThingConfig row of the kind whatever the Id, yet items with different ids still do not
/// merge.
/// </summary>
public sealed class ThingFarmElfPower(int id, long count) : ThingBase(ThingType.FARM_ELF_POWER, id, count);

/// <summary>
/// One piece an item, so the count is 1 from the start.
/// </summary>
public sealed class ThingSpecialEquipment(int id) : ThingBase(ThingType.SPECIAL_EQUIPMENT, id, 1)
{
    EquipmentSpecialConfig? _config;

    /// <summary>
    /// Kept apart from Row, which is not overridden: the description still comes from the row of
    /// the kind.
    /// </summary>
    EquipmentSpecialConfig? Piece => _config ??= EquipmentSpecialConfig.Get(Id);
    /// <summary>
    /// Frame, colour, name and GetQuality all go through here, so they agree. A missing row counts
    /// as quality 1.
    /// </summary>
    QualityType Quality => (QualityType)(Piece?.quality ?? 1);

    public override bool ShowDialog()
    {
        PopUpManager.Instance.AddPopUp(EquipmentThingInfoUIDialog.Instance, Id);
        return true;
    }

    /// <summary>
    /// Put together as bracket, quality, bracket, space, type of equipment. The brackets are text
    /// keys too, so a language can have its own; for QUALITY_4 the key of the quality is
    /// "QUALITY_4".
    /// </summary>
    public override string GetName() => Piece is not { } piece ? ""
        : $"{Lang.Get("[")}{Lang.Get(Quality.ToString())}{Lang.Get("]")} {Lang.Get(((EquipType)piece.equip_type).ToString())}";

    /// <summary>
    /// Takes two steps: the piece names an icon id, and the icon table turns that into the picture.
    /// </summary>
    public override Sprite? GetIcon() => Piece is { } piece ? EquipmentIconConfig.Manager.GetEquipmentIcon(piece.icon_id) : null;
    public override Sprite? GetQualityBg() => IconManager.Instance.GetQualityItem(Quality);
    public override int GetQuality() => (int)Quality;
    public override Color GetQualityColor() => ColorUtils.GetColor(Quality);
    public override int GetLevel() => Piece?.level ?? 0;
}

/// <summary>A card that can be bought: plain frame, description and colour of its kind.</summary>
public abstract class ThingOfCard(ThingType type, int id, long count) : ThingBase(type, id, count)
{
    public override Sprite? GetQualityBg() => IconManager.Instance.GetQualityItem(QualityType.QUALITY_1);
    /// <summary>
    /// Goes with the frame above: without it the quality would come from the row of the kind and
    /// could differ from the frame.
    /// </summary>
    public override int GetQuality() => (int)QualityType.QUALITY_1;
}

public sealed class ThingCardPrivilege(int id, long count) : ThingOfCard(ThingType.CARD_PRIVILEGE, id, count)
{
    CardPrivilegeConfig? _config;

    /// <summary>
    /// Supplies only name and picture. Row stays that of the kind, which gives description and
    /// colour.
    /// </summary>
    CardPrivilegeConfig? Card => _config ??= CardPrivilegeConfig.Get(Id);

    public override string GetName() => Card?.name ?? "";
    /// <summary>
    /// The picture follows from the card's id, not from an icon column.
    /// </summary>
    public override Sprite? GetIcon() => Card is { } card ? IconManager.Instance.GetCardPrivilegeIcon((CardPrivilegeType)card.id) : null;
}

public sealed class ThingBattlePass(int id) : ThingBase(ThingType.BATTLE_PASS, id, 1)
{
    BattlePassThingDetailConfig? _config;

    protected override IThingRow? Row => _config ??= BattlePassThingDetailConfig.Get(Id);
    /// <summary>
    /// The item holds nothing of the pass itself; the manager is told to pull its information.
    /// </summary>
    public override void Give(bool show_effect) => BattlePassManager.Instance.PullInfo(true);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetBattlePassIcon(row.icon) : null;
}

public sealed class ThingGemPacket(int id, long count) : ThingBase(ThingType.GEM_PACKET, id, count)
{
    GemPacketConfig? _cfg;

    protected override IThingRow? Row => _cfg ??= GemPacketConfig.Get(Id);
    /// <summary>
    /// The row's name is a text key with a placeholder, unlike kinds that show the name as it
    /// stands. An Id of 3 puts 3 in the place of "{param}"; the description works the same way.
    /// </summary>
    public override string GetName() => Row is { } row ? Lang.Get(row.name, "{param}", Id) : "";
    public override string GetDesc() => Row is { } row ? Lang.Get(row.intro, "{param}", Id) : "";
}

public sealed class ThingFishBait(int id, long count) : ThingBase(ThingType.FISH_BAIT, id, count)
{
    FishBaitConfig? _config;

    protected override IThingRow? Row => _config ??= FishBaitConfig.Get(Id);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetFishBait(row.icon) : null;
}

/// <summary>
/// Has no table of its own: name, description, picture and quality are fixed here, and only the
/// colour is still read from the row of the kind.
/// </summary>
public sealed class ThingTreasureExplorationStamina(long count) : ThingBase(ThingType.TREASURE_EXPLORATION_STAMINA, 0, count)
{
    public override void Give(bool show_effect) => UserTreasureExplorationManager.Instance.PullSoon();
    public override string GetName() => Lang.Get("TREASURE_EXPLORATION_STAMINA");
    public override string GetDesc() => Lang.Get("TREASURE_EXPLORATION_STAMINA_DESC");
    public override Sprite? GetIcon() => IconManager.Instance.GetItemIcon("treasure_exploration_stamina");
    public override Sprite? GetQualityBg() => IconManager.Instance.GetQualityItem(QualityType.QUALITY_4);
    /// <summary>
    /// Must name the same quality as the frame above.
    /// </summary>
    public override int GetQuality() => (int)QualityType.QUALITY_4;
}

public sealed class ThingRelicFragment(int id, long count) : ThingBase(ThingType.RELIC_FRAGMENT, id, count)
{
    RelicInfoConfig? _config;

    protected override IThingRow? Row => _config ??= RelicInfoConfig.Get(Id);
    /// <summary>
    /// Marks the relic data as dirty instead of changing a count here.
    /// </summary>
    public override void Give(bool show_effect) => RelicManager.Instance.SetDataDirty();
    public override string GetName() => Row is { } row ? row.name + Lang.Get("FRAGMENT") : "";
    public override string GetDesc() => Lang.Get("RELIC_FRAGMENT_DESC", "{name}", Row?.name);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetRelicIcon(row.icon) : null;
    /// <summary>
    /// The colour is that of the kind, while GetQuality and the frames follow the relic's own row.
    /// </summary>
    public override Color GetQualityColor() => ColorOf(KindRow);
    public override Sprite? GetPromptImage() => IconManager.Instance.GetItemIcon("piece");
    public override Sprite? GetNormalFrame() => Row is { } row ? IconManager.Instance.GetRelicNormalFrame(row.quality) : null;
}

public sealed class ThingFishPower(long count) : ThingBase(ThingType.FISH_POWER, 0, count)
{
    /// <summary>
    /// The icon name comes from the row of the kind, but the picture is taken from the fishing UI.
    /// </summary>
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetFishUI(row.icon) : null;
}

public sealed class ThingFashionAttire(int id) : ThingBase(ThingType.FASHION_ATTIRE, id, 1)
{
    FashionAttireConfig? _config;

    protected override IThingRow? Row => _config ??= FashionAttireConfig.Get(Id);
    /// <summary>
    /// The event is raised from the callback and not here, so listeners are not told before the
    /// manager calls back.
    /// </summary>
    public override void Give(bool show_effect) => FashionAttireManager.Instance.PullInfo(PullInfoSuccess);
    public void PullInfoSuccess() => ClientEventManager.Instance.Update(ClientEventDef.FASHION_ATTIRE_GET_NEW);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetFashionIcon(row.icon) : null;
    /// <summary>
    /// One background for all attire, whatever the quality; the colour below likewise comes from
    /// the kind.
    /// </summary>
    public override Sprite? GetQualityBg() => IconManager.Instance.GetFashionIcon("fashion_iconbg");
    public override Color GetQualityColor() => ColorOf(KindRow);
}

public sealed class ThingFashionScene(int id) : ThingBase(ThingType.FASHION_SCENE, id, 1)
{
    FashionSceneConfig? _config;

    protected override IThingRow? Row => _config ??= FashionSceneConfig.Get(Id);
    /// <summary>
    /// As with attire, the event waits for the manager's callback.
    /// </summary>
    public override void Give(bool show_effect) => FashionSceneManager.Instance.PullInfo(PullInfoSuccess);
    public void PullInfoSuccess() => ClientEventManager.Instance.Update(ClientEventDef.FASHION_SCENE_GET_NEW);
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetFashionIcon(row.icon) : null;
    public override Sprite? GetQualityBg() => IconManager.Instance.GetFashionIcon("scene_iconbg");
    public override Color GetQualityColor() => ColorOf(KindRow);
}

public sealed class ThingHoardPass(int id) : ThingBase(ThingType.HOARD_PASS, id, 1)
{
    HoardPassThingDetailConfig? _config;

    protected override IThingRow? Row => _config ??= HoardPassThingDetailConfig.Get(Id);

    public override void Give(bool show_effect)
    {
        // The pull needs the festivity's id from the row, so without a row nothing is pulled.
        if (Row is HoardPassThingDetailConfig row) HoardManager.Instance.PullData(row.sub_festivity_id, null);
    }
}

public sealed class ThingFestivityCoin(int id, long count) : ThingBase(ThingType.FESTIVITY_COIN, id, count)
{
    FestivityCoinConfig? _config;

    /// <summary>
    /// Each coin is counted by its own Id, so coins of different ids do not pay for each other.
    /// </summary>
    public override long Held => FestivityCoinManager.Instance.GetCount(Id);
    protected override IThingRow? Row => _config ??= FestivityCoinConfig.Get(Id);
}

/// <summary>
/// Everything shown comes from the row of the kind, and the fixed Id 0 lets any two merge.
/// </summary>
public sealed class ThingDailyTaskActivation(long count) : ThingBase(ThingType.DAILY_TASK_ACTIVIATION, 0, count);

/// <summary>Points of a week. All weeks share one item; the type only lends it a face.</summary>
public sealed class ThingWeeklyTaskActivation(int week_type, long count) : ThingBase(ThingType.WEEKLY_TASK_ACTIVATION, 0, count)
{
    WeeklyTaskTypeConfig? _config;

    /// <summary>
    /// Looked up by the week type given to the constructor, as Id is 0 for all. If 10 points of
    /// type 2 take in 5 of type 3, the result is 15 with the face of type 2.
    /// </summary>
    WeeklyTaskTypeConfig? Week => _config ??= WeeklyTaskTypeConfig.Get(week_type);

    public override string GetName() => Week?.activation_name ?? "";
    public override string GetDesc() => Week?.activation_desc ?? "";
    public override Sprite? GetIcon() => Week?.GetActivationIcon();
    public override Sprite? GetQualityBg() => Week is { } week ? IconManager.Instance.GetQualityItem((QualityType)week.activation_quality) : null;
    public override int GetQuality() => Week?.activation_quality ?? 1;
    /// <summary>
    /// Without a row the colour is white and the quality 1, but there is no frame.
    /// </summary>
    public override Color GetQualityColor() => Week is { } week ? ColorUtils.GetColor((QualityType)week.activation_quality) : Color.White;
}

public sealed class ThingStageProperty(int id, long count) : ThingBase(ThingType.STAGE_PROPERTY, id, count)
{
    StagePropertyConfig? _cfg;

    protected override IThingRow? Row => _cfg ??= StagePropertyConfig.Get(Id);
}

public sealed class ThingIronSmith(long count) : ThingBase(ThingType.IRON_SMITH_WEEKLY_CAR, 0, count)
{
    /// <summary>
    /// The row is that of the kind; its icon is looked for among the pictures of the privilege
    /// cards.
    /// </summary>
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetCardPrivilegeIcon(row.icon) : null;
}

public sealed class ThingLevelFund(int id, long count) : ThingBase(ThingType.LEVEL_FUND, id, count)
{
    LevelFundPayConfig? _cfg;

    protected override IThingRow? Row => _cfg ??= LevelFundPayConfig.Get(Id);
    /// <summary>
    /// Takes the icon name from the fund's row, but the picture from the main icons rather than the
    /// item icons.
    /// </summary>
    public override Sprite? GetIcon() => Row is { } row ? IconManager.Instance.GetMainIcon(row.icon) : null;
}

public sealed class ThingCardCommon(int id, long count) : ThingOfCard(ThingType.CARD_COMMON, id, count)
{
    CardCommonConfig? _config;

    CardCommonConfig? Card => _config ??= CardCommonConfig.Get(Id);

    public override string GetName() => Card?.name ?? "";
    /// <summary>
    /// Unlike the privilege card, this one has a column that names its picture.
    /// </summary>
    public override Sprite? GetIcon() => Card is { } card ? IconManager.Instance.GetCardPrivilegeIcon(card.icon) : null;
}
