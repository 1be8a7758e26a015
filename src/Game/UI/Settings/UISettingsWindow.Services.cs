namespace Brisvale.Game;

/// <summary>The platform's games service, and what only testers see.</summary>
public sealed partial class UISettingsWindow
{
    // Set by the template.

    /// <summary>Marks a player who is signed in to the games service.</summary>
    public SceneObject _gpButton;

    public SceneObject testButton;
    public SceneObject rankButton;
    public SceneObject achievementButton;

    public void OnTestButtonClick()
    {
        OnCloseButtonClick();
        DebugTools.AddInTestBuild();
        DebugTools.Instance!.OpenCheats();
    }

    public void OnGameCenterRankClick() => IGameCenter.Current?.ShowLeaderboardUI();

    public void OnGameCenterAchieveClick() => IGameCenter.Current?.ShowAchievementsUI();

    void ShowTestButtons()
    {
        var isTest = ResourceManager.GetGameSettings().IsTest;
        testButton.SetActive(isTest);
        rankButton.SetActive(isTest && IGameCenter.Current is not null);
        achievementButton.SetActive(rankButton.Active);
    }

    void UpdateGpButton() => _gpButton.SetActive(GplayServices.Connected);
}
