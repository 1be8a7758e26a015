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

    protected override void OnOriginSet()
    {
        base.OnOriginSet();
        // The old price of a cheaper one needs the place of the flag.
        BestSeller.SetActive(Sold.Key == BestSellerKey && UIShopWindow.IsBestValue(Sold));
        MostPopular.SetActive(Sold.Key == MostPopularKey);
        title.Text = StoreTexts.Name(Origin);
        var rewards = Sold.RewardsList.Rewards.FindAll(static x => x is not CoinsReward);
        extras.Parent!.Host.SetActive(rewards.Count > 0);
        RewardViews.Fill(extras, rewards, light: false);
    }
}
