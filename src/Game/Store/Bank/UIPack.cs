namespace Brisvale.Game;

/// <summary>Coins and boosters in one product.</summary>
public class UIPack : UIProductView
{
    // Set by the template.
    public SceneObject BestSeller;
    public SceneObject MostPopular;
    public string BestSellerKey = "";
    public string MostPopularKey = "";
    public Label title;

    /// <summary>The row of all that it holds beside the coins.</summary>
    public Transform extras;

    /// <summary>For the pack of the sale.</summary>
    public void UpdateDiscount(StoreSpecialOffer? offer) => ShowDiscount(offer?.ProductKey == Origin.Key ? offer : null);

    protected override void OnOriginSet()
    {
        base.OnOriginSet();
        BestSeller.SetActive(Origin.Key == BestSellerKey);
        MostPopular.SetActive(Origin.Key == MostPopularKey);
        title.Text = StoreTexts.Name(Origin);
        var rewards = Origin.RewardsList.Rewards.FindAll(static x => x is not CoinsReward);
        extras.Parent!.Host.SetActive(rewards.Count > 0);
        RewardViews.Fill(extras, rewards, light: false);
    }
}
