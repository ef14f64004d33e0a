/*
 * Sets up a signed-in player for attribute tests on top of a ClientApp. The constructor loads the
 * tables, initialises the User and then the equipment, and only then starts listening, so Heard
 * holds just what a test causes. Wear and Open change a manager's state first and then raise the
 * event that announces it. Both work on global instances, so a Hero must exist before they are
 * called and be disposed afterwards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Client.Tests.game.player;

/// <summary>A signed-in player of level 1 and what he hears about his attributes. Speed 100, health 1000, attack 100, defence 10.</summary>
sealed class Hero : IDisposable
{
    readonly ClientApp _app;

    public Hero(params (string Path, string Text)[] tables)
    {
        _app = new ClientApp(assets: [data.tables.Shipped.Table("cfg_user_level", "1,0,100,1000,100,10", "2,20,200,2000,200,20"), .. tables]);
        User.Instance.Initialize(new MsgUser { uid = "77", level = 1 }, false, 4711, 0);
        UserEquipmentManager.Instance.Initialize(new MsgUserAllEquipment());
        // Both events land in one list, so a test can check their order as well as their number.
        foreach (var name in new[] { ClientEventDef.FIGHT_POWER_UPDATE, ClientEventDef.USER_PROPERTY_CHANGE }) ClientEventManager.Instance.Attach(name, _ => Heard.Add(name));
    }

    public static UserPropertyManager Attributes => User.Instance.Property_Manager!;

    public List<string> Heard { get; } = [];

    /// <param name="basic">Speed, health, attack, defence.</param>
    public static Equipment Piece(EquipType slot, int[] basic, string extra = "") => new Equipment().Initialize(new MsgUserEquipment
    {
        equip_type = slot,
        basic_attribute = string.Join('|', basic.Select((x, i) => $"{i + 1}#{x}")),
        extra_attribute = extra,
    })!;

    public static void Wear(Equipment piece)
    {
        // Replaces whatever was in that slot; the event has to come second, because its listeners
        // read the map.
        UserEquipmentManager.Instance._equipment_map[piece.Equip_Type] = piece;
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, new { type = piece.Equip_Type, candidate_id = 1 });
    }

    public static void Open(FunctionType function)
    {
        FuncUnlockManager.Instance.SetState(function, FuncOpenState.UnlockAndShow);
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, function);
    }

    public void Dispose() => _app.Dispose();
}
