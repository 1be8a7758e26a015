namespace Brisvale.Game;

/// <summary>Explains the firework contest.</summary>
public sealed class UIIntroFawkesNightActPopup : UIPopupWindow;
