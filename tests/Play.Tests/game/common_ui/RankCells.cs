/*
 * Checks how ranked players are shown: as a row with a medal or number, as pooled list rows and as
 * figures on a podium. Each test enters its own game, which the singletons and the scene layer
 * used here rely on. Ranked stands in for players so that a podium can be filled without any
 * server data. After a step the tests look at what was drawn or at the figure's skins, not at the
 * state of the cells.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Play.Tests;

public sealed class RankCells
{
    /// <summary>
    /// Only rank, face and attire vary; the other answers are fixed or follow from the rank, as in
    /// "Hero 3". The equipment pictures come from User.Instance, so even these made-up players need
    /// an entered game.
    /// </summary>
    sealed record Ranked(int Rank, string Face = "", int Attire = 0) : IRankUser
    {
        public string GetUid() => $"{Rank}";
        public int GetRank() => Rank;
        public int GetLevel() => 30;
        public string GetName() => $"Hero {Rank}";
        public string GetRankInfo() => "12-4";
        public bool IsArena() => false;
        public AvatarResManager GetAvatarResManager() => new(this, AvatarType.IDLE);
        public string GetProgressIcon() => "";
        public string GetEquipAvatarPath(EquipType equip_type) => User.Instance.GetEquipAvatarPath(equip_type);
        public GameProperty GetWingsType() => GameProperty.NONE;
        public int GetFashionAttireId() => Attire;
        public string GetFace() => Face;
    }

    /// <summary>
    /// Resets the local placement and switches the cell on, because the tests read what is drawn.
    /// </summary>
    static T Show<T>() where T : UITemplate
    {
        var cell = (T)CommonAssetLoaderManager.Instance.LoadUI(typeof(T))!;
        cell.Transform.SetParent(Game.Layer(LayerType.SCENE));
        cell.Transform.ResetLocal();
        cell.GameObject.Active = true;
        return cell;
    }

    /// <summary>
    /// The own background needs both the own uid and the apart flag: the own row without the flag
    /// looks like anybody's. Ranks 1 and 2 show a medal picture, 4 a plain number, and 0 counts as
    /// not ranked and reads "none yet".
    /// </summary>
    [Fact]
    public void A_row_shows_a_medal_or_a_number_and_tells_the_own_one_apart()
    {
        using var game = new Game().Enter();
        var row = Show<CommonRankUITpl>();
        var own = User.Instance.Uid;
        (string Uid, int Rank, bool Apart, string Seen)[] cases =
        [
            (own, 2, true, "Image_bg_self honey image_rank Image_rank_2"), (own, 4, false, "Image_bg_other Panel_num_rank 4"),
            ("7", 0, true, "Image_bg_other Panel_num_rank none yet"), ("7", 1, true, "Image_bg_other image_rank Image_rank_1"),
        ];
        foreach (var (uid, rank, apart, seen) in cases)
        {
            row.UpdateView(uid, rank, 3, apart);
            game.Screen.Step();
            // Lists the drawn objects below the row in drawing order, a label by its text and
            // anything else by its name, so an extra or missing picture fails too.
            Assert.Equal(seen, string.Join(' ', game.Screen.Drawn.Where(x => x.Transform.IsBelow(row.Transform)).Select(x => x.Get<Label>()?.Text ?? x.Name)));
        }
    }

    [Fact]
    public void Parked_rows_go_while_nobody_plays_and_the_next_list_has_new_ones()
    {
        using var game = new Game().Enter();
        // Resting empties the pool only when no row is out. While shown is still taken, even the
        // parked row has to survive; once both are back, both go, and the next Take must build a
        // living one.
        var rows = ScrollCellSourcePool.Get(nameof(RankItemUITpl), 2);
        var (shown, parked) = (rows.Take()!, rows.Take()!);
        rows.Return(parked);
        Rest();
        Assert.True(shown.IsAlive() && parked.IsAlive());
        rows.Return(shown);
        Rest();
        Assert.False(shown.IsAlive() || parked.IsAlive());
        Assert.True(rows.Take().IsAlive());

        void Rest()
        {
            App.Resting!();
            game.Screen.Step();
        }
    }

    [Fact]
    public void A_podium_dresses_the_first_three_and_hides_empty_steps()
    {
        using var game = new Game().Enter();
        var podium = Show<CommonTopThreeUITpl>();
        // One podium goes through all cases, so steps hidden by a shorter list must come back for
        // a longer one. Five listed still means three figures. The last case has to fill all three
        // steps, since the name of the third is read afterwards.
        foreach (var (listed, standing) in new[] { (5, 3), (2, 2), (0, 0), (3, 3) })
        {
            podium.UpdateView(Enumerable.Range(1, listed).Select(x => new Ranked(x)));
            game.Screen.Step();
            Assert.Equal(standing, game.Screen.Drawn.Count(x => x.Transform.IsBelow(podium.Transform) && x.Get<Figure>() is not null));
        }
        Assert.Equal("Hero 3", Game.TextOf(podium.c_rank_user_3, "Text_name"));
    }

    [Fact]
    public void Townsfolk_have_a_head_of_their_own_in_whatever_they_wear()
    {
        using var game = new Game().Enter();
        var podium = Show<CommonTopThreeUITpl>();
        foreach (var face in TownsfolkConfig.ConfigMap.Values.Select(x => x.face).Distinct())
        {
            // The same face stands once without attire and once in attire 2; the third has an
            // empty face and must keep the hero's own parts.
            podium.UpdateView([new Ranked(1, face), new Ranked(2, face, Attire: 2), new Ranked(3)]);
            game.Screen.Step();
            string[] seen = [.. new[] { podium.c_rank_user_1, podium.c_rank_user_2, podium.c_rank_user_3 }.Select(Figure)];
            // The pattern expects hand-near directly before head, which holds because Figure sorts
            // the names. The space after head means that at least one more part follows.
            Assert.All(seen[..2], x => Assert.Matches("folk-[a-z-]+/hand-near folk-[a-z-]+/head ", x));
            Assert.All(seen[..2], x => Assert.DoesNotContain("hero/head", x));
            Assert.Contains("starter-clothes/clothes", seen[0]);
            Assert.Contains("/collar", seen[0]);
            // Attire 2 must take the starter collar away instead of being drawn over it.
            Assert.DoesNotMatch("/(collar|hair-ornament)", seen[1]);
            Assert.DoesNotContain("folk-", seen[2]);
        }

        // Returns the sprite names of all parts below a step, sorted and joined by spaces, and on
        // the way insists that no skin has a missing bone.
        static string Figure(Component step)
        {
            var skins = new List<FigureSkin>();
            step.GameObject.GetAllBelow(skins);
            Assert.All(skins, x => Assert.DoesNotContain(null, x.Bones));
            return string.Join(' ', skins.SelectMany(x => x.Parts).Select(x => x.Sprite!.Name).Order());
        }
    }
}
