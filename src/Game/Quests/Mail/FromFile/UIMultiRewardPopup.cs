namespace Brisvale.Game;

/// <summary>Shows a letter of the file "mails" with a row of its rewards.</summary>
public sealed class UIMultiRewardPopup : UIBaseMailPopup
{
    // Set by the template.
    public Transform layourGroup;

    /// <summary>Copied between two rewards.</summary>
    public SceneObject plus;

    public override void SetMail(Mail mail)
    {
        base.SetMail(mail);
        UtilityTools.ClearChild(layourGroup);
        for (var i = 0; i < mail.Rewards.Count; i++)
        {
            if (i > 0) Clone(plus, layourGroup);
            if (ResourceManager.GetRewardObject(mail.Rewards[i].GetUIBlueprintName()) is not { } view) continue;
            view.Transform.SetParent(layourGroup, keepWorld: false);
            view.Get<UIRewardItem>()?.SetReward(mail.Rewards[i]);
        }
    }
}
