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
            if (splash.fadeInDuration > 0) yield return Tween.Fade(splash.image, 1, splash.fadeInDuration);
            splash.OnShow.Raise();
            if (splash.fadeOutDuration > 0) yield return Tween.Fade(splash.image, 0, splash.fadeOutDuration);
            splash.OnEnd.Raise();
        }

        Final.Raise();
    }

    public sealed class UISplash
    {
        public Picture image;

        /// <summary>Seconds; with 0 it stays as it is.</summary>
        public float fadeInDuration, fadeOutDuration;

        public readonly Signal OnStart = new();
        public readonly Signal OnShow = new();
        public readonly Signal OnEnd = new();
    }
}
