namespace Match3Engine;

/// <summary>Freezes its neighbours when its moves have run out.</summary>
public sealed class IceBomb : Chip
{
    int _healthPoint;
    int _freezeMoveDelay;

    public int HP => _healthPoint;

    /// <param name="hp">Hits that it takes.</param>
    /// <param name="moveDelay">Moves until it bursts.</param>
    public void Initialize(int hp, int moveDelay)
    {
        _healthPoint = hp;
        _freezeMoveDelay = moveDelay;
    }
}
