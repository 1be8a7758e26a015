using System.Text.RegularExpressions;

namespace Brisvale.Game;

/// <summary>Asks the player for one line, such as a name.</summary>
public sealed partial class UIUserInputWindow : UIPopupWindow
{
    public Label textElement;
    public TextField inputField;
    public Label placeHolderElement;
    public Picture buttonImage;

    string initialValue = "";

    public void OpenPopup(Action<PopupCallbackParameters>? callback, UserInputPopupParameters parameters)
    {
        UpdateSubmitButtonSprite(inputField.Text);
        placeHolderElement.Text = Language.Get("EnterText", Constants.LOCALIZATION_SHEET_DIALOGUES);
        textElement.Text = parameters.Text;
        OpenPopup(callback, queue: false);
        inputField.Limit = parameters.CharacterLimit;
        inputField.Text = initialValue = parameters.InitialValue ?? "";
        inputField.Mark();
    }

    /// <summary>Answers with the text; an empty one isn't taken.</summary>
    public void OnSubmitButtonClick()
    {
        if (!IsInputValid() || !HasCallback) return;
        CloseWindow(new PopupCallbackParameters { CallbackType = PopupCallbackType.Accepted, CustomData = inputField.Text });
    }

    public override void TryCloseWindowByEscapeButton()
    {
        inputField.Text = initialValue;
        OnSubmitButtonClick();
    }

    /// <summary>A click into the old name marks it; in one that is being written, it sets the caret.</summary>
    public void OnStartInputs()
    {
        if (inputField.Text == initialValue) inputField.Mark();
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        UpdateSubmitButtonSprite(inputField.Text);
        inputField.onChange.Add(UpdateSubmitButtonSprite, this);
        inputField.Filter = OnValidateInput;
    }

    bool IsInputValid() => inputField.Text.Length > 0;

    void UpdateSubmitButtonSprite(string text) => buttonImage.Color = IsInputValid() ? Rgba.White : new Rgba(0.5f, 0.5f, 0.5f);

    /// <summary>A name neither begins with a space nor holds two in a row.</summary>
    static char OnValidateInput(string text, int index, char character)
    {
        var candidate = text.Insert(index, character.ToString());
        return FirstNoSpace().IsMatch(candidate) && !MultipleSpaces().IsMatch(candidate) ? character : '\0';
    }

    [GeneratedRegex("^[^ ]")]
    private static partial Regex FirstNoSpace();

    [GeneratedRegex("[ ]{2,}")]
    private static partial Regex MultipleSpaces();
}
