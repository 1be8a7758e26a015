/*
 * Adds the template of a single pack to a group offer's look.
 */
namespace Brisvale.Game;

public sealed class CombinedSpecialOfferSO : SpecialOfferSO
{
    public string miniPackElementName = "";

    public UISpecialOfferElement? GetMiniPackElementBlueprint() => Blueprint<UISpecialOfferElement>(miniPackElementName);
}
