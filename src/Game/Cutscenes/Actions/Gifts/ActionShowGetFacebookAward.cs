namespace Brisvale.Game;

/// <summary>Shows the coins of the first login to the social network, if the player hasn't seen them yet.</summary>
public sealed class ShowGetFacebookAwardNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionShowGetFacebookAward();
}

public sealed class ActionShowGetFacebookAward : ActionBase
{
    /// <summary>The coins have been granted, and wait to be shown.</summary>
    public static bool ReadyShowAction;

    public override void Start()
    {
        base.Start();
        if (!ReadyShowAction)
        {
            Finish();
            return;
        }

        ReadyShowAction = false;
        GameController.Instance!.ShowSignInCoins(atOnce: true, Finish);
    }
}
