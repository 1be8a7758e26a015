namespace Brisvale.Game;

/// <summary>The look of an offer: its templates and the keys of its texts.</summary>
public class SpecialOfferSO : DataAsset
{
    public string popupName = "";
    public string titleTextKey = "";
    public string descriptionTextKey = "";

    /// <summary>Its text may have a place for the price.</summary>
    public string buttonTextKey = "Button.Price";

    public string soldOutButtonTextKey = "Button.SoldOut";
    public string percentTextKey = "Percent";
    public string saleNotificationName = "";
    public string saleTextKey = "Sale";

    /// <summary>With a place for the name of a reward's picture.</summary>
    public string rewardBlueprintNameTemplate = "OfferRewards/{0}";

    public string GetLocalizedTitleText() => Text(titleTextKey);

    public string GetLocalizedDescriptionText() => Text(descriptionTextKey);

    public string GetLocalizedButtonText(string price) => Text(buttonTextKey).Replace("{0}", price);

    public string GetLocalizedSoldOutButtonText() => Text(soldOutButtonTextKey);

    public string GetLocalizedPercentText() => Text(percentTextKey);

    public string GetLocalizedSaleText() => Text(saleTextKey);

    /// <summary>False when there is no window for it.</summary>
    public bool ShowPopup(SpecialOffer offer)
    {
        if (GetSpecialOfferPopup(offer) is not { } window) return false;
        window.OpenWindow(offer, this);
        return true;
    }

    /// <summary>Each offer has a window of its own, made at first need.</summary>
    public UIBaseSpecialOfferPopup? GetSpecialOfferPopup(SpecialOffer offer)
    {
        if (Blueprint<UIBaseSpecialOfferPopup>(popupName) is not { } template) return null;
        var (ui, id) = (UIMainController.Instance, template.nameId + offer.Id);
        if (ui.FindWindow(id) is not UIBaseSpecialOfferPopup window)
        {
            window = AssetReferenceUtils.Copy(template, ui.windowsRoot);
            window.nameId = id;
            ui.AddWindow(window);
        }

        window.Init(offer, this);
        return window;
    }

    public UISaleNotificationElement? GetNotificationElementBlueprint() => Blueprint<UISaleNotificationElement>(saleNotificationName);

    /// <summary>Fills a row with the pictures of all rewards but coins.</summary>
    /// <param name="row">What it held goes.</param>
    /// <param name="rewards">Of an offer or a pack.</param>
    /// <param name="firstPlus">The number of the first picture that has a plus in front of it.</param>
    public void FillRow(Transform row, RewardsList rewards, int firstPlus)
    {
        UtilityTools.ClearChild(row);
        var extras = rewards.Rewards.FindAll(static x => x is not CoinsReward);
        for (var i = 0; i < extras.Count; i++)
        {
            if (i >= firstPlus && Blueprint<Picture>(string.Format(rewardBlueprintNameTemplate, "plus")) is { } plus) AssetReferenceUtils.Copy(plus, row);
            MakePicture(extras[i], row);
        }
    }

    /// <summary>Puts the picture of each reward into a place of its own.</summary>
    public void FillPlaces(UIElementPlacement places, RewardsList rewards)
    {
        for (var i = 0; i < rewards.Rewards.Count && places.GetPosition(i) is { } place; i++)
        {
            UtilityTools.ClearChild(place);
            MakePicture(rewards.Rewards[i], place);
        }
    }

    protected T? Blueprint<T>(string name) where T : Component
    {
        if (AssetBundlesLoader.GetUIBlueprint<T>(name) is { } found) return found;
        Log.Error($"there is no template \"{name}\" with a {typeof(T).Name}", this);
        return null;
    }

    static string Text(string key) => key == "" ? "" : StoreTexts.Offer(key);

    void MakePicture(BaseReward reward, Transform parent)
    {
        if (Blueprint<UISpecialOfferReward>(string.Format(rewardBlueprintNameTemplate, reward.GetUIBlueprintNameSpecialOffers())) is { } template)
            AssetReferenceUtils.Copy(template, parent).SetAmount(reward.GetAmount());
    }
}
