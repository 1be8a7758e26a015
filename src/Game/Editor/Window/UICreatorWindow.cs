using System.IO;
using System.Linq;
using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Loads, saves, clears and tries the level of the editor's board. It asks before changes are lost or a file is written over.</summary>
public sealed class UICreatorWindow : Behaviour
{
    // Set by the scene.
    public NumberField inputField;
    public SceneObject ModalWindow;
    public Label ModalDinamicText;

    /// <summary>Only questions have it.</summary>
    public SceneObject cancelButton;

    public SceneObject notSaved;

    /// <summary>Holds the panels with the level's settings.</summary>
    public SceneObject settings;

    // {0} is the level's number, or the text that is none; {1} is what the disk said.
    public string LoadText = "", SaveText = "", PlayText = "", ClearText = "", CloseText = "", EmptyFieldText = "";
    public string NoNumberText = "", NoLevelText = "", NotWrittenText = "", BarePlatesText = "", NoLizardsText = "";
    public string ReplaceText = "", NoSourceText = "", NoGoalText = "";

    /// <summary>{0} is what the level still lacks.</summary>
    public string UnfinishedText = "";

    readonly List<UITaskPanel> panels = [];
    readonly List<NumberField> fields = [];

    /// <summary>What the modal's OK does; none for a message.</summary>
    Action? confirmed;

    /// <summary>The number that the board was loaded from or saved as; 0 for a new one.</summary>
    int shownLevel;

    static CreatorFieldAssistant Board => CreatorFieldAssistant.main;

    /// <summary>The designer closes the program. What isn't saved asks first; who closes it again means it.</summary>
    public static bool AsksBeforeEnd()
    {
        if (App.Find<UICreatorWindow>() is not { } editor || !Board.Ischanged || editor.confirmed == Device.Quit) return false;
        editor.ShowModal(editor.CloseText, Device.Quit);
        return true;
    }

    public void LoadLevel()
    {
        if (ReadLevelNumber() is { } level) AskIfChanged(string.Format(LoadText, level), () => FastLoadLevel(level));
    }

    public void SaveLevel()
    {
        if (ReadLevelNumber() is not { } level) return;
        if (!WouldReplace(level)) AskIfChanged(string.Format(SaveText, level), Save);
        else ShowModal(string.Format(ReplaceText, level), Save);

        void Save()
        {
            if (TakeSettings() && Write(level) && FindGap() is { } gap) Tell(string.Format(UnfinishedText, gap));
        }
    }

    public void ClearLevel() => AskIfChanged(ClearText, () =>
    {
        Board.ClearLevel();
        shownLevel = 0;
        Board.Ischanged = true;
    });

    /// <summary>A level is always played as it is saved.</summary>
    public void PlayLevel()
    {
        if (ReadLevelNumber() is not { } level) return;
        AskIfChanged(string.Format(WouldReplace(level) ? ReplaceText : PlayText, level), () =>
        {
            if (!(Board.Ischanged ? TakeSettings() : FastLoadLevel(level))) return;
            if (FindGap() is { } gap) Tell(gap);
            else if (!Board.Ischanged || Write(level)) LevelTester.Play(level);
        });
    }

    public void DoModalAction()
    {
        var action = confirmed;
        CloseModal();
        action?.Invoke();
    }

    public void CloseModal()
    {
        confirmed = null;
        ModalWindow.SetActive(false);
    }

    protected override void OnEnable()
    {
        CreatorFieldAssistant.OnLoadField += OnLoadField;
        CreatorFieldAssistant.OnPreSaveField += OnPreSaveField;
    }

    protected override void OnDisable()
    {
        CreatorFieldAssistant.OnLoadField -= OnLoadField;
        CreatorFieldAssistant.OnPreSaveField -= OnPreSaveField;
    }

    protected override void OnFirstFrame()
    {
        settings.FindAll(panels);
        settings.FindAll(fields);
        foreach (var field in fields) field.input.onChange.Add(_ => Board.Ischanged = true);
        Board.ClearLevel();
        Board.Ischanged = false;
        if (CreatorFieldAssistant.currentLevel == -1) return;
        inputField.Value = CreatorFieldAssistant.currentLevel;
        LoadLevel();
    }

    protected override void OnLateTick() => notSaved.SetActive(Board.Ischanged);

    void OnLoadField(FieldData data)
    {
        foreach (var panel in panels) panel.SetFromField(data);
    }

    void OnPreSaveField(FieldData data)
    {
        foreach (var panel in panels) panel.SetToField(data);
    }

    /// <summary>None after it has told what is wrong.</summary>
    int? ReadLevelNumber()
    {
        if (inputField.Number is > 0 and var level) return level;
        Tell(inputField.Number is null ? string.Format(NoNumberText, inputField.input.Text) : EmptyFieldText);
        return null;
    }

    bool FastLoadLevel(int level)
    {
        if (!Board.LoadLevel(level)) return Tell(string.Format(NoLevelText, level));
        shownLevel = level;
        Board.Ischanged = false;
        return true;
    }

    /// <summary>Another level has that number.</summary>
    bool WouldReplace(int level) => level != shownLevel && LevelLoadController.HasCreatorLevel(level);

    /// <summary>Without it the level begins, and can't be won or left.</summary>
    string? FindGap() => !Board.Slots.Any(x => x.Data.birth) ? NoSourceText
        : LevelLoadController.GetTasks(Board.fieldData).Count == 0 ? NoGoalText : null;

    /// <summary>From the fields into the level; false after it has told what can't be.</summary>
    bool TakeSettings()
    {
        if (fields.Find(x => x.Number is null) is { } wrong) return Tell(string.Format(NoNumberText, wrong.input.Text));
        if (Board.Slots.Any(x => x is { hasTransporter: true, Data.transporter_idx: 0 })) return Tell(BarePlatesText);
        Board.UpdateFieldData();
        return Board.fieldData.lizardSettings is not null || !Board.Slots.Any(x => x.Data.lizardBirth) || Tell(NoLizardsText);
    }

    bool Write(int level)
    {
        try
        {
            Board.SaveLevel(level);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return Tell(string.Format(NotWrittenText, level, e.Message));
        }

        // The fields show what was taken of them.
        OnLoadField(Board.fieldData);
        shownLevel = level;
        Board.Ischanged = false;
        return true;
    }

    void AskIfChanged(string question, Action action)
    {
        if (Board.Ischanged) ShowModal(question, action);
        else action();
    }

    /// <summary>Gives false, for those who fail with it.</summary>
    bool Tell(string message)
    {
        ShowModal(message, null);
        return false;
    }

    void ShowModal(string text, Action? action)
    {
        confirmed = action;
        ModalDinamicText.Text = text;
        cancelButton.SetActive(action is not null);
        ModalWindow.SetActive(true);
    }
}
