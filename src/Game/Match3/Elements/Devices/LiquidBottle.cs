/*
 * Moves a liquid level towards a target over several frames and reports by events. FillIn shifts
 * the target, FillingProgressLimit, and starts ProccesRoutine unless one is running; a running one
 * picks up the new target by itself. ReservedCapacity is a separate count that neither of them
 * touches. Set Capacity first: at its initial 0, FillIn clamps the target to 0 and starts nothing.
 */
namespace Match3Engine;

/// <summary>The level of a liquid, which rises and falls bit by bit.</summary>
public sealed class LiquidBottle : Behaviour, ILiquidBottle
{
    float _capacity;
    bool _processing;

    public event Action<LiquidBottle>? OnFilled;

    public event Action<LiquidBottle>? OnEmptied;

    public event Action<LiquidBottle>? OnProccesing;

    public event Action<LiquidBottle>? OnProccessingStart;

    public event Action<LiquidBottle>? OnProccessingFinish;

    public float ProccesSpeed { get; set; }

    public float ReservedCapacity { get; private set; }

    public float FillingProgress { get; private set; }

    public float FillingProgressLimit { get; private set; }

    public float Capacity
    {
        get => _capacity;
        // The levels aren't clamped here; the reserve and the limit adapt at their next change.
        set => _capacity = MathF.Max(0, value);
    }

    public bool Filled => FillingProgress >= Capacity;

    public bool Emptied => FillingProgress <= 0;

    public bool FullReserve => ReservedCapacity >= Capacity;

    public bool EmptyReserve => ReservedCapacity <= 0;

    public void ReserveCapacity(float amount) => ReservedCapacity = Num.Clamp(ReservedCapacity + amount, 0, Capacity);

    public void FillIn(float amount)
    {
        // A negative amount drains. With capacity 10 and limit 9, adding 3 gives 10; adding more
        // then starts no routine.
        var limit = Num.Clamp(FillingProgressLimit + amount, 0, Capacity);
        if (limit == FillingProgressLimit) return;
        FillingProgressLimit = limit;
        if (!_processing) Run(ProccesRoutine());
    }

    public override string ToString() =>
        $"{Name} Liquid: {ReservedCapacity}, FillingProgress: {FillingProgress}, FillingProgressLimit: {FillingProgressLimit}, " +
        $"Capacity: {Capacity}, Filled: {Filled}, Emptied: {Emptied}";

    /// <summary>Follows the limit, also when that changes meanwhile.</summary>
    Steps ProccesRoutine()
    {
        _processing = true;
        AudioAssistant.Shot("colorbottle_filling");
        OnProccessingStart?.Invoke(this);
        while (FillingProgress != FillingProgressLimit)
        {
            FillingProgress = Num.Towards(FillingProgress, FillingProgressLimit, ProccesSpeed * Clock.Delta);
            OnProccesing?.Invoke(this);
            yield return Wait.Frame;
        }

        // Cleared before the handlers run, so that a FillIn called from one can start a new
        // routine.
        _processing = false;
        OnProccessingFinish?.Invoke(this);
        // Stopping in between, as at 4 of 10, raises neither event. At capacity 0 both conditions
        // hold and OnFilled wins.
        if (Filled) OnFilled?.Invoke(this);
        else if (Emptied) OnEmptied?.Invoke(this);
    }
}
