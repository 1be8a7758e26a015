using Brisvale.Game;

namespace Match3Engine;

public sealed partial class Slot
{
    /// <summary>Right, up, left, down.</summary>
    static readonly (int X, int Y)[] straightSidesOffsets = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    // A cell takes one match and one match beside it in each frame.
    long _lastMatchFrame;
    long _lastMatchNearFrame;

    /// <summary>The chip here was matched.</summary>
    /// <param name="near">Not asked.</param>
    /// <param name="destroyChip">Not asked.</param>
    /// <param name="ignoreFrame">Takes the hit even if there was one in this frame.</param>
    public void ProcessMatch(bool near, bool destroyChip, bool ignoreFrame)
    {
        if (!ignoreFrame && _lastMatchFrame == Clock.Frame) return;
        _lastMatchFrame = Clock.Frame;
        if (_lock != null && _lock.ProcessMatchIn()) return;
        if (_block != null && _block.ProcessMatchIn()) return;
        var chip = GetChip();
        if (chip != null)
        {
            var nearId = chip.id;
            if (chip.shell != null && chip.shell.ProcessMatchIn()) return;
            if (chip.OnMatch() && !chip.LockMatchNear) SpreadMatch(nearId);
        }

        OnMatch();
    }

    /// <summary>A chip of that id was matched beside this cell.</summary>
    public void ProcessMatchNear(int nearId)
    {
        if (_lastMatchFrame == Clock.Frame || _lastMatchNearFrame == Clock.Frame) return;
        _lastMatchNearFrame = Clock.Frame;
        if (GetAbility<HoneyAbility>() == null)
        {
            if (_block != null && _block.ProcessMatchNear(nearId)) return;
            if (_lock != null && _lock.ProcessMatchNear(nearId)) return;
        }

        OnMatchNear(nearId);
    }

    public void ProcessExplode() => Blast();

    /// <summary>A booster hit the cell; false when it had no effect.</summary>
    public bool ProcessBooster(BoosterType booster) => Blast();

    protected override bool DoMatch() => true;

    protected override bool DoExplode()
    {
        if (GetChip() is { } chip)
            return chip.shell != null ? chip.shell.ProcessExplodeIn() : chip.OnExplode();
        return _grass != null && _grass.ProcessExplodeIn();
    }

    protected override bool DoMatchNear(int nearId)
    {
        var chip = GetChip();
        if (chip == null || chip.shell != null && chip.shell.ProcessMatchNear(nearId) || !chip.friable) return true;
        return chip.OnMatchNear(nearId);
    }

    void SpreadMatch(int nearId)
    {
        foreach (var (dx, dy) in straightSidesOffsets)
            FieldAssistant.main.GetSlot(x + dx, y + dy)?.ProcessMatchNear(nearId);
    }

    bool Blast()
    {
        if (GetAbility<HoneyAbility>() == null)
        {
            if (_block != null) return _block.ProcessExplodeIn();
            if (_lock != null) return _lock.ProcessExplodeIn();
        }

        return OnExplode();
    }
}
