namespace Brisvale.Game;

#pragma warning disable CS8981 // No keyword will ever have this name.

/// <summary>Asks whether a video with a reward could be shown now.</summary>
public sealed class admobdebug : Behaviour
{
    // Set by the scene.
    public Label textInfoBox;

    /// <summary>The first question begins to load one.</summary>
    public void InitRewardAD()
    {
        var isReady = AdvertisementManager.CreateInstance(dontDestroyOnLoad: true).IsReadyRewardVideo();
        Log.Info(textInfoBox.Text = isReady ? "A video is ready." : "No video is ready.");
    }

    public void onenterSplashScene() => Scenes.Load(SceneLoader.Start);
}
