/*
 * Sets up sixteen partners and three badges once, then returns an action that only asks for their
 * bonuses and states, so that the cost of the setup stays out of the measurement.
 */
using System;
using System.Linq;
using ServerCommon;

namespace Bench;

/// <summary>What the hero's sum and the badges ask of the partners again and again.</summary>
static class PartnerQuestions
{
    [Measured("partners: all bonuses and the three badges, nothing changed", Bytes = 0)]
    static Action Ask()
    {
        HeroPage.Frame();
        var partners = PartnerManager.Instance;
        partners.Replace(new()
        {
            info = new() { level = 50 },
            partner_list = [.. Enumerable.Range(1, 16).Select(id => new ProtobufLibrary.MsgPartner { partner_id = id, star_level = 4 })],
            partner_battle_pos = new() { main_battle_pos = 16, slave_battle_pos = "0#15#1|1#14#1|2#13#1|3#0#1" },
        });
        var place = new Engine.GameObject("badges") { Active = false };
        RedDotAuto[] badges = [place.Add<RedDotPartnerMainUI>(), place.Add<ReddotPartnerFight>(), place.Add<ReddotPartnerBook>()];
        return () =>
        {
            // Steps through every whole number between the two properties, both ends included, so
            // their order in the enum decides what is asked.
            for (var x = GameProperty.SPEED; x <= GameProperty.IGNORE_STUN; x++)
                _ = partners.GetBookAdd(x) + partners.GetBookPercentAdd(x) + partners.GetPartnerLevelPercentAdd(x)
                    + partners.GetPassiveSkillAdd(x) + partners.GetPassiveSkillPercentAdd(x);
            // A static lambda captures nothing, so its delegate is created once and later calls
            // allocate none.
            Array.ForEach(badges, static x => x.IsLogicActive());
        };
    }
}
