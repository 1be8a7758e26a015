using System.Text;

namespace Brisvale.Game;

/// <summary>Where the name of the speaker stands.</summary>
public enum DialogueNamePosition
{
    Left = 0,
    Right = 1,
}

/// <summary>Characters speak: a line is typed out, and a button leads on.</summary>
public sealed class UICharacterDialogueWindow : UIBaseWindow
{
    /// <summary>Seconds from letter to letter.</summary>
    const float showDialogTextSpeed = 0.01f;

    // Set by the template.

    /// <summary>The picture of whoever speaks first.</summary>
    public SceneObject characterImage;

    public SceneObject secondCharacterImage;
    public Label characterNameTextElement;
    public Label characterNameRightTextElement;
    public SceneObject goCharacterNameLeft;
    public SceneObject goCharacterNameRight;
    public Label dialogueTextElement;
    public SceneObject goAcceptButton;

    readonly StringBuilder typed = new();

    /// <summary>Where the line stands beside the speaker on the left; for the other one it is mirrored.</summary>
    Vector2 linePlace;

    Action? _acceptButtonClick;
    Routine? typing;

    /// <param name="characterName">Of the speaker, as the texts know it.</param>
    /// <param name="textKey">The line, among the dialogues.</param>
    /// <param name="namePosition">The side of the name.</param>
    public void ShowDialogText(string characterName, string textKey, DialogueNamePosition namePosition)
    {
        var isLeft = namePosition == DialogueNamePosition.Left;
        goCharacterNameLeft.SetActive(isLeft);
        goCharacterNameRight.SetActive(!isLeft);
        ((UiRect)dialogueTextElement.Transform).AnchoredPosition = linePlace with { X = isLeft ? linePlace.X : -linePlace.X };
        (isLeft ? characterNameTextElement : characterNameRightTextElement).Text = Text("CharacterName." + characterName);
        // The line stands beside the speaker; the template places it for the one on the left.
        var line = (UiRect)dialogueTextElement.Transform;
        var aside = MathF.Abs(line.AnchoredPosition.X);
        line.AnchoredPosition = line.AnchoredPosition with { X = isLeft ? aside : -aside };
        typing?.Stop();
        typing = Run(Type(TextUtils.ReplaceDialogueTextByUserInput(Text(textKey))));
    }

    public void ShowAcceptButton(Action action)
    {
        _acceptButtonClick = action;
        goAcceptButton.SetActive(true);
    }

    public void HideAcceptButton()
    {
        _acceptButtonClick = null;
        goAcceptButton.SetActive(false);
    }

    public void OpenCutScene() => OpenWindow(); // PENDING(scenes): the panel

    public void HideCutScene() => CloseWindow();

    public void AcceptButtonClick()
    {
        if (_acceptButtonClick is not { } action) return;
        _acceptButtonClick = null;
        goAcceptButton.SetActive(false);
        action();
    }

    public override void TryCloseWindowByEscapeButton() => AcceptButtonClick();

    protected override void CreateWindow()
    {
        linePlace = ((UiRect)dialogueTextElement.Transform).AnchoredPosition;
        base.CreateWindow();
    }

    static string Text(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_DIALOGUES);

    /// <summary>The rest of the line is there from the start, but can't be seen: so no word jumps to the next row.</summary>
    Steps Type(string line)
    {
        for (var shown = 0; shown < line.Length;)
        {
            shown = Math.Min(line.Length, shown + Math.Max(1, (int)(Clock.Delta / showDialogTextSpeed)));
            // A tag appears as a whole.
            if (line.LastIndexOf('<', shown - 1) is >= 0 and var tag && line.IndexOf('>', tag) is var end && end >= shown) shown = end + 1;
            typed.Clear().Append(line, 0, shown).Append("<color=#00000000>").Append(Markup.Plain(line[shown..])).Append("</color>");
            dialogueTextElement.Text = typed.ToString();
            yield return Wait.Frame;
        }
    }
}
