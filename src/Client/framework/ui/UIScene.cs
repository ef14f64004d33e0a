namespace Corvel;

/// <summary>A whole page of the game, below all dialogs.</summary>
public class UIScene : UITemplate;
