using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>A letter of the file "mails".</summary>
public sealed class Mail(string id)
{
    public string Id => id;

    public string BlueprintName { get; private set; } = "";

    public string IconName { get; private set; } = "";

    public string UISpriteName { get; private set; } = "";

    public string TitleTextKey { get; private set; } = "";

    /// <summary>With a point and its number behind it, the key of each paragraph.</summary>
    public string MailTextKey { get; private set; } = "";

    public string ButtonTextKey { get; private set; } = "";

    public List<MailRewardBase> Rewards { get; } = [];

    /// <summary>A reward that can't be read is dropped; one of an unknown kind ends the reading, with false.</summary>
    public bool ReadXml(XElement element)
    {
        (BlueprintName, IconName, UISpriteName) = (element.Text("blueprintName"), element.Text("iconName"), element.Text("uiSprite"));
        (TitleTextKey, MailTextKey, ButtonTextKey) = (element.Text("titleTextKey"), element.Text("mailTextKey"), element.Text("buttonTextKey"));
        Rewards.Clear();
        foreach (var entry in element.Descendants("reward"))
        {
            MailRewardBase? reward = entry.Text("type") switch
            {
                "coins" => new CoinsMailReward(),
                "booster" => new BoosterMailReward(),
                _ => null,
            };
            if (reward is null)
            {
                Log.Error($"Unknown action type: {entry.Text("type")}");
                return false;
            }

            if (reward.ReadXml(entry)) Rewards.Add(reward);
            else Log.Error($"mail \"{Id}\": a reward can't be read: {entry.ToString(SaveOptions.DisableFormatting)}");
        }

        return true;
    }

    public void ReceiveAllRewards()
    {
        foreach (var reward in Rewards) reward.ReceiveReward();
    }
}
