/*
 * Reads what a tester has chosen or typed and applies it to the running game. OnFirstFrame fills
 * the lists; a chosen row writes its text into a caption, and the button methods read that caption
 * back, so the captions hold the state of the choice. IsChosen and TryRead check the input before
 * anything is changed and explain a refusal in the message line. The cheats for currency and lives
 * end in Save, which stores the record and then reports.
 */
using System.Globalization;
using System.Linq;
using BackOfficeSDK;
using Match3Engine.Builder.Resource;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The cheats of the test build. What it can't do it tells in one line, and then changes nothing.</summary>
public sealed partial class TestPopup : Behaviour
{
    // The captions while nothing is chosen.
    const string NoSeries = "Match3Type";
    /// <summary>
    /// IsChosen compares the caption with this text, so the template must show exactly this before
    /// a choice. An empty caption does count as chosen, because the list of keys has an empty row.
    /// </summary>
    const string NoKey = "Match3Key";
    const string NoCurrency = "CurrencyType";
    const string NoPlan = "Chip Plan";

    // Set by the template.
    public Label match3TypeText, match3KeyText, currencyText, musicText, savesText, fueText;
    public TestDropDown match3TypeDropDown, match3KeyDropDown, currencyDropDown, musicDropDown, savesDropDown, fueDropDown;
    public TestLoadSaveButton loadSaveButton;
    public TextField match3LevelInput, currencyInput, maxZoomCameraInput, timeInput;
    public Toggle infiniteLives;
    public Label message;

    static GameController Game => GameController.Instance!;

    static ProgressData Progress => Game.GetProgress();

    public void Close() => Host.SetActive(false);

    public void SetCurrency()
    {
        // Zero is allowed here, so a currency can be emptied.
        if (!IsChosen(currencyText, NoCurrency, "a currency") || !TryRead(currencyInput, least: 0, out var amount)) return;
        Game.SetCurrency(amount, Enum.Parse<SoftCurrencyType>(currencyText.Text));
        Save($"{currencyText.Text}: {amount}");
    }

    /// <summary>Chooses the pictures of the plain chips.</summary>
    public void SetMusic()
    {
        if (!IsChosen(musicText, NoPlan, "a plan")) return;
        // The plan goes into the preferences, not the player's record, so Prefs.Save stores it and
        // Save isn't needed.
        Prefs.Set("SimpleChipPlan", (int)Enum.Parse<SimpleChipPlan>(musicText.Text));
        Prefs.Save();
        message.Text = $"Chip plan: {musicText.Text}";
    }

    public void SetSaveButton()
    {
        // Runs after a row of the saves list has set the caption. If no snapshot has that name,
        // the button keeps the one it had.
        if (SaveSnapshots.Find(savesText.Text) is { } snapshot) loadSaveButton.SetSave(snapshot);
    }

    public void SetSceneFUE()
    {
        if (!UIGameFUEWindow.HasFUE(fueText.Text) || !Tutorials.AreOn)
        {
            message.Text = Tutorials.AreOn ? "Choose a tutorial first." : "Tutorials are off.";
            return;
        }

        // The tutorial is shown last, since closing the windows after it could take it away again.
        Close();
        UIMainController.Instance.CloseAllWindowByEscape();
        UIGameFUEWindow.Show(fueText.Text);
    }

    public void ResetAllFUE()
    {
        StorageController.Instance!.data.fueData.ResetAllFue();
        message.Text = "All tutorials will be shown again.";
    }

    public void SetMaxCameraZoom()
    {
        var view = CameraController.Instance!;
        // TryParse also accepts "NaN" and "Infinity", and NaN would pass the comparison with the
        // minimum, hence IsFinite. The lower bound keeps the maximum from falling below the
        // minimum: if that is 3, then "2.9" is refused and "3" is taken.
        if (!float.TryParse(maxZoomCameraInput.Text, CultureInfo.InvariantCulture, out var size) || !float.IsFinite(size) || size < view.minOrthographicSize)
        {
            message.Text = $"\"{maxZoomCameraInput.Text}\" is no number from {view.minOrthographicSize:0.0} up.";
            return;
        }

        view.maxOrthographicSize = view.maxOrthographicSizeTouch = size;
        maxZoomCameraInput.Text = "";
        message.Text = $"The camera draws back to {size}.";
    }

    public void ClearKey()
    {
        GlobalStorageController.Instance.LocalStorage.ClearKeyChain();
        message.Text = "The stored key is gone.";
    }

    /// <summary>The game follows the saved times in every frame, so the switch sets those: it gives one day.</summary>
    public void OnInfiniteLivesToggleChanged()
    {
        // Ends the call when the switch only follows the game, as after OnEnable or
        // UseInfinityLives set its value; going on would replace the time just given by a whole
        // day.
        if (infiniteLives.Value == Game.IsInfiniteLives) return;
        if (infiniteLives.Value) Game.UseInfinityLives(DateTimeUtils.SECONDS_IN_DAY);
        else (Progress.InfinityLivesStartTime, Progress.InfinityLivesFinishTime, Game.IsInfiniteLives) = (0, 0, false);
        Save(infiniteLives.Value ? "Unlimited lives for a day." : "Lives count again.");
    }

    public void UseInfinityLives()
    {
        if (!TryRead(timeInput, least: 1, out var seconds)) return;
        Game.UseInfinityLives(seconds);
        // Set after the game has its time, so that the handler of the switch can find both in
        // agreement.
        infiniteLives.Value = true;
        Save($"Unlimited lives for {Game.GetInfinityLivesTimeLeft()} seconds.");
    }

    public void SetVarnGamesLogs(bool isOn) => QuilletsBackofficeAnalyticsSystem.Instance?.LogEnable = isOn;

    protected override void OnEnable()
    {
        message.Text = "";
        // Lives may have changed while the popup was closed, so the switch is brought up to date
        // at each opening.
        infiniteLives.Value = Game.IsInfiniteLives;
    }

    protected override void OnFirstFrame()
    {
        var series = Progress.additionalMatch3Levels;
        // Several series may share a type or a key; SetOptions drops the repeats. Entries (A, x)
        // and (A, y) give the types Default and A, and the keys "", x and y.
        match3TypeDropDown.SetOptions([nameof(Match3Type.Default), .. series.Select(x => x.type.ToString())], match3TypeText);
        match3KeyDropDown.SetOptions(["", .. series.Select(x => x.key)], match3KeyText);
        currencyDropDown.SetOptions(Enum.GetNames<SoftCurrencyType>(), currencyText);
        // Without the resource the list of plans just stays empty.
        var plans = ResourceManager.GetResource<SimpleChipResources>("Match3/SimpleChipResources")?.chipSpriteByIdAndPlan ?? [];
        musicDropDown.SetOptions(plans.Select(x => x.GetPlan().ToString()), musicText);
        savesDropDown.SetOptions(SaveSnapshots.Names, savesText, SetSaveButton);
        fueDropDown.SetOptions(UIGameFUEWindow.Names, fueText);
    }

    /// <summary>
    /// Callers join the checks with ||, so the first missing choice is the one reported.
    /// </summary>
    bool IsChosen(Label caption, string none, string what)
    {
        if (caption.Text == none) message.Text = $"Choose {what} first.";
        return caption.Text != none;
    }

    /// <summary>
    /// With a least of 1, an empty field, "abc", "0" and "3000000000", which overflows an int, are
    /// all refused. After a refusal the number may still hold what was typed, such as 0, and must
    /// not be used.
    /// </summary>
    bool TryRead(TextField field, int least, out int number)
    {
        if (int.TryParse(field.Text, out number) && number >= least) return true;
        message.Text = $"\"{field.Text}\" is no whole number from {least} up.";
        return false;
    }

    /// <summary>
    /// The message comes after SaveAll, so it isn't shown if saving throws.
    /// </summary>
    void Save(string done)
    {
        StorageController.Instance!.SaveAll(fromMatch3: false);
        message.Text = done;
    }
}
