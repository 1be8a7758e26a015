namespace Brisvale.Game;

/// <summary>A product of the store in the second shop.</summary>
public sealed class UIGemShopItem : UIPack;
