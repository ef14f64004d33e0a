using System;

/// <summary>What waits while a skill runs that answers to something.</summary>
[Flags]
public enum BlockActionType { NONE = 0, NORMAL = 1, SKILL = 2 }
