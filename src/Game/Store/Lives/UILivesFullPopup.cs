namespace Brisvale.Game;

/// <summary>Says that a life can't be taken now.</summary>
public sealed class UILivesFullPopup : UIPopupWindow;
