/*
 * Numbers four mount states from 0, so a default value is NONE.
 */
namespace Vantrel;

public enum MountInfoState { NONE = 0, MOUNT_LOCK = 1, MOUNT_CAN_UNLOCK = 2, MOUNT_UNLOCK = 3 }
