/*
 * Shows the daily task beside a fixed set of prizes, and grants that same set when a claim
 * succeeds.
 */
namespace Brisvale.Game;

public sealed class UIDailyTaskWindow : UIRewardWindow
{
    public const string WindowName = "DailyTask";

    // Set by the template.
    public DailyTaegetItem Daily;
    public Transform prizes;

    /// <summary>
    /// Built anew at each read, so the window's views and the award don't share reward objects.
    /// </summary>
    static BaseReward[] Prizes => [new CoinsReward(600), new BoosterReward(BoosterType.TwoBombs, 2), new BoosterReward(BoosterType.Lightning, 2)];

    public override void OpenWindow()
    {
        base.OpenWindow();
        Daily.SetData(0, DailyTaegetItem.Target);
        RewardViews.Fill(prizes, Prizes, light: false);
    }

    public void OnGetBouttonClick()
    {
        // A refused claim grants nothing and leaves the window open.
        if (!Daily.TryClaim()) return;
        CloseWindow();
        new Award(Prizes) { Skin = Award.BoxC, Sound = AudioClipType.TreasureChest }.Give();
    }

    public void OnPlayBouttonClick() => CloseAndPlay();
}
