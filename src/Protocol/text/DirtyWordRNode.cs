namespace Corvel;

public enum DirtyWordType { StrReplace = 0, IndexReplace = 1 }

/// <summary>A forbidden word (StrReplace) or a run of digits (IndexReplace) in a text; a length of 0 is nothing.</summary>
public readonly record struct DirtyWordRNode(int start, int len, DirtyWordType type);
