/*
 * Checks that the configured things of the game have their pictures. Items builds the things from
 * the configuration tables and the list of kinds; the single test starts the game's data on a bare
 * HeadlessApp, without the Game helper, and asks the managers for each picture. It loads from the
 * real pack folder, so a missing or misnamed asset fails here and not on a player's screen.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>
/// Items adds to the tables one thing for each ThingType: the first common card, gem 101, or else
/// id 1. Kinds for which the factory returns null drop out through OfType, so they are not tested.
/// </summary>
public sealed class ItemPictures
{
    /// <summary>One item of each kind, and all that players collect by the dozen.</summary>
    static ThingBase[] Items() =>
    [
        .. MoneyConfig.ConfigMap.Keys.Select(x => ThingFactory.Create(ThingType.MONEY, x, 1)!),
        .. GemConfig.ConfigMap.Keys.Select(x => ThingFactory.Create(ThingType.GEM, x, 1)!),
        .. PartnerConfig.ConfigMap.Keys.Select(x => ThingFactory.Create(ThingType.PARTNER, x, 1)!),
        .. EquipmentSpecialConfig.ConfigMap.Keys.Select(x => ThingFactory.Create(ThingType.SPECIAL_EQUIPMENT, x, 1)!),
        .. Enum.GetValues<ThingType>().Select(x => ThingFactory.Create(x, x == ThingType.CARD_COMMON ? CardCommonConfig.ConfigMap.Keys.First() : x == ThingType.GEM ? 101 : 1, 1)).OfType<ThingBase>(),
    ];

    [Fact]
    public void Every_item_has_its_picture_and_its_frame()
    {
        var app = new HeadlessApp(new HeadlessPlatform(720, 1440, Packs.Folder()));
        try
        {
            GameStart.Begin(app.Platform);
            // Experience may lack an icon but still needs a frame. Assert.All goes through the
            // whole list before it fails, and the text names the type and the packed thing.
            Assert.All(Items(), x => Assert.True((x.GetIcon() is not null || x is ThingExp) && x.GetQualityBg() is not null, $"{x.GetType().Name} {x.ToPackString()}"));
            Assert.All(EquipmentIconConfig.ConfigMap.Keys, x => Assert.NotNull(EquipmentIconConfigManager.Instance.GetEquipmentIcon(x)));
            // Skip(1) leaves out the lowest enum value, for which no picture is asked.
            Assert.All(Enum.GetValues<QualityType>().Skip(1), x => Assert.True(
                IconManager.Instance.GetQualityItem(x) is not null && IconManager.Instance.GetQualityEquipmentIcon(x) is not null && IconManager.Instance.GetChestQuality(x) is not null
                && IconManager.Instance.GetStar(EquipmentQualityConfig.Get((int)x)!.star_image_path) is not null, x.ToString()));
            Assert.All(TitleConfig.ConfigMap.Values, x => Assert.NotNull(IconManager.Instance.GetTitleIcon(x.icon_name)));
            Assert.All(FunctionUnlockConfig.ConfigMap.Values, x => Assert.NotNull(x.Icon));
            Assert.All(GameUiNavigationConfig.ConfigMap.Values, x => Assert.NotNull(IconManager.Instance.GetMainIcon(x.icon)));
            Assert.All(WingsTypeConfig.ConfigMap.Values, x => Assert.NotNull(IconManager.Instance.GetWingsIcon(x.icon)));
            Assert.All(BountyBossConfig.ConfigMap.Values, x => Assert.NotNull(IconManager.Instance.GetBountyBossIcon(x.icon)));
            Assert.All(FashionSceneConfig.ConfigMap.Values, x => Assert.True(x.GetSmallIcon() is not null && x.GetBackGroundImage() is not null && x.GetScenePrefab() is not null));
            Assert.All([1, 2, 3, 4, 5, 6], x => Assert.True(IconManager.Instance.GetTitleThickBg(x) is not null && IconManager.Instance.GetHeroboardIcon($"{x}") is not null));
            Assert.All([1, 2, 3], x => Assert.True(IconManager.Instance.GetRankUserIcon(x) is not null && IconManager.Instance.GetRankUserDi(x) is not null
                && IconManager.Instance.GetRankUserModel(x) is not null && IconManager.Instance.GetGuildPosBgIcon((GuildRole)x) is not null));
            Assert.All(Enum.GetValues<GuildAccelerateType>().Skip(1), x => Assert.NotNull(IconManager.Instance.GetGuildAccelerateIcon(x)));
            // Pictures that carry words.
            Assert.All([LanguageType.EN, LanguageType.DE], x => Assert.NotNull(AssetManager.Instance!.loadSync<Atlas>(MultiLanguageSpriteManager.AtlasPath(x))?.Find("week_fishing")));
            Assert.NotNull(IconManager.Instance.GetStar(IconManager.Instance.GetGrayStarName()));
        }
        finally
        {
            // Runs after a failed check too. The managers are static, so the app is closed first
            // and their state then reset, before another test meets them.
            app.Dispose();
            FreshStart.Run();
        }
    }
}
