using System.Runtime.CompilerServices;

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
    static readonly ConditionalWeakTable<App, StrongBox<TutorialMode>> Modes = [];

    /// <summary>Of this run. Off until whoever starts the game for a person says otherwise, so that nothing stops a game that plays itself.</summary>
    public static TutorialMode Mode
    {
        get => Modes.GetOrCreateValue(App.Current).Value;
        set => Modes.GetOrCreateValue(App.Current).Value = value;
    }

    public static bool AreOn => Mode != TutorialMode.Off && ResourceManager.GetGeneralSettings().FUEShow;

    /// <summary>What the step on the screen waits for; none while no step waits for the player.</summary>
    public static TutorialInput? Expected => Match3Engine.FUEController.fueInProgress?.Expected ?? UIGameFUEWindow.Visible?.Expected;

    /// <summary>None in a level without a player.</summary>
    internal static FUEData? Record => StorageController.Instance?.data?.fueData;
}
