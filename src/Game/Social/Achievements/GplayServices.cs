namespace Brisvale.Game;

/// <summary>Whether the player is signed in to the platform's games service, now and the last time.</summary>
public static class GplayServices
{
    const string CONNECTED_TO_GP_SAVE_KEY = "IsConnectedToGp";

    public static bool Connected => SocialServices.SocialServicesPlatform?.IsAuthenticated() == true;

    /// <summary>Runs the sign-in for a player who asks for it, or who was signed in before.</summary>
    public static void InitAndConnect(bool isManually, Action? callBack)
    {
        if (!Connected && (isManually || Prefs.Text(CONNECTED_TO_GP_SAVE_KEY) == "true")) callBack?.Invoke();
    }

    public static void OnPlayerConnected() => Prefs.Set(CONNECTED_TO_GP_SAVE_KEY, "true");

    public static void OnPlayerDisconnected() => Prefs.Set(CONNECTED_TO_GP_SAVE_KEY, "false");
}
