using System.Globalization;
using System.Linq;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>What the keeper and the bear say before and after a new level.</summary>
public static class LevelDialogue
{
    const string Keeper = "warden";
    const string Bear = "bear";
    const float RestBefore = 0.2f;

    /// <summary>The key of what the keeper says.</summary>
    public static string KeeperLine(int level, StartOrEnd moment) => string.Create(CultureInfo.InvariantCulture, $"warden.{level}{(int)moment}");

    /// <summary>The key of what the bear answers.</summary>
    public static string BearLine(int level) => string.Create(CultureInfo.InvariantCulture, $"bear.{level}");

    /// <summary>Ends when the player has read all lines; at once where nobody speaks.</summary>
    public static Steps Play(int level, StartOrEnd moment)
    {
        var type = TypeOf(level, moment);
        if (type == DialogueType.Null || !UIMainController.HasInstance) yield break;
        if (UIMainController.Instance.GetWindow<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE) is not { } window) yield break;

        yield return Wait.Held(SessionAssistant.main.CanIFinish, RestBefore);
        var isRead = false;
        Func<bool> read = () => isRead;
        void Say(string who, string key, DialogueNamePosition side)
        {
            isRead = false;
            window.characterImage.SetActive(who == Keeper);
            window.secondCharacterImage.SetActive(who == Bear);
            window.ShowDialogText(who, key, side);
            window.ShowAcceptButton(() => isRead = true);
        }

        HUDController.HideAllLinnet();
        window.PlaceSpeech(moment == StartOrEnd.Start ? FindClearPlace(window) : SpeechPlace.Bottom);
        window.OpenWindow();
        Say(Keeper, KeeperLine(level, moment), DialogueNamePosition.Left);
        yield return Wait.Until(read);
        if (type == DialogueType.TwoPerson)
        {
            yield return Wait.Seconds(0.25f);
            Say(Bear, BearLine(level), DialogueNamePosition.Right);
            yield return Wait.Until(read);
        }

        window.CloseWindow();
        HUDController.ShowWin();
        if (moment == StartOrEnd.Start && StorageController.Instance is { } storage) storage.Progress.HeardLevel = level;
    }

    /// <summary>The one that hides the fewest pieces other than plain fruit: it is these that are spoken of.</summary>
    static SpeechPlace FindClearPlace(UICharacterDialogueWindow window)
    {
        var cells = FieldAssistant.main.allSlots;
        // A basket hangs below its cell.
        Rect[] pieces = [.. cells.Where(static x => !x.IsPlain).Select(Core), .. cells.Select(static x => x.GetCollector()).OfType<Collector>().Select(Core)];
        var (clearest, fewest) = (SpeechPlace.Bottom, int.MaxValue);
        // Of equals, the first one.
        foreach (var place in (SpeechPlace[])[SpeechPlace.Bottom, SpeechPlace.Top, SpeechPlace.Center])
        {
            window.PlaceSpeech(place);
            var hidden = pieces.Count(window.Covers);
            if (hidden < fewest) (clearest, fewest) = (place, hidden);
        }

        return clearest;
    }

    /// <summary>Of a piece that can be seen but for its edge, enough is in sight.</summary>
    static Rect Core(Component piece)
    {
        var half = new Vector3(0.2f, 0.2f, 0);
        Vector3 Place(Vector3 offset) => LevelWindows.FromBoard(piece.Transform.Position + offset);
        return Rect.Between(Place(-half).AsVector2(), Place(half).AsVector2());
    }

    /// <summary>Who tries again has heard what is said before the level.</summary>
    static DialogueType TypeOf(int level, StartOrEnd moment)
    {
        var isHeard = moment == StartOrEnd.Start && StorageController.Instance?.Progress.HeardLevel == level;
        var isNew = LevelTry.Current is { IsFirstWin: true } && !LevelTester.IsTesting && !isHeard;
        if (LevelLoadController.Match3Type != Match3Type.Default || !isNew && !ResourceManager.GetGeneralSettings().NPCDialogueForceShow)
            return DialogueType.Null;
        return ResourceManager.GetDialogueResource()?.GetDialogueType(level, moment) ?? DialogueType.Null;
    }
}
