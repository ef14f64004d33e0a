/*
 * Checks how the hero's attributes add up from level, equipment, title, partners, fish technology,
 * farm, gems and goddess, and how the fight power and its events follow from them. The tests write
 * straight into the singleton managers of these features, then open a function or send the
 * matching event. The order matters, because some shares are worked out anew only on their event.
 * Expected numbers start from the level 1 hero: speed 100, health 1000, attack 100, defence 10.
 */
using System.Linq;
using Client.Tests.data.tables;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.player;

public sealed class AttributeTests
{
    /// <summary>
    /// Title 1 gives 3 attack and 500 ten-thousandths, or 0.05, of critical hits.
    /// </summary>
    static (string, string) Titles => Shipped.Table("cfg_title", $"1,,,1,,,10,0,,0,3,0,0,0,0,0,0,0,500,{string.Join(',', new int[7])}");

    [Fact]
    public void Everything_that_strengthens_the_hero_adds_up()
    {
        using var hero = new Hero(Titles, Shipped.Table("Fish/cfg_fish_technology_level", "1,2,1,,0,1#200"), Shipped.Table("Fish/cfg_fish_technology_effect", "1,1,3,"));
        Assert.Equal((100, 1000, 100, 10), (Hero.Attributes.GetSpeed(), Hero.Attributes.GetHp(), Hero.Attributes.GetAttack(), Hero.Attributes.GetDefense()));

        Hero.Wear(Hero.Piece(EquipType.RING, [0, 0, 20, 0], "9#1500"));
        UserTitleNewManager.Instance.Title_Model = new() { Current_Title = 1 };
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
        // Percentages are ten-thousandths. These 300 and the 200 of the fish technology below are
        // added before they multiply: 0.03 + 0.02 = 0.05.
        PartnerManager.Instance._passive_skill_percent_add_map[GameProperty.ATTACK] = 300;
        FishManager.Instance._UnpackFishTechModel([new() { tech_id = 2, level = 1 }]);
        Hero.Open(FunctionType.PARTNER);

        // The product is 129.15 and is cut to a whole number.
        Assert.Equal(129, Hero.Attributes.GetAttack()); // 1.05 x (100 + 20 + 3)
        // The ring gives 0.15 and the title 0.05.
        Assert.Equal(0.2f, Hero.Attributes.GetCrit());
        Assert.Equal((0.05f, 1.05f, 1f), (Hero.Attributes.GetBasePropertyAddPercent(GameProperty.ATTACK), Hero.Attributes.GetBasePropertyPercent(GameProperty.ATTACK), Hero.Attributes.GetBasePropertyPercent(GameProperty.CRIT)));
        // For FishTech the number is its raw percentage, 200, not an amount of attack.
        Assert.Equal([100, 20, 3, 0, 200], new[] { PropertyAddSystem.User, PropertyAddSystem.Equip, PropertyAddSystem.Title, PropertyAddSystem.Relic, PropertyAddSystem.FishTech }
            .Select(x => Hero.Attributes.GetAddSystemProperty(x, GameProperty.ATTACK)));
        Assert.Equal(0.15f, Hero.Attributes.GetAddSystemProperty(PropertyAddSystem.Equip, GameProperty.CRIT));

        UserTitleNewManager.Instance.Title_Model = new() { Current_Title = 9 }; // a title that the table does not know
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
        // The unknown title leaves the share of the former one in place.
        Assert.Equal(129, Hero.Attributes.GetAttack());
        User.Instance.Level = 2;
        // Level 2 has 200 attack of its own: 1.05 x (200 + 20 + 3) = 234.15, cut to 234.
        Assert.Equal(234, Hero.Attributes.GetAttack());
        User.Instance.Level = 9; // no such row
        // Without a level row the own share is 0, and 1.05 x 23 = 24.15 remains, cut to 24.
        Assert.Equal(24, Hero.Attributes.GetAttack());
    }

    [Fact]
    public void A_closed_feature_adds_nothing_and_counts_as_soon_as_it_opens()
    {
        using var hero = new Hero(Shipped.Table("cfg_farm_level", "3,,1,2,30,4,0"), Shipped.Table("cfg_farm_land_level_prop"));
        UserBaseFarmInfoManager.Instance.Farm_Level = 3;
        // The event comes while FARM is closed, so its 30 attack do not count yet. Opening the
        // function adds them without a second farm event.
        ClientEventManager.Instance.Update(ClientEventDef.FARM_BASE_INFO_UPDATE);
        Assert.Equal(100, Hero.Attributes.GetAttack());
        Hero.Open(FunctionType.FARM);
        Assert.Equal(130, Hero.Attributes.GetAttack());
        UserBaseFarmInfoManager.Instance.Farm_Level = 4; // without a row
        // The new level has no effect until the event below. Unlike an unknown title, a farm level
        // without a row then takes its share away.
        Assert.Equal(130, Hero.Attributes.GetAttack());
        ClientEventManager.Instance.Update(ClientEventDef.FARM_BASE_INFO_UPDATE);
        Assert.Equal(100, Hero.Attributes.GetAttack());
    }

    [Fact]
    public void Gems_and_god_power_go_to_the_attributes_that_they_name()
    {
        using var hero = new Hero(Shipped.Table("cfg_gem", "12,2,ATTACK,45,0,,,1"), Shipped.Table("cfg_gem_interact", "1,1,2,3,100,6"),
            Shipped.Table("Goddess/cfg_goddess_active_power", "1,1,2,0,,10,0,0,0,50,70"));
        UserGemManager.Instance.Wear_Property_2_Gem_Dic[GameProperty.ATTACK] = 12;
        UserGemManager.Instance.Wear_Property_2_Gem_Dic[GameProperty.HP] = 99; // without a row
        UserGemManager.Instance.Gem_Interact_Level = 1;
        (GoddessManager.Instance.Godhood, GoddessManager.Instance.GodPower) = (GoddessGodhoodType.HALF_GOD, 2);
        // Attack is 100 + 45 from the gem + 1 from the interaction + 10 from the goddess = 156,
        // and health is 1000 + 3. Stun is 50 / 10000, ignored stun (100 + 70) / 10000. Gem 99 has
        // no row and adds nothing.
        Assert.Equal((156, 1003, 0.005f, 0.017f), (Hero.Attributes.GetAttack(), Hero.Attributes.GetHp(), Hero.Attributes.GetStun(), Hero.Attributes.GetIgnoreStun()));
    }

    [Fact]
    public void The_page_hears_of_changes_and_of_nothing_else()
    {
        using var hero = new Hero();
        Assert.Equal(4711, User.Instance.Fight_Power); // the server's, until all features have told theirs
        // Once wings and attire have reported as well, CheckIfInitialize replaces the 4711 with
        // the sum worked out here.
        UserWingsManager.Instance.Initialize(null);
        FashionAttireManager.Instance._initialized = true;
        Hero.Attributes.CheckIfInitialize();
        Assert.Equal(2000 + 840, User.Instance.Fight_Power);

        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, new { type = EquipType.NONE, candidate_id = 1 });
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, FunctionType.GEM);
        // A change for slot NONE and the opening of GEM alter no value, so no event may go out.
        Assert.Empty(hero.Heard);
        Hero.Wear(Hero.Piece(EquipType.BELT, [0, 0, 10, 0]));
        // The exact sequence is pinned, including the double FIGHT_POWER_UPDATE before
        // USER_PROPERTY_CHANGE.
        Assert.Equal([ClientEventDef.FIGHT_POWER_UPDATE, ClientEventDef.FIGHT_POWER_UPDATE, ClientEventDef.USER_PROPERTY_CHANGE], hero.Heard);
        // Ten more attack raise the power by 40.
        Assert.Equal(2040 + 840, User.Instance.Fight_Power);

        User.Instance.Clear();
        Assert.False(Hero.Attributes.Is_Initialized);
        Assert.Equal(0, User.Instance.Fight_Power);
    }

    [Fact]
    public void Reading_the_fight_power_costs_no_memory()
    {
        using var hero = new Hero();
        // Done before measuring, so that just the read itself is counted.
        Hero.Attributes.CheckIfInitialize();
        Assert.Equal(0, Allocated.By(() => _ = User.Instance.Fight_Power));
    }
}
