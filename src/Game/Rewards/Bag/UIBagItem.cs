namespace Brisvale.Game;

/// <summary>A kind of booster in the bag; hidden while the player has none.</summary>
public sealed class UIBagItem : Behaviour
{
    // Set by the template.
    public BoosterType boosterType;
    public Label count;

    public void OnClick() => UIDescriptPopup.Describe(Language.Get("GiftText." + boosterType, Constants.LOCALIZATION_SHEET_MATCH3));

    public void SetCount(int count)
    {
        Host.SetActive(count > 0);
        this.count.Text = TextUtils.Times(count);
    }
}
