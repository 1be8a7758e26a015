using System.Globalization;
using System.Xml;

namespace Brisvale.Game;

/// <summary>The texts of the current language, by sheet and key.</summary>
public static class Language
{
    const string Folder = "Languages/";
    public const string LastLanguage = "Tolv_lastLanguage";

    /// <summary>The languages that the game offers, in the order of its menu.</summary>
    static readonly LanguageCode[] languageFilter =
    [
        LanguageCode.EN, LanguageCode.DE, LanguageCode.ES, LanguageCode.FR, LanguageCode.ID, LanguageCode.IT, LanguageCode.JA, LanguageCode.KO,
        LanguageCode.NO, LanguageCode.PT, LanguageCode.PT_BR, LanguageCode.RU, LanguageCode.TR, LanguageCode.ZH_CN, LanguageCode.ZH_TW,
    ];

    static readonly List<LanguageCode> availableLanguages = [];
    static Dictionary<string, Dictionary<string, string>> currentEntrySheets = [];
    static List<string> sheetTitles = [];
    static LanguageCode currentLanguage;
    static PluralisationForms currentPf = new("");
    static App? startedFor;
    static TextAsset? firstSheetRead;

    static Action? successSwitch;

    /// <summary>The texts of another language are there, or those of the same one were read again.</summary>
    public static event Action OnSuccessSwitch
    {
        add
        {
            Start();
            successSwitch += value;
        }
        remove => successSwitch -= value;
    }

    /// <summary>The player didn't wait for the download that a language needs.</summary>
    public static event Action? OnAbortSwitch;

    public static IReadOnlyList<LanguageCode> Offered => languageFilter;

    public static PluralisationForms CurrentPf
    {
        get
        {
            Start();
            return currentPf;
        }
    }

    public static LanguageCode CurrentLanguage()
    {
        Start();
        return currentLanguage;
    }

    /// <summary>A missing key shows itself between marks; a missing sheet gives no text.</summary>
    public static string Get(string key, string sheetTitle)
    {
        Start();
        if (!currentEntrySheets.TryGetValue(sheetTitle, out var sheet))
        {
            Log.Error($"The sheet with title \"{sheetTitle}\" does not exist!");
            return "";
        }

        if (sheet.TryGetValue(key, out var text)) return text;
        Log.Warning($"the sheet {sheetTitle} has no text \"{key}\"");
        return $"#!#{key}#!#";
    }

    public static string Get(string key) => Get(key, FirstSheet);

    /// <summary>A text with values in its places. One that has places for more is shown as it is.</summary>
    public static string Format(string key, string sheetTitle, params object[] values)
    {
        var text = Get(key, sheetTitle);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException e)
        {
            Log.Error($"the text \"{key}\" of the sheet {sheetTitle} can't take its {values.Length} values: {e.Message}");
            return text;
        }
    }

    public static bool Has(string key, string sheetTitle)
    {
        Start();
        return currentEntrySheets.TryGetValue(sheetTitle, out var sheet) && sheet.ContainsKey(key);
    }

    public static bool Has(string key) => Has(key, FirstSheet);

    /// <summary>The texture of that name for the current language, if it has one.</summary>
    public static Texture? GetAsset(string name) => Assets.Load<Texture>($"{Folder}Assets/{CurrentLanguage()}/{name}");

    /// <summary>Whether its texts exist and the game offers it.</summary>
    public static bool IsLanguageAvailable(LanguageCode code)
    {
        Start();
        return availableLanguages.Contains(code) && Array.IndexOf(languageFilter, code) >= 0;
    }

    /// <summary>Those with texts.</summary>
    public static IReadOnlyList<LanguageCode> GetLanguages()
    {
        Start();
        return availableLanguages;
    }

    /// <param name="code">The language to read.</param>
    /// <param name="ignoreCurrent">Reads the texts again when it is the current one already.</param>
    public static bool SwitchLanguage(LanguageCode code, bool ignoreCurrent)
    {
        Start();
        if (code == currentLanguage && !ignoreCurrent) return false;
        if (IsLanguageAvailable(code))
        {
            if (TextStyleAtlassesSettings.NeedToLoadAtlasses(code)) SwitchAfterDownload(code);
            else DoSwitchLanguage(code);
            return true;
        }

        Log.Error($"Could not switch from language {currentLanguage} to {code}");
        return false;
    }

    /// <summary>Whether a download has replaced the files since they were read.</summary>
    public static bool HasNewerSheets() => ResourceManager.GetLanguageFile(FileOf(CurrentLanguage(), FirstSheet)) != firstSheetRead;

    /// <summary>A language asked for by its code's text is always English.</summary>
    public static bool SwitchLanguage(string langCode) => SwitchLanguage(LanguageCode.EN, ignoreCurrent: false);

    /// <summary>Goes back to the language of a save, if the game still has it.</summary>
    public static void Restore(LanguageCode code)
    {
        if (IsLanguageAvailable(code) && SwitchLanguage(code, ignoreCurrent: false)) OnLanguageSwitch();
    }

    /// <summary>Tells everybody who shows texts, also what is switched off.</summary>
    public static void OnLanguageSwitch()
    {
        var found = new List<ILocalize>();
        App.FindAll(found, inactive: true);
        foreach (var x in found)
            if (!EngineObject.IsAbsent(x))
                x.OnLanguageSwitch();
    }

    static string FirstSheet
    {
        get
        {
            Start();
            return sheetTitles.Count > 0 ? sheetTitles[0] : "";
        }
    }

    /// <summary>Begins in English, whatever was chosen before.</summary>
    static void Start()
    {
        if (ReferenceEquals(startedFor, App.Current)) return;
        startedFor = App.Current;
        currentLanguage = LanguageCode.N;
        currentEntrySheets = [];
        currentPf = new PluralisationForms("");
        successSwitch = null;
        sheetTitles = ResourceManager.GetResource<LocalizationSettings>(Folder + "LocalizationSettings")?.sheetTitles ?? [];
        FindLanguages();
        if (availableLanguages.Contains(LanguageCode.EN)) DoSwitchLanguage(LanguageCode.EN);
        else Log.Error($"Please verify that you have the file: Resources/{Folder}{LanguageCode.EN}");
    }

    static void FindLanguages()
    {
        availableLanguages.Clear();
        if (sheetTitles.Count == 0)
        {
            Log.Error("None available");
            return;
        }

        foreach (var code in Enum.GetValues<LanguageCode>())
            if (Assets.Has<TextAsset>(FileOf(code, sheetTitles[0])))
                availableLanguages.Add(code);
    }

    /// <summary>The language's font comes first, and the player may give up waiting for it.</summary>
    static void SwitchAfterDownload(LanguageCode code)
    {
        const string pack = Constants.ADDITIVE_LANGUAGES_BUNDLE_NAME;
        if (AssetBundlesLoader.IsAssetBundleLoaded(pack))
        {
            Switch();
            return;
        }

        var popup = UIMainController.Instance.GetWindow<UIServiceDownloadPopup>(UIConstants.POPUP_SERVICE_DOWNLOAD)!;
        popup.OpenPopup(Answered, Get("DownloadLanguagePackContent"), null, Get("Cancel"));
        popup.SetProgress(() => AssetBundlesLoader.GetBundleLoadingProgress(pack));
        AssetBundlesLoader.LoadAssetBundleWithCallback(pack, necessaryLoad: false, popup.OnAcceptButtonClick);

        void Switch()
        {
            TextStyleAtlassesSettings.TryLoadAtlasses(code);
            DoSwitchLanguage(code);
        }

        void Answered(PopupCallbackParameters answer)
        {
            if (answer.CallbackType == PopupCallbackType.Accepted)
            {
                Switch();
                return;
            }

            AssetBundlesLoader.AbortAssetBundle(pack);
            OnAbortSwitch?.Invoke();
        }
    }

    static void DoSwitchLanguage(LanguageCode code)
    {
        // All is read before anything changes, so that nobody meets half a language.
        var sheets = new Dictionary<string, Dictionary<string, string>>();
        foreach (var title in sheetTitles) sheets[title] = ReadSheet(FileOf(code, title));
        Prefs.Set(LastLanguage, code.ToString());
        firstSheetRead = ResourceManager.GetLanguageFile(FileOf(code, FirstSheet));
        currentLanguage = code;
        currentEntrySheets = sheets;
        currentPf = new PluralisationForms(Get(Constants.LOCALIZATION_SERVICE_KEY_PLURAL_FORMS, Constants.LOCALIZATION_SHEET_COMMON));
        EventHelper.SafeCall(successSwitch);
    }

    static string FileOf(LanguageCode code, string title) => $"{Folder}{code}_{title}";

    /// <summary>One that a download lacks or has spoilt is the built-in one; without that, it is empty.</summary>
    static Dictionary<string, string> ReadSheet(string file) =>
        Parse(ResourceManager.GetLanguageFile(file), file) ?? Parse(Assets.Load<TextAsset>(file), file) ?? [];

    static Dictionary<string, string>? Parse(TextAsset? sheet, string file)
    {
        if (sheet is not { Text.Length: > 0 }) return null;
        try
        {
            var texts = new Dictionary<string, string>();
            foreach (var (key, text) in LanguageSheet.Read(sheet.Text)) texts[key] = text;
            return texts;
        }
        catch (XmlException e)
        {
            Log.Error($"{file}: {e.Message}");
            return null;
        }
    }
}
