namespace Brisvale.Game;

/// <summary>Lets groups of elements pulse or blink along curves.</summary>
public sealed class UIGroupFade : Behaviour
{
    // Set by the template.
    public FadeGroup[] fadeGroups = [];

    protected override void OnTick()
    {
        foreach (var fade in fadeGroups)
        {
            var alpha = fade.curve.At((float)(fade.offset + Clock.Now * fade.rate));
            foreach (var group in fade.group) group.Alpha = alpha;
        }
    }

    public sealed class FadeGroup
    {
        public Curve curve;

        /// <summary>Time of the curve in a second.</summary>
        public float rate = 1;

        public float offset;
        public UiGroup[] group = [];
    }
}
