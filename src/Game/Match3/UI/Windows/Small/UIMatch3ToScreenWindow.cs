using System.Globalization;

namespace Brisvale.Game;

/// <summary>Sums up the coins of a level by where they come from.</summary>
public sealed class UIMatch3ToScreenWindow : UIBaseWindow
{
    // Set by the template.
    public Label titleText;
    public UICurrencyItem levelBonus;
    public UICurrencyItem moveBonus;
    public UICurrencyItem timerBonus;

    /// <summary>A row without coins is hidden.</summary>
    public void SetData(string text, float levelBonusCount, float moveBonusCount, float timerBonusCount)
    {
        titleText.Text = text;
        Show(levelBonus, levelBonusCount);
        Show(moveBonus, moveBonusCount);
        Show(timerBonus, timerBonusCount);
    }

    static void Show(UICurrencyItem row, float count)
    {
        row.Host.SetActive(count != 0);
        row.SetType(SoftCurrencyType.Coins);
        row.SetText(count.ToString(CultureInfo.InvariantCulture));
    }
}
