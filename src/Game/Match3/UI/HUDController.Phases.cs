using Brisvale.Game;

namespace Match3Engine;

/// <summary>How a level begins: the camera draws near, the goals are shown, then the player's boosters arrive.</summary>
public sealed partial class HUDController
{
    /// <summary>How far the beginning of the level has come.</summary>
    public enum GameStagePhase
    {
        None = 0,
        Prepare = 1,
        SessionAssistantStart = 2,
        StageZoomIn = 3,
        NpcEnterStage = 4,
        FUEHowToPlay = 5,
        BoostersUserBoughtEntering = 6,
        BoosterGainedFromEventsEntering = 7,
        ShowTaskPanel = 8,
    }

    public static GameStagePhase CurrentStagePhase { get; set; }

    /// <summary>The loading screen is gone.</summary>
    public void StageZoomInPhase()
    {
        CurrentStagePhase = GameStagePhase.StageZoomIn;
        InvokeHelper.Invoke(FieldCamera.ShowField, 0);
    }

    public void FUEHowToPlayPhase()
    {
        CurrentStagePhase = GameStagePhase.FUEHowToPlay;
        ControlAssistant.UnlockInput();
        SessionAssistant.main.StartFUE(() =>
        {
            ControlAssistant.LockInput(false);
            BoostersUserBoughtEnteringPhase();
        });
    }

    void NpcEnterStagePhase()
    {
        CurrentStagePhase = GameStagePhase.NpcEnterStage;
        FUEHowToPlayPhase();
    }

    void BoostersUserBoughtEnteringPhase()
    {
        CurrentStagePhase = GameStagePhase.BoostersUserBoughtEntering;
        SessionAssistant.main.SetBoostersStepper(SessionAssistant.logic!);
    }
}
