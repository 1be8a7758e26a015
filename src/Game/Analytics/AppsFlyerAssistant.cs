namespace Brisvale.Game;

/// <summary>Starts the service that finds out where an install came from.</summary>
public sealed class AppsFlyerAssistant : Behaviour
{
    // Set by the template.
    public bool isEnabled;
    public string APPSFLYER_DEV_KEY = "";
    public string ANDROID_PACKAGE_NAME = "";

    public void initAppsFlyer()
    {
        Log.Info($"Attribution starts for \"{ANDROID_PACKAGE_NAME}\"");
        IAnalyticsSdk.Current?.StartAttribution(APPSFLYER_DEV_KEY, ANDROID_PACKAGE_NAME);
    }

    protected override void OnFirstFrame()
    {
        if (isEnabled) initAppsFlyer();
    }
}
