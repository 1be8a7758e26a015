using System.Text.RegularExpressions;

namespace Bench.Pictures;

/// <summary>What the player sees, when it has come to rest and waits for them.</summary>
/// <param name="Place">The quest of a scene, a level, or the town.</param>
/// <param name="What">"talk", "lesson", "board", "town", or the name of a window.</param>
/// <param name="Said">By whom, and the text.</param>
/// <param name="Looks">Of the town's buildings.</param>
readonly record struct Sight(string Place, string What, string Said = "", string Looks = "")
{
    /// <summary>None while something moves, or nothing asks for the player.</summary>
    public static Sight? Now
    {
        get
        {
            if (Tutorials.Expected is not null) return new Sight(Here, "lesson", Lesson);
            return UIMainController.Instance.FindWindow(Inspector.TopWindow) switch
            {
                UICharacterDialogueWindow talk => talk is { WaitsForAccept: true, IsTyping: false } ? new Sight(Here, "talk", Line(talk)) : null,
                null or UIGameWindow or UIMatch3Window or UIMatch3FUEWindow => SceneLoader.IsInLevel ? Board : Town,
                // Its lesson is about to come.
                UIGameFUEWindow => null,
                var window => window.IsWindowCompletelyOpen() ? new Sight(Here, window.nameId) : null,
            };
        }
    }

    static string Here
    {
        get
        {
            if (LevelTry.Current is { } level) return $"{(level.Type == Match3Type.Default ? "level" : level.Key)}{level.Level}";
            if (ActionManager.IsPlaying) return ActionManager.Instance!.StageQueue.FirstOrDefault()?.ParentQuest is { Id.Length: > 0 } quest ? quest.Id : "scene";
            return GameController.Instance is { GameStarted: true } ? "town" : "title";
        }
    }

    static Sight? Board => SessionAssistant.main is { enableUserMoveRound: true } board && board.CanIFinish() ? new Sight(Here, "board") : null;

    static Sight? Town => CalmTown.IsQuiet
        ? new Sight(Here, "town", Looks: string.Join(' ', Walker.Buildings.Select(building => $"{building.CurrentState}{building.CurrentSkin}")))
        : null;

    static string Lesson
    {
        get
        {
            if (UIGameFUEWindow.Visible is { } inTown) return Plain(inTown.textElement);
            return App.Find<UIMatch3FUEWindow>() is { } inLevel ? Plain(inLevel.textElement) : "";
        }
    }

    static string Line(UICharacterDialogueWindow talk)
    {
        var name = talk.goCharacterNameLeft.Active ? talk.characterNameTextElement : talk.characterNameRightTextElement;
        return $"{Plain(name)}: {Plain(talk.dialogueTextElement)}";
    }

    static string Plain(Label label) => label.Host.ActiveInScene ? Regex.Replace(Markup.Plain(label.Text), @"\s+", " ") : "";
}
