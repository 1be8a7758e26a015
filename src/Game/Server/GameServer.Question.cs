using Match3Engine;

namespace Brisvale.Game;

/// <summary>What only the player can know.</summary>
public sealed partial class GameServer
{
    UISavesResolver? question;

    /// <summary>The player has to choose between two records.</summary>
    public bool IsAskingForSave => question != null && question.IsWindowVisible();

    /// <param name="texts">Tell what it is about.</param>
    /// <param name="here">Stands on the left.</param>
    /// <param name="other">Stands on the right.</param>
    /// <param name="isLeft">Gets whether the left one was chosen; no value when the window is closed without an answer. It stays open until that is carried out.</param>
    Steps Ask(BaseResolverBehaviour texts, SaveUserData here, SaveUserData other, Answer<bool?> isLeft)
    {
        // A level lays talk, lessons and its result over whatever is open. While it is played, it pauses for the question.
        // Who is signing in waits for it, and can't leave the level before.
        while (!texts.MayBeClosed && SceneLoader.IsInLevel && LevelTry.Current is not { MayPause: true }) yield return Wait.Frame;
        question = UIMainController.Instance.GetWindow<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER);
        if (question == null) yield break;
        question.OpenWindow();
        question.Show(texts, here, other);
        question.SelectCallBack = left => isLeft.Take(left);
        yield return Wait.Until(() => isLeft.Value is not null || !IsAskingForSave);
    }

    void CloseQuestion()
    {
        if (IsAskingForSave) question!.CloseWindow();
        question = null;
    }
}
