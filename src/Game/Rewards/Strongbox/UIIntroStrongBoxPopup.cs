namespace Brisvale.Game;

/// <summary>Explains the strongbox.</summary>
public sealed class UIIntroStrongBoxPopup : UIPopupWindow;
