namespace Brisvale.Game;

/// <summary>Switches its object off, after all on it has come to life.</summary>
public sealed class DisableComponent : Behaviour
{
    protected override void OnFirstFrame() => Host.SetActive(false);
}
