/*
 * Turns a ProcDefination into its number by a plain cast, without a range check.
 */
namespace ServerCommon;

public static class ProcDefinationExtentions
{
    public static int ToInt(this ProcDefination proc) => (int)proc;
}
