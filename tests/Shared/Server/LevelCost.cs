using System.Linq;
using Corvel;
using Server;

namespace Testing;

[Table("cfg_user_level")]
sealed class LevelCost : Row<LevelCost>
{
    [Col(1)] public int need_exp { get; set; }

    /// <summary>The experience that takes him exactly to this level, as an item.</summary>
    public static string UpTo(Player player, int level) => $"2#0#{All.Take(player.Level..level).Sum(x => (long)x.need_exp) - player.Exp}";
}
