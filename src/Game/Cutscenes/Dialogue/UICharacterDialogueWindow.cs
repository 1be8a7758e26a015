namespace Brisvale.Game;

/// <summary>Where the name of the speaker stands.</summary>
public enum DialogueNamePosition
{
    Left = 0,
    Right = 1,
}

/// <summary>Characters speak: a line is typed out, and a button leads on. In a cutscene it is open throughout, and only its panel comes and goes.</summary>
public sealed partial class UICharacterDialogueWindow : UIBaseWindow
{
    /// <summary>Seconds from letter to letter.</summary>
    const float showDialogTextSpeed = 0.01f;

    const float BlipSeconds = 0.07f;

    /// <summary>How far below the picture the speakers wait.</summary>
    const float Depth = 520;

    /// <summary>The end of the next line shows <see cref="FlagObj"/>.</summary>
    public static bool showFlag;

    // Set by the template.

    /// <summary>The two who speak in levels; their callers switch them on.</summary>
    public SceneObject characterImage, secondCharacterImage;

    public Label characterNameTextElement;
    public Label characterNameRightTextElement;
    public SceneObject goCharacterNameLeft;
    public SceneObject goCharacterNameRight;
    public Label dialogueTextElement;
    public SceneObject goAcceptButton;
    public SceneObject goSkipButton;
    public SceneObject FlagObj;
    public UITweenMoveAnimation dialogueAnimation;

    /// <summary>Holds the line.</summary>
    public UiRect speech;

    /// <summary>Darkens what lies behind a speech at the bottom.</summary>
    public SceneObject shade;

    /// <summary>Behind the panel; a tap anywhere on it leads on.</summary>
    public UiGroup veil;

    /// <summary>Seconds from one click of a calm reader to the next.</summary>
    const double Rhythm = 1.2;

    double answeredAt = double.NegativeInfinity;
    Action? _acceptButtonClick;
    DialogueLine line = new("");
    Routine? typing;
    Motion? fade;
    bool isCutScene;

    public bool IsDialoguePanelShown { get; private set; }

    public bool IsTyping => typing is { Running: true };

    public bool WaitsForAccept => _acceptButtonClick != null && IsWindowVisible();

    /// <summary>The dots over whoever speaks; none outside the town.</summary>
    public UIDialogueBubble? DialogueBubble => UIGameWindow.Current is { } hud ? hud.dialogueBubble : null;

    /// <summary>The player has just gone on, and may click once more before the end of the talk is noticed.</summary>
    public static bool IsRhythmOn =>
        UIMainController.Instance.FindWindow(UIConstants.WINDOW_CHARACTER_DIALOGUE) is UICharacterDialogueWindow talk && Clock.Now - talk.answeredAt < Rhythm;

    /// <summary>Made at the first use.</summary>
    public static UICharacterDialogueWindow Current => UIMainController.Instance.GetWindow<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE)!;

    public static string GetLocalizedCharacterName(string character) => Text("CharacterName." + character);

    /// <summary>Opens without panel, in place of all other windows of the HUD.</summary>
    public void OpenCutScene()
    {
        if (UIGameWindow.Current is { } hud) hud.SwitchChildWindow("");
        PlaceSpeech(SpeechPlace.Bottom);
        OpenWindow();
        isCutScene = true;
        Wake();
        goAcceptButton.SetActive(false);
        characterImage.SetActive(false);
        secondCharacterImage.SetActive(false);
    }

    public void HideCutScene() => CloseWindow();

    public override void CloseWindow()
    {
        base.CloseWindow();
        isCutScene = false;
        HideDialoguePanel(immediately: true);
        FlagObj.SetActive(false);
        DestroyDialogueObjects();
    }

    /// <summary>For the next line; nobody speaks yet.</summary>
    public void PlaceSpeech(SpeechPlace place)
    {
        var (at, y) = place switch
        {
            SpeechPlace.Top => ("top", -48),
            SpeechPlace.Center => ("center", 0),
            _ => ("bottom", 44),
        };
        speech.Place(at, new Vector2(0, y));
        shade.SetActive(place == SpeechPlace.Bottom);
        // From wherever it stands, it has to leave the picture.
        dialogueAnimation.toPosition = new Vector2(0, place == SpeechPlace.Bottom ? -Depth : -dialogueAnimation.TargetElement.Size.Y);
    }

    /// <summary>Whether the speech will hide something of that area of the windows' world.</summary>
    public bool Covers(Rect area)
    {
        var place = Rect.Between(Transform.ToLocal(new(area.Min, 0)).AsVector2(), Transform.ToLocal(new(area.Max, 0)).AsVector2());
        // It may still wait outside the picture, and all that slides in with it.
        var slide = dialogueAnimation.TargetElement;
        return speech.AreaIn(slide).Meets(place) || ((UiRect)goCharacterNameLeft.Transform).AreaIn(slide).Meets(place);
    }

    public void ShowDialoguePanel()
    {
        dialogueAnimation.ShowElement(UIAnimationMode.Force);
        ShowVeil(IsDialoguePanelShown = true);
    }

    public void HideDialoguePanel(bool immediately)
    {
        // A panel that is away already would come up again for its exit.
        if (immediately || IsDialoguePanelShown) dialogueAnimation.HideElement(immediately ? UIAnimationMode.Immediate : UIAnimationMode.Force);
        foreach (var portrait in _dialogueObjects.Values) portrait.DoAction(DialogueObjectActionType.Hide, "");
        if (DialogueBubble is { } dots) dots.Hide();
        typing?.Stop();
        HideAcceptButton();
        ShowVeil(IsDialoguePanelShown = false);
    }

    /// <param name="characterName">Of the speaker, as the texts and the town know it.</param>
    /// <param name="textKey">The line, among the dialogues.</param>
    /// <param name="namePosition">The side of the name.</param>
    public void ShowDialogText(string characterName, string textKey, DialogueNamePosition namePosition)
    {
        if (!IsDialoguePanelShown) ShowDialoguePanel();
        if (DialogueBubble is { } dots)
        {
            if (GameController.Instance?.GetCharacterByName(characterName) is { } speaker) dots.Show(speaker, "...");
            else dots.Hide();
        }

        SetNameText(characterName, namePosition);
        typing?.Stop();
        line = new DialogueLine(DialogueLine.Personalize(Text(textKey)));
        typing = Run(Type(namePosition));
    }

    public void SetNameText(string character, DialogueNamePosition namePosition)
    {
        if (!Enum.IsDefined(namePosition)) return;
        var isLeft = namePosition == DialogueNamePosition.Left;
        goCharacterNameLeft.SetActive(isLeft);
        goCharacterNameRight.SetActive(!isLeft);
        (isLeft ? characterNameTextElement : characterNameRightTextElement).Text = GetLocalizedCharacterName(character);
    }

    public void ShowAcceptButton(Action? action)
    {
        _acceptButtonClick = action;
        goAcceptButton.SetActive(true);
        // Where a scene waits without a line, the button is away with the panel.
        veil.Interactable = true;
    }

    public void HideAcceptButton()
    {
        _acceptButtonClick = null;
        goAcceptButton.SetActive(false);
        veil.Interactable = IsDialoguePanelShown;
    }

    /// <summary>The first press shows the whole line, the next one goes on. False when there was nothing to do.</summary>
    public bool OnAcceptedButtonClick()
    {
        if (IsTyping)
        {
            typing!.Stop();
            ShowWholeLine();
            return true;
        }

        answeredAt = Clock.Now;
        var (action, wasShown) = (_acceptButtonClick, goAcceptButton.Active);
        HideAcceptButton();
        action?.Invoke();
        return action != null || wasShown;
    }

    public void AcceptButtonClick() => OnAcceptedButtonClick();

    public override void TryCloseWindowByEscapeButton() => OnAcceptedButtonClick();

    public void OnSkipButtonClick()
    {
        if (CanSkip) ActionManager.Instance!.SkipDialogActions();
    }

    bool CanSkip => isCutScene && ActionManager.IsPlaying && (IsDialoguePanelShown || ActionManager.Instance!.HasTalkAhead());

    protected override void CreateWindow()
    {
        base.CreateWindow();
        FlagObj.SetActive(false);
        HideDialoguePanel(immediately: true);
    }

    protected override void OnTick()
    {
        goSkipButton.SetActive(CanSkip);
        if (!isCutScene) Sleep();
    }

    static string Text(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_DIALOGUES);

    void ShowVeil(bool show)
    {
        veil.Interactable = show;
        fade?.Kill();
        fade = Tween.Value(veil.Alpha, show ? 1 : 0, 0.2f, alpha => veil.Alpha = alpha, veil);
    }

    Steps Type(DialogueNamePosition side)
    {
        using var mouth = new Mouth(SpeakerOn(side));
        var (begin, nextBlip) = (Clock.Now, Clock.Now);
        for (var shown = 1; shown < line.Length; shown = 1 + (int)((Clock.Now - begin) / showDialogTextSpeed))
        {
            dialogueTextElement.Text = line.Typed(shown);
            if (Clock.Now >= nextBlip)
            {
                nextBlip = Clock.Now + BlipSeconds;
                AudioManager.Instance?.PlayUISound("DialogueBlip");
            }

            yield return Wait.Frame;
        }

        ShowWholeLine();
    }

    void ShowWholeLine()
    {
        dialogueTextElement.Text = line.Typed(line.Length);
        if (!showFlag || line.Length == 0) return;
        showFlag = false;
        FlagObj.SetActive(true);
    }

    /// <summary>A portrait talks for as long as this is held.</summary>
    readonly struct Mouth : IDisposable
    {
        readonly MachinePlayer? face;

        public Mouth(MachinePlayer? face)
        {
            this.face = face;
            if (face != null) face.Set("talk", true);
        }

        public void Dispose()
        {
            if (face != null) face.Set("talk", false);
        }
    }
}
