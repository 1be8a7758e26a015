namespace Match3Engine;

/// <summary>A way to choose which chip drops next. Ids 0 to 5 are colours, others are extra kinds.</summary>
public interface IChipset
{
    void AddChip(int num, int weight);

    void AddExtraChip(int num, int weight);

    void RemoveChip(int num);

    bool HasChip(int num);

    /// <summary>A colour, or an extra kind.</summary>
    int GetRandomChipId();

    int GetRandomSimpleChipId();
}
