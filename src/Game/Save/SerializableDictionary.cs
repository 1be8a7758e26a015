namespace Brisvale.Game;

/// <summary>A dictionary that can be part of a record: it is stored as a list of keys and a list of values.</summary>
public sealed class SerializableDictionary<TKey, TValue> : IStoredHooks where TKey : notnull
{
    [Stored] List<TKey> _keys = [];
    [Stored] List<TValue> _values = [];

    public Dictionary<TKey, TValue> Entries { get; } = [];

    void IStoredHooks.BeforeWrite() => (_keys, _values) = ([.. Entries.Keys], [.. Entries.Values]);

    void IStoredHooks.AfterRead()
    {
        Entries.Clear();
        for (var i = 0; i < Math.Min(_keys.Count, _values.Count); i++)
            if (!Entries.TryAdd(_keys[i], _values[i]))
                Log.Error($"the key {_keys[i]} is stored twice; the first one counts");
    }
}
