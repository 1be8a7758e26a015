namespace Brisvale.Game;

public enum TutorialMode
{
    Off,
    On,

    /// <summary>The levels play the lessons of "FUEDemos": the kinds of steps that no lesson of the game needs.</summary>
    Demos,
}

/// <summary>The one switch for all tutorials, and what the present one wants of the player.</summary>
public static class Tutorials
{
    static readonly AppValue<TutorialMode> mode = new(TutorialMode.Off);

    /// <summary>The tutorials of the town that lead to a window, or to a page of the journal.</summary>
    static readonly Dictionary<string, string> WaysTo = new()
    {
        [UIConstants.WINDOW_JOURNAL] = "third_quest",
        [UIConstants.WINDOW_BAG] = "open_bag",
        [UIConstants.POPUP_TASK] = "open_task",
        [UIConstants.WINDOW_SHARE] = "sharing_fue",
        [UIConstants.WINDOW_CUSTOMIZE_BUILDING] = "change_look",
        ["Photos"] = "story_photos",
        ["Friends"] = "journal_friends",
        ["OldPhotos"] = "history_photos",
    };

    /// <summary>Of this run. Off until whoever starts the game for a person says otherwise, so that nothing stops a game that plays itself.</summary>
    public static TutorialMode Mode
    {
        get => mode.Value;
        set => mode.Value = value;
    }

    public static bool AreOn => Mode != TutorialMode.Off && ResourceManager.GetGeneralSettings().FUEShow;

    /// <summary>What the step on the screen waits for; none while no step waits for the player.</summary>
    public static TutorialInput? Expected => Match3Engine.FUEController.fueInProgress?.Expected ?? UIGameFUEWindow.Visible?.Expected;

    /// <summary>None in a level without a player.</summary>
    internal static FUEData? Record => StorageController.Instance?.data?.fueData;

    /// <summary>The player has opened it without a lesson's hand, so nobody needs to show them the way.</summary>
    internal static void CountAsLearnt(string place)
    {
        if (UIGameFUEWindow.Visible is null && WaysTo.TryGetValue(place, out var tutorial)) Record?.SaveFue(tutorial);
    }
}
