namespace Match3Engine;

/// <summary>A heart in stone.</summary>
public sealed class HeartBox : Chip
{
    internal int _healthPoint;

    /// <summary>Only blasts reach it.</summary>
    public bool StoneBlocked => _healthPoint > 1;

    public void Initialize(int hp) => _healthPoint = Math.Clamp(hp, 0, 3);
}
