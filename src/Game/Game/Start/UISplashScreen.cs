namespace Brisvale.Game;

/// <summary>The pictures at the very start; one after the other fades in and out.</summary>
public sealed class UISplashScreen : Behaviour
{
    // Set by the template.
    public List<UISplash> splashes = [];

    /// <summary>After the last one.</summary>
    public readonly Signal Final = new();

    protected override void OnFirstFrame() => Run(ShowAll());

    Steps ShowAll()
    {
        foreach (var splash in splashes)
        {
            splash.OnStart.Raise();
            var times = splash.ovverideTimes.FindLast(static x => OperatingSystem.IsOSPlatform(x.platform));
            var (fadeIn, fadeOut) = (times?.fadeInDuration ?? splash.fadeInDuration, times?.fadeOutDuration ?? splash.fadeOutDuration);
            if (fadeIn > 0) yield return Tween.Fade(splash.image, 1, fadeIn);
            splash.OnShow.Raise();
            if (fadeOut > 0) yield return Tween.Fade(splash.image, 0, fadeOut);
            splash.OnEnd.Raise();
        }

        Final.Raise();
    }

    public sealed class UISplash
    {
        public Picture image;

        /// <summary>Seconds; with 0 it stays as it is.</summary>
        public float fadeInDuration, fadeOutDuration;

        /// <summary>Of those for this system the last one holds.</summary>
        public List<OvveridePlatformTime> ovverideTimes = [];

        public readonly Signal OnStart = new();
        public readonly Signal OnShow = new();
        public readonly Signal OnEnd = new();
    }

    public sealed class OvveridePlatformTime
    {
        /// <summary>Such as "Linux" or "Windows".</summary>
        public string platform = "";

        public float fadeInDuration, fadeOutDuration;
    }
}
