namespace Brisvale.Engine;

/// <summary>All behaviours that are marked with <see cref="ISingle"/>, in the order in which they were made.</summary>
sealed class Singles
{
    readonly List<Behaviour> all = [];

    /// <summary>The answers so far; they are kept up to date, so that asking again allocates nothing.</summary>
    readonly Dictionary<Type, List<Behaviour>> byType = [];

    public List<Behaviour> Of(Type type)
    {
        if (!byType.TryGetValue(type, out var found)) byType[type] = found = all.FindAll(type.IsInstanceOfType);
        return found;
    }

    public void Add(Behaviour single)
    {
        all.Add(single);
        foreach (var (type, found) in byType)
            if (type.IsInstanceOfType(single))
                found.Add(single);
    }

    public void Remove(Behaviour single)
    {
        all.RemoveSame(single);
        foreach (var found in byType.Values) found.RemoveSame(single);
    }
}
