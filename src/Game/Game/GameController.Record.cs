namespace Brisvale.Game;

/// <summary>The one door for what reaches the player from outside while another record may be taking over.</summary>
public sealed partial class GameController
{
    /// <summary>In the order in which they came.</summary>
    readonly List<Action> arrivals = [];

    /// <summary>The record was replaced, and the game doesn't run on the new one yet. Until then nothing is granted or saved.</summary>
    public bool IsResetPending { get; private set; }

    /// <summary>
    /// For what comes only once, such as a purchase that was paid or the life that a friend gave: it goes to the record that
    /// stands. Whoever asks reads the record inside the action.
    /// </summary>
    public void Receive(Action arrival)
    {
        if (IsResetPending) arrivals.Add(arrival);
        else arrival();
    }

    /// <summary>Gives a test that tells whether the game still runs on today's record; what an earlier one wanted to show is dropped.</summary>
    public static Func<bool> WhileRecordStands()
    {
        var record = StorageController.Instance?.data;
        return () => Instance is not { IsResetPending: true } && StorageController.Instance?.data == record;
    }

    /// <summary>After the record was replaced: the caller loads the town, and the arrival there begins with a reset.</summary>
    public void SoftReset()
    {
        IsResetPending = true;
        Storage.WaitForReapply = true;
        EndTown();
        EventController.Clear();
    }

    /// <summary>The record was replaced: the town is built from the new one. While the game is starting, nobody has read the old one yet.</summary>
    /// <param name="then">Runs when the player is there.</param>
    public static void FollowRecord(Action? then)
    {
        if (Loaded is not { } game)
        {
            if (then is not null) InvokeHelper.Invoke(() => Loaded!.OnGardenLoaded += then, Wait.Until(static () => Loaded is not null));
            return;
        }

        game.OnGardenLoaded += then;
        SceneLoader.Instance?.LoadGarden();
        game.SoftReset();
    }

    void FinishSoftReset()
    {
        // Also what a level has brought that was won behind the clouds.
        EndTown();
        IsResetPending = false;
        if (!Reset()) return;
        EventController.Restart();
        Match3AnalyiticsController.Current?.SoftReset();
        OnSoftReset.Tell();
        // What today has brought was another player's.
        EndArrival();
        NoteRankingSeen();
        (today, shownDebris, isLevelWon) = (0, 0, null);
        var waiting = arrivals.ToArray();
        arrivals.Clear();
        foreach (var arrival in waiting) Guard(arrival);
        Storage.SaveAll(fromMatch3: false);
    }

    /// <summary>Else what a win there brings would go on in the other town.</summary>
    void EndTown()
    {
        StopAll();
        if (!UIMainController.HasInstance) return;
        UIMainController.Instance.DropWaiting();
        UIMainController.Instance.CloseAllWindowByEscape();
        UIGameWindow.Current?.questNotification.SetHolonNotActive();
    }
}
