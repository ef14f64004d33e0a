/*
 * Gives packs and procs their numeric kinds; each value is explicit, so reordering the members
 * changes none.
 */
namespace Corvel;

public enum PackType
{
    PACK_TYPE__PROC = 1,
    PACK_TYPE__PROCREPLY = 2,
    PACK_TYPE__DISPATCH = 3,
    PACK_TYPE__ASYNCPROC = 4,
    PACK_TYPE__MEM = 5,
    PACK_TYPE__ECHO = 255,
}

public enum ProcType
{
    PROC_TYPE__USER = 0,
    PROC_TYPE__SERVER_VERIFY = 1,
    PROC_TYPE__SERVER_NORMAL = 2,
    PROC_TYPE__SEND = 3,
    PROC_TYPE__CALL = 4,
}
