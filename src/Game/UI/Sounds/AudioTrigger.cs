namespace Brisvale.Game;

/// <summary>Sounds when its object is clicked.</summary>
public sealed class AudioTrigger : AudioEmitter
{
    protected override void OnPointerClick(PointerEvent e) => PlayUISound();
}
