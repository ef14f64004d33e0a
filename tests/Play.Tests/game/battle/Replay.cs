using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>One report on the fight screen, stepped by hand, with all that it has raised.</summary>
sealed class Replay
{
    readonly Game _game;
    readonly float _step;

    /// <summary>Returns when the units begin to walk in.</summary>
    public Replay(Game game, MsgFightReport report, int speed = 1, float step = 1 / 60f)
    {
        (_game, _step) = (game, step);
        SampleFights.Show(report);
        Field.Time_Scale = speed;
        foreach (var type in Enum.GetValues<FightEventType>()) FightManager.Instance.AddListener(type, Hear);
        game.Until(() => Field.Wave_Id > 0 || Is_Over, what: "The first wave");
    }

    public static FightFieldManger Field => FightFieldManger.Instance!;
    public static FightUIDialog Screen => FightUIDialog.Instance!;
    public static bool Is_Over => Game.Dialogs.IsShow(typeof(FightResultUIDialog));
    public static Dictionary<int, int> HitPoints => Field.GetAllUnits().ToDictionary(x => x.Key, x => x.Value.Current_Hp);

    public List<(FightEventType Type, int Unit, double Time)> Events { get; } = [];

    public static FightUnit Unit(int id) => Field.GetFightUnit(id)!;

    public int Count(FightEventType type) => Events.Count(x => x.Type == type);

    public Replay Until(Func<bool> test)
    {
        for (var gone = 0f; !test(); gone += _step)
        {
            Assert.True(gone < 200, $"The replay hangs at action {Field.Action_Id}");
            _game.Screen.Step(_step);
        }
        return this;
    }

    public Replay Until(FightEventType type, int count = 1) => Until(() => Count(type) >= count);

    public Replay ToEnd()
    {
        Until(() => Is_Over || Field.IsGetStuck());
        Assert.False(Field.IsGetStuck(), $"Stuck at action {Field.Action_Id}");
        return this;
    }

    /// <summary>Closes whatever of it is open, and sees that nothing is left behind.</summary>
    public void Close()
    {
        Game.Dialogs.RemovePopUp(Is_Over ? typeof(FightResultUIDialog) : typeof(FightUIDialog));
        Until(() => !Screen.IsShow());
        _game.Screen.Run(3);
        Assert.Equal(0, Game.Dialogs.GetPopCount());
        Assert.Equal((false, 0, 0), (Field.GameObject.Active, Field.Dynamic_Root.ChildCount, Field.GetAllUnits().Count));
        Assert.Equal((null, 0), (FightManager.Instance.FightField, FightManager.Instance.Listener_Count));
        Assert.Equal(0, ClientEventManager.Instance.CountOf(ClientEventDef.FIGHT_UPDATE_ROUND));
        Assert.Equal((0, 0, 0), (FightHpBarUITplPool.Instance.activeCount, FightBossHpBarUITplPool.Instance.activeCount, FightBuffUITplPool.Instance.activeCount));
        Assert.Equal((0, 0), (Game.Element(Screen, "Panel_field").ChildCount, Game.Element(Screen, "Panel_highlight").ChildCount));
    }

    void Hear(FightEvent e) => Events.Add((e.Event_Type, e.Unit_Id, Clock.Time));
}
