/*
 * Turns a RankType into its number as culture-independent text: Tower gives "1".
 */
using System.Globalization;

namespace ServerCommon;

public static class RankTypeExtentions
{
    public static string ToKey(this RankType rank_type) => ((int)rank_type).ToString(CultureInfo.InvariantCulture);
}
