/// <summary>How a step of the update chain has ended.</summary>
public enum UpdateState { NEED_RESTART = 1, DO_NOT_NEED_UPDATE = 2, UPDATE_FAILED = 3, UPDATE_SUCCEED = 4 }
