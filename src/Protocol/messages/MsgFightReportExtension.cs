/*
 * Reads one wave's round count from a fight report; wave_index must exist in wave_list.
 */
namespace ProtobufLibrary;

public static class MsgFightReportExtension
{
    /// <summary>Waves count from 0 here.</summary>
    public static int GetRoundCount(this MsgFightReport report, int wave_index) => report.wave_list[wave_index].round_list.Count;
}
