/// <summary>A plain message, or so much of a currency.</summary>
public enum AlertType { TEXT = 0, COIN = 1, DIAMOND = 2 }
