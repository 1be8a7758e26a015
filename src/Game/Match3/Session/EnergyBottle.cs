namespace Match3Engine;

/// <summary>The energy of bombs: it rises and falls smoothly, and what is too much waits for the next time.</summary>
public sealed class EnergyBottle : Behaviour
{
    // Units per second.

    const float FillSpeed = 7;
    const float DrainSpeed = 10;

    float _liquidFactor;
    float _liquidOverflow;
    Routine? run;

    public event Action<EnergyBottle>? OnBottleLiquidChange;

    // Around each rise of the liquid.
    public event Action<EnergyBottle>? OnBottleFillingStart;
    public event Action<EnergyBottle>? OnBottleFillingFinish;

    /// <summary>Raised when it has filled up.</summary>
    public event Action<EnergyBottle>? OnBottleFill;

    /// <summary>Raised when it is still full after a draining, because it has become smaller.</summary>
    public event Action<EnergyBottle>? OnBottleUnfill;

    public float Liquid { get; private set; }

    public float MaxLiquid { get; private set; }

    public bool Full => Liquid >= MaxLiquid;

    public void SetMaxLiquid(float count) => MaxLiquid = count;

    /// <summary>A full bottle takes nothing.</summary>
    public void AddLiquid(float count)
    {
        if (Full) return;
        _liquidFactor += count;
        if (_liquidFactor > MaxLiquid)
        {
            _liquidOverflow = Math.Min(_liquidFactor - MaxLiquid, MaxLiquid);
            _liquidFactor = MaxLiquid;
        }

        if (run is not { Running: true }) run = Run(Fill());
    }

    /// <summary>Its energy was spent; only the overflow stays.</summary>
    public void ResetBottle()
    {
        _liquidFactor = _liquidOverflow >= MaxLiquid ? _liquidOverflow - 1 : _liquidOverflow;
        run?.Stop();
        run = Run(Drain());
    }

    Steps Fill()
    {
        // The board isn't still while the bottle fills.
        using var busy = SessionAssistant.main.processing.Take(this);
        OnBottleFillingStart?.Invoke(this);
        while (Liquid < _liquidFactor)
        {
            Step(FillSpeed);
            yield return Wait.Frame;
        }

        OnBottleFillingFinish?.Invoke(this);
        if (Full) OnBottleFill?.Invoke(this);
    }

    Steps Drain()
    {
        while (Liquid > _liquidFactor)
        {
            Step(DrainSpeed);
            yield return Wait.Frame;
        }

        if (Full) OnBottleUnfill?.Invoke(this);
        // New energy came meanwhile.
        else if (Liquid < _liquidFactor) run = Run(Fill());
    }

    void Step(float speed)
    {
        Liquid = Num.Towards(Liquid, _liquidFactor, speed * Clock.Delta);
        OnBottleLiquidChange?.Invoke(this);
    }
}
