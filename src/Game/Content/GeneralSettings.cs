using Match3Engine;

namespace Brisvale.Game;

/// <summary>The settings of the build. An empty address means that there is no such server, and nothing is sent.</summary>
public sealed class GeneralSettings : DataAsset
{
    /// <summary>How much the generation counts in the number of the content.</summary>
    const int BUNDLE_VERSION_ITERATION = 10;

    /// <summary>Ciphers the local save, 16 lower-case letters and digits. Saves of players depend on it: it must never change.</summary>
    public string passPhrase = "";

    /// <summary>The cipher's first block, 16 characters. It must never change either.</summary>
    public string initVector = "";

    /// <summary>Signs what is sent to the game server, 128 letters and digits.</summary>
    public string signingKey = "";

    /// <summary>What the made-up player of a test build shows the server.</summary>
    public string DebugActoken = "";

    public string geolocationUrl = "";
    public string geolocationKey = "";
    public string termsUrl = "";
    public string downloadUrl = "";

    /// <summary>Through which this build is given out; the server is told.</summary>
    public string channel = "desktop";

    /// <summary>Our page that leads on to the store and to the social pages.</summary>
    public string redirectUrl = "";

    public string supportMail = "";
    public string privacyUrl = "";

    public bool DontEncryptLocalSaves;

    /// <summary>Set by the server while the game runs.</summary>
    public bool serverDebugMode;

    /// <summary>Set by the server while the game runs.</summary>
    public bool serverTestMode;

    public bool _debugMode;
    public bool _npcDialogueForceShow;
    public bool _fueShow;
    public bool _enableBotUI;
    public bool _useResourcesLevels;
    public bool _useLocalResources;
    public bool _levelDodTest;
    public bool _enableSimpleChipSwitch;

    /// <summary>Seconds after which an unused download may go.</summary>
    [Within(0, int.MaxValue)] public int cacheExpirationDelay;

    public MajorBundleVersion majorBundleVersion = MajorBundleVersion.Production;
    [Within(1, 10_000)] public int bundleVersion;

    /// <summary>The build number.</summary>
    public string androidVersionCode = "";

    public string iosBuildNumber = "";
    public string webglBuildNumber = "";

    /// <summary>By the value of Environment.</summary>
    public string[] serverBaseUrls = ["", "", "", "", "", ""];

    public string serverTestBaseUrls = "";

    /// <summary>By the value of Environment.</summary>
    public string[] abBaseUrls = ["", "", "", "", "", ""];

    public Environment environment = Environment.Production;
    public string newUserName = "";

    // Levels of the main series at which features open.
    [Names(typeof(Level))] public int facebookOpenLevel;
    [Names(typeof(Level))] public int DialogWelcomRepeatLevel;
    [Names(typeof(Level))] public int WinningStreakOpenLevel;
    [Names(typeof(Level))] public int BagOpenLevel;
    [Names(typeof(Level))] public int TurnplateOpenLevel;
    [Names(typeof(Level))] public int FireworkOpenLevel;
    [Within(1, 1000)] public int FireworkShowMinRankItem;

    /// <summary>The last level that there is.</summary>
    [Within(1, 10_000)] public int MaxLevelLimit;

    [Names(typeof(Level))] public int StrongBoxOpenLevel;
    [Within(1, 100_000)] public int MaxStrongBoxValue;

    /// <summary>Up to the first one, levels are built in; each pack holds those above its own number up to the next one.</summary>
    [Within(1, 10_000, rises: true)] public int[] AbLevels = [];

    /// <summary>The names of these packs.</summary>
    public string[] AbBundleResourceNames = [];

    /// <summary>How many levels ahead a pack is fetched.</summary>
    [Within(0, 100)] public int ABLoadForwardNum;

    [Names(typeof(Level))] public List<int> RateUsLevel = [];
    [Within(1, 100)] public int MapBoxIntervalLevel;
    [Within(1, 100)] public int BigBoxMapBoxIntervalLevel;

    /// <summary>Levels in one area of the town.</summary>
    [Within(1, 1000)] public int AreaIntervalLevel;

    public bool DebugMode => serverDebugMode || _debugMode && environment != Environment.Production;

    public bool NPCDialogueForceShow => _npcDialogueForceShow;

    public bool FUEShow => _fueShow;

    public bool EnableBotUI => _enableBotUI;

    public bool EnableLevelDODTest => _levelDodTest;

    public bool UseLocalResourcesLevels => _useResourcesLevels;

    public bool UseLocalResources => _useLocalResources;

    public bool EnableSimpleChipSwitch => _enableSimpleChipSwitch;

    /// <summary>Names the list of downloads that fits this build.</summary>
    public int MajorBundleVersionInt => (int)majorBundleVersion + bundleVersion * BUNDLE_VERSION_ITERATION;

    public bool IsProductionBuild() => environment == Environment.Production;

    public string GetBaseURL() => GetBaseURL(environment);

    public string GetBaseURL(Environment en) => serverBaseUrls[(int)en];

    /// <summary>For this run.</summary>
    /// <param name="url">Ends with a slash.</param>
    public void SetBaseURL(string url) => serverBaseUrls[(int)environment] = url;

    public string GetBaseTestServerURL() => serverTestBaseUrls;

    public string GetABURL() => abBaseUrls[(int)environment];

    public string GetVersionText() => $"{Device.Version} ({androidVersionCode}) bv={MajorBundleVersionInt}";

    /// <summary>0 when there is none.</summary>
    public int GetBuildNumber() => int.TryParse(androidVersionCode, out var number) ? number : 0;

    /// <summary>Which update track a build follows.</summary>
    public enum MajorBundleVersion
    {
        Test = 1,
        Dev = 2,
        Staging = 3,
        Production = 4,
    }

    /// <summary>Which servers a build talks to.</summary>
    public enum Environment
    {
        Development = 0,
        Production = 1,
        Office = 2,
        LanHost = 3,
        Localhost = 4,
        QuorrHost = 5,
    }
}
