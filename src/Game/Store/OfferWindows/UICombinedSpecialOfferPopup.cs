/*
 * Builds one element for each small pack when the window gets another offer, and refreshes them
 * with the rest of the window. The base's Init calls CreateRewards before UpdateElements, so the
 * elements are there by then.
 */
namespace Brisvale.Game;

/// <summary>The packs of a group offer, side by side.</summary>
public sealed class UICombinedSpecialOfferPopup : UIBaseSpecialOfferPopup
{
    // Set by the template.
    public UIElementPlacement _childOffersPlacement;
    public UIOfferTimer timer;

    readonly List<UISpecialOfferElement> _elements = [];

    protected override void CreateRewards()
    {
        // Cleared before the check below, so an offer of the wrong kind leaves no packs of the
        // previous one.
        foreach (var element in _elements) Destroy(element.Host);
        _elements.Clear();
        if (_specialOffer is not CombinedSpecialOffer group || (_specialOfferSO as CombinedSpecialOfferSO)?.GetMiniPackElementBlueprint() is not { } template)
        {
            Log.Error($"offer \"{_specialOffer.Id}\" or its asset is not that of a group", this);
            return;
        }

        // Ends with the packs or the places, whichever run out first: of four packs in three
        // places, the last isn't shown.
        for (var i = 0; i < group.miniPacks.Count && _childOffersPlacement.GetPosition(i) is { } place; i++)
        {
            _elements.Add(AssetReferenceUtils.Copy(template, place));
            _elements[i].SetMiniPack(group.miniPacks[i], _specialOfferSO);
        }
    }

    protected override void UpdateElements()
    {
        base.UpdateElements();
        timer.Follow(_specialOffer);
        foreach (var element in _elements) element.UpdateElements();
    }
}
