using Match3Engine;

namespace Brisvale.Game;

/// <summary>What only the player can know.</summary>
public sealed partial class GameServer
{
    UISavesResolver? question;

    /// <summary>
    /// In the vault while a guest is asked, or somebody signs out; then it names the town that they leave. It goes when that is on the disk, or with
    /// a sign-out there, and not with the game.
    /// </summary>
    static string OpenQuestion => ServerKeys.Of("question");

    /// <summary>The player has to choose between two records.</summary>
    public bool IsAskingForSave => question != null && question.IsWindowVisible();

    /// <summary>An earlier run has ended before an answer or in the middle of a sign-out, and somebody else may sit here now: the start signs them out.</summary>
    public static bool WasQuestionLeftOpen => Vault.Get(OpenQuestion) is not null;

    /// <param name="texts">Tell what it is about.</param>
    /// <param name="other">What may take the place of the present town.</param>
    /// <param name="isGuest">Who has signed in may be gone at the next start.</param>
    /// <param name="stays">Gets whether the present town does. The window stays open until that is carried out.</param>
    Steps Ask(BaseResolverBehaviour texts, SaveUserData other, bool isGuest, Answer<bool?> stays)
    {
        // A level lays talk, lessons and its result over whatever is open. While it is played, it pauses for the question.
        while (SceneLoader.IsInLevel && LevelTry.Current is not { MayPause: true }) yield return Wait.Frame;
        question = UIMainController.Instance.GetWindow<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER);
        if (question == null) yield break;
        // Their own town may have come already: nor does that one stay without a word.
        if (isGuest) Vault.Set(OpenQuestion, IsTownOf(_accountData.Names) == true ? LocalStorage.GetLocalSaves().progressData.town : "open");
        question.OpenWindow();
        question.Show(texts, LocalStorage.GetLocalSaves(), other);
        question.SelectCallBack = stay => stays.Take(stay);
        yield return Wait.Until(() => stays.Value is not null || !IsAskingForSave);
    }

    /// <summary>The answer is carried out.</summary>
    void EndQuestion()
    {
        Vault.Delete(OpenQuestion);
        CloseQuestion();
    }

    void CloseQuestion()
    {
        if (IsAskingForSave) question!.CloseWindow();
        question = null;
    }
}
