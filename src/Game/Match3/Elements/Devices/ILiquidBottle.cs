namespace Match3Engine;

/// <summary>Something that fills up with what is brought to it; one piece brought is one unit.</summary>
public interface ILiquidBottle
{
    /// <summary>Units on their way.</summary>
    float ReservedCapacity { get; }

    /// <summary>The level that shows.</summary>
    float FillingProgress { get; }

    /// <summary>The level towards which it moves.</summary>
    float FillingProgressLimit { get; }

    float Capacity { get; set; }

    bool Filled { get; }

    bool Emptied { get; }

    bool FullReserve { get; }

    bool EmptyReserve { get; }

    /// <summary>Units per second.</summary>
    float ProccesSpeed { get; set; }

    void ReserveCapacity(float amount);

    void FillIn(float amount);
}
