using System.Globalization;
using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Shows two records side by side. The answer has to be confirmed.</summary>
public sealed class UISavesResolver : UIPopupWindow
{
    public Label titleText;
    public Label descriptionText;
    public Label currentLevelText;
    public Label currentCoinsText;
    public Label serverLevelText;
    public Label serverCoinsText;
    public Label currentPlayedText;
    public Label serverPlayedText;

    /// <summary>Over the figures of the two saves, here and in the question.</summary>
    public TMPLocalize localTitle, chosenLocalTitle, serverTitle, chosenServerTitle;

    public TMPLocalize questionText;
    public UIAskForSavesResolvePopup askForSavesResolvePopup;
    public SceneObject closeButton;

    /// <summary>True takes the left one. Whoever hears it carries it out, and then closes the window: its report has the figures after that.</summary>
    public Action<bool>? SelectCallBack;

    TrackUnsyncData report = new();
    BaseResolverBehaviour occasion = new OnStartResolverBehaviour();

    /// <summary>The level that waits for the answer.</summary>
    LevelTry? paused;

    // Not the game's record: the window also opens before there is a town, and closes before the town has the chosen one.
    static ProgressData Local => GlobalStorageController.Instance.LocalStorage.GetLocalSaves().progressData;

    static int MaterialsLevel => Local.GetMatch3Data(AnalyticsConstants.MATERIALS_KEY, Match3Type.Additional).level;

    static Dictionary<int, int> Currencies => Local.Currency.ToDictionary(x => (int)x.Key, x => x.Value);

    public override void OpenWindow()
    {
        base.OpenWindow();
        report = new TrackUnsyncData { levelIdOld = Local.Match3Level, levelMatIdOld = MaterialsLevel, currencyOld = Currencies };
        AnalyticsController.Instance?.NewUserEvent("ServerDataFounded");
    }

    public void Show(BaseResolverBehaviour occasion, SaveUserData here, SaveUserData there)
    {
        var (local, server) = (here.progressData, there.progressData);
        this.occasion = occasion;
        closeButton.SetActive(occasion.MayBeClosed);
        PreventWindowEscape(!occasion.MayBeClosed);
        titleText.Text = Language.Get(occasion.GetTitleTextKey(), Constants.LOCALIZATION_SHEET_COMMON);
        descriptionText.Text = Language.Get(occasion.GetDescTextKey(), Constants.LOCALIZATION_SHEET_COMMON);
        Change(localTitle, occasion.GetLocalTextKey());
        Change(chosenLocalTitle, occasion.GetLocalTextKey());
        Change(serverTitle, occasion.GetServerTextKey());
        Change(chosenServerTitle, occasion.GetServerTextKey());
        (currentLevelText.Text, currentCoinsText.Text) = (local.Match3Level.ToString(), TextUtils.WithThousands(local.SavedCoins));
        (serverLevelText.Text, serverCoinsText.Text) = (server.Match3Level.ToString(), TextUtils.WithThousands(server.SavedCoins));
        (currentPlayedText.Text, serverPlayedText.Text) = (Describe(here, there), Describe(there, here));
    }

    public void SelectCurrentGame()
    {
        ShowLocal();
        Ask(stayCurrentSaves: true);
    }

    public void SelectServerSaves()
    {
        ShowServers();
        Ask(stayCurrentSaves: false);
    }

    public override void CloseWindow()
    {
        SelectCallBack = null;
        if (askForSavesResolvePopup.IsWindowVisible()) askForSavesResolvePopup.CloseWindow();
        base.CloseWindow();
        paused.OrNull()?.Resume();
        paused = null;

        (report.levelIdNew, report.levelMatIdNew, report.currencyNew) = (Local.Match3Level, MaterialsLevel, Currencies);
        report.isDepositor = Reported.IsDepositor;
        AnalyticsController.Instance?.TrackUnsync(report);
    }

    /// <summary>It may come over a level, or one may begin behind it. The board would take the clicks.</summary>
    protected override void OnTick()
    {
        if (!IsWindowVisible() || LevelTry.Current is not { IsPaused: false, MayPause: true } level) return;
        level.Pause();
        paused = level;
    }

    /// <summary>When it was played last, and what neither level nor coins tell. Empty for a town that has yet to begin.</summary>
    static string Describe(SaveUserData save, SaveUserData other)
    {
        var notes = new List<string>();
        // Not when it was only open.
        if (save.progressData.earned.time is not 0 and var time)
            notes.Add(RewardTexts.Get("SavesResolver.Played", (DateTimeUtils.UnixTimeToDateTime(time) + Clock.LocalOffset).ToString("d MMM, HH:mm", CultureInfo.InvariantCulture)));
        if (save.iapData.HasMoreThan(other.iapData)) notes.Add(RewardTexts.Get("SavesResolver.Bought"));
        return string.Join('\n', notes);
    }

    static void Change(TMPLocalize text, string key)
    {
        text.SetTextKey(key, Constants.LOCALIZATION_SHEET_COMMON);
        text.UpdateLocalizedText();
    }

    void ShowLocal()
    {
        askForSavesResolvePopup.localPlayedText.Text = currentPlayedText.Text;
        askForSavesResolvePopup.ActivateSavePanelLocal(true, currentCoinsText.Text, currentLevelText.Text);
    }

    void ShowServers()
    {
        askForSavesResolvePopup.serverPlayedText.Text = serverPlayedText.Text;
        askForSavesResolvePopup.ActivateSavePanelServer(true, serverCoinsText.Text, serverLevelText.Text);
    }

    void Ask(bool stayCurrentSaves)
    {
        Change(questionText, occasion.GetQuestionTextKey(stayCurrentSaves));
        askForSavesResolvePopup.OpenPopup(answer =>
        {
            if (answer.CallbackType != PopupCallbackType.Accepted) return;
            AnalyticsController.Instance?.NewUserEvent(stayCurrentSaves ? "KeepLocal" : "UseServer");
            SelectCallBack?.Invoke(stayCurrentSaves);
            SelectCallBack = null;
        });
    }
}
