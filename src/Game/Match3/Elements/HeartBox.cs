namespace Match3Engine;

/// <summary>A heart in stone.</summary>
public sealed class HeartBox : Chip
{
    // Set by the template.
    [Authored] internal SpriteView _bodyRenderer;

    /// <summary>By the hits that it still takes, the last one first.</summary>
    [Authored] internal Sprite[] _stageList = [];

    internal int _healthPoint;

    /// <summary>Only blasts reach it.</summary>
    public bool StoneBlocked => _healthPoint > 1;

    public void Initialize(int hp) => _healthPoint = Math.Clamp(hp, 0, 3);
}
