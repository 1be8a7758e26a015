using Match3Engine.Extension;

namespace Match3Engine.Explosions;

/// <summary>The blast of two bombs together: a disc, and bands across the board, all hit in the same moment.</summary>
public sealed class MixExplosion : IExplosion
{
    static readonly Dictionary<(int, int, int), (int X, int Y)[]> Shapes = [];

    readonly (int X, int Y)[] _explosionMap;
    readonly string effect;

    /// <param name="big">Radius of the stronger bomb.</param>
    /// <param name="small">Radius of the other one: it makes the bands, broad ones from 2 on, and crosses if odd.</param>
    /// <param name="sideways">Where the bands lead when they are no cross.</param>
    public MixExplosion(int big, int small, bool sideways)
    {
        var band = small >= 2 ? 1 : 0;
        var cross = small % 2 == 1;
        var rows = cross || sideways ? band : -1;
        var columns = cross || !sideways ? band : -1;
        if (!Shapes.TryGetValue((big, rows, columns), out _explosionMap!))
            Shapes[(big, rows, columns)] = _explosionMap = Constants.MixedShape(big, rows, columns);
        effect = (cross, sideways, band) switch
        {
            (true, _, 0) => Constants.BOMB_MIX_CROSS_ONCE,
            (true, _, _) => Constants.BOMB_MIX_CROSS_TRIPLE,
            (_, true, 0) => Constants.BOMB_MIX_LINE_ONCE_HORIZONTAL,
            (_, true, _) => Constants.BOMB_MIX_LINE_TRIPLE_HORIZONTAL,
            (_, _, 0) => Constants.BOMB_MIX_LINE_ONCE_VERTICAL,
            _ => Constants.BOMB_MIX_LINE_TRIPLE_VERTICAL,
        };
    }

    public IReadOnlyList<(int X, int Y)> Shape => _explosionMap;

    public Steps Do(Bomb context)
    {
        SessionAssistant.main.Pool.Show(effect, context.Transform.Position);
        if (context.Slot is { } center) yield return center.Run(Explode(center));
        context.Report();
        yield return Wait.Frame;
    }

    public Steps Impulse(Bomb bomb)
    {
        yield break;
    }

    Steps Explode(Slot center)
    {
        using var aim = new Aim(center, _explosionMap);
        yield return Wait.Seconds(Constants.BOMB_MIX_RAY_DELAY);
        foreach (var (dx, dy) in _explosionMap)
        {
            var slot = FieldAssistant.main.GetSlot(center.x + dx, center.y + dy);
            if (slot == null) continue;
            var chip = slot.GetChip();
            if (chip != null && !chip.collapseToPowerup && chip.CanBeBlasted(slot)) chip.ScoreBlast(slot);
            slot.ShowSelection();
            slot.HideSelection(1.3f, 0.2f);
            slot.ProcessExplode();
        }
    }
}
