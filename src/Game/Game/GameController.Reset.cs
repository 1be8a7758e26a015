namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>
    /// Seconds since the player was here, whatever the name says; counted from the save that was read.
    /// </summary>
    public int AbsenceTimeInMinutes { get; private set; }

    /// <summary>
    /// Builds the state of the game from the record. Meanwhile nothing is saved. False when the record couldn't be
    /// handed to the game: it stays on the disk as it is, and the game doesn't start.
    /// </summary>
    public bool Reset()
    {
        Storage.WaitForReapply = true;
        GameStarted = false;
        try
        {
            foreach (var step in StepsToApply()) step();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            TellOfFailedStart();
            return false;
        }

        foreach (var step in StepsAfterApply()) Guard(step);
        Storage.WaitForReapply = false;
        return true;
    }

    /// <summary>In this order. A feature that needs its own state before the record is applied makes it here.</summary>
    Action[] StepsToApply() =>
    [
        () => FUE = new FUEController(),
        MakeRewards,
        GetUserProgress,
        () => AdvertisementManager.CreateInstance(dontDestroyOnLoad: true),
        // The first save sets the time to now.
        () => AbsenceTimeInMinutes = DateTimeUtils.GetCurrentTime() - Storage.GetLastSessionTime(),
        MakeStory,
        MakeTown,
        () => Storage.data.Apply(),
        RestoreTown,
        ResetCharacters,
    ];

    /// <summary>In this order. One that fails doesn't keep the others from running.</summary>
    Action[] StepsAfterApply() =>
    [
        NoteAbsence,
        () => Storage.data.Update(),
        // While it is whole: what is given from here on reaches the server with the next save, together with its mark.
        () => GameServer.Instance.UploadSave(Storage.data),
        ResumeStory,
        ChargeForLastLevel,
        () => GameStarted = true,
        MakeSocial,
        () => Match3AnalyiticsController.Current?.InitDepositors(),
        UpdateCurrencyChanged,
        () => UIGameWindow.Current?.UpdateElements(),
        () => Tooltips.TooltipsController.CreateInstance(dontDestroyOnLoad: true),
        () => Progress.MaxMatch3Level = Progress.NewestLevel,
        OpenReachedAreas,
        () => GameServer.Instance.ForgetInvited(Storage.data.requestData.thankedGuests),
        ReceiveInviteAward,
    ];

    void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    void TellOfFailedStart()
    {
        Log.Error("the save couldn't be applied, the game doesn't start", this);
        UILostConnectionPopup.Instance?.OpenPopupSomethingWentWrong(_ => Device.Quit());
    }
}
