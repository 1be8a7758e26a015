namespace Brisvale.Game;

/// <summary>The amount on the view of a letter's reward.</summary>
public sealed class UIRewardItem : Behaviour
{
    // Set by the template.
    public Label textElement;

    public void SetReward(MailRewardBase reward)
    {
        textElement.Text = reward.GetUIText();
        textElement.Host.SetActive(textElement.Text != "");
    }
}
