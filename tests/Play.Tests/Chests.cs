/*
 * Drives the equipment and chest managers directly against a running server and checks boxes,
 * coins and pieces after each answer. The main scene is switched off, so a piece waits as
 * candidate until the test wears or sells it. The hook given to the game sees each answer on its
 * way back: it notes the path and can swallow one reply. Requests are only started by the
 * managers' calls, so each step then waits for the state it needs.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The chest and its pieces without their screens: what the managers ask, and what the server makes of it.</summary>
public sealed class Chests : IDisposable
{
    readonly Game _game;
    readonly List<string> _asked = [];
    readonly List<object?> _heard = [];

    /// <summary>The path whose next answer is lost.</summary>
    string? _lost;

    public Chests()
    {
        // The reply is already made when this runs, so returning null loses the answer and not the
        // deed. The path is noted first, so lost answers count in Asked too.
        _game = new Game(answering: (path, reply) =>
        {
            lock (_asked) _asked.Add(path);
            if (path != _lost) return Task.FromResult<byte[]?>(reply);
            // Only one answer is lost; the next request for the same path gets its reply.
            _lost = null;
            return Task.FromResult<byte[]?>(null);
        }).Enter();
        UITemplate.Standing<MainUIScene>()!.GameObject.Active = false; // nobody but the test decides
    }

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    static UserChestManager Chest => UserChestManager.Instance;
    static long Boxes => UserMoneyManager.Instance.GetMoney(MoneyType.Box);

    public void Dispose() => _game.Dispose();

    int Asked(string path)
    {
        lock (_asked) return _asked.Count(x => x == path);
    }

    Equipment Open()
    {
        Chest.ExtractEquipment();
        _game.Until(Pieces.HaveCandidateEquipment);
        return Pieces.GetNowDefaultCandidateEquipment()!;
    }

    /// <summary>Opens until a piece comes whose slot is taken.</summary>
    Equipment OpenForTakenSlot()
    {
        // A piece for an empty slot is worn, which fills that slot, so the loop ends at the latest
        // when no slot is left empty.
        while (true)
        {
            var piece = Open();
            if (Pieces.HaveThisTypeEquipment(piece.Equip_Type)) return piece;
            Pieces.ChangeEquipment(null);
            _game.Until(() => !Pieces.HaveCandidateEquipment());
        }
    }

    [Fact]
    public void A_player_opens_wears_and_sells()
    {
        var boxes = Boxes;
        var first = Open();
        // With a candidate still waiting this must cost nothing: two calls, one box.
        Chest.ExtractEquipment();
        Assert.Equal(boxes - 1, Boxes);
        Pieces.ChangeEquipment(back => _heard.Add(back));
        // The second call comes before the first is answered and must be dropped, callback
        // included; Single below would throw on two.
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 0);
        Assert.Equal((false, first.Level, false), (_heard.Single(), Pieces.GetWearingEquipment(first.Equip_Type)!.Level, Pieces.HaveCandidateEquipment()));

        var second = OpenForTakenSlot();
        // Both values are read before the swap, because afterwards the pieces have changed places:
        // the new one is worn and the old one is candidate 1.
        var (worn, quality) = (Pieces.GetWearingEquipment(second.Equip_Type)!.Basic_Dictionary[GameProperty.HP], second.Basic_Dictionary[GameProperty.HP]);
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 1);
        Assert.Equal((true, quality), (_heard[1], Pieces.GetWearingEquipment(second.Equip_Type)!.Basic_Dictionary[GameProperty.HP]));
        Assert.Equal(worn, Pieces.GetCandidateEquipmentById(1)!.Basic_Dictionary[GameProperty.HP]);

        var coins = UserMoneyManager.Instance.GetMoney(MoneyType.Coin);
        var old = Pieces.GetCandidateEquipmentById(1)!;
        Pieces.ConfirmSellEquipment();
        Pieces.ConfirmSellEquipment();
        _game.Until(() => !Pieces.HaveCandidateEquipment());
        // The coins may come later than the candidate goes, so they get a wait of their own.
        _game.Until(() => UserMoneyManager.Instance.GetMoney(MoneyType.Coin) != coins, 3, "The price");
        Assert.Equal(coins + EquipmentSellConfigManager.Instance.getEquipmentSellMoney(old.Quality, old.Level), UserMoneyManager.Instance.GetMoney(MoneyType.Coin));
        Assert.Equal(1, Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL));
    }

    [Fact]
    public void Lost_answers_cost_nothing()
    {
        var boxes = Boxes;
        _lost = ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT;
        Chest.ExtractEquipment();
        _game.Until(() => Game.Toast.Length > 0);
        // The first request has already taken a box on the server. Asking again must hand out that
        // piece, so the count ends at one box less and not two.
        var piece = Open();
        Assert.Equal(boxes - 1, Boxes);

        _lost = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE;
        Pieces.ChangeEquipment(null);
        // The answer that would have told of the swap is gone; the client learns of it by pulling
        // all equipment, and only then shows the piece as worn.
        _game.Until(() => Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL) > 0 && Pieces.HaveThisTypeEquipment(piece.Equip_Type));
        Assert.False(Pieces.HaveCandidateEquipment());
        Open();
        Assert.Equal(boxes - 2, Boxes);
    }
}
