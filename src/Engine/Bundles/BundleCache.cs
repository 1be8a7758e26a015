namespace Brisvale.Engine;

/// <summary>The downloaded bundles of this player, by address and version.</summary>
public static class BundleCache
{
    static BundleStore Store => App.Current.BundleStore;

    /// <summary>It needs no time to start.</summary>
    public static bool Ready => true;

    /// <summary>A bundle that nobody has used for so long goes with the next download; 0 keeps all.</summary>
    public static int KeepSeconds
    {
        get => Store.KeepSeconds;
        set => Store.KeepSeconds = value;
    }

    public static bool Has(string address, uint version) => Store.Has(BundleStore.NameOf(address, version));

    /// <summary>From the cache when it is there and whole: then the load is done at once. Else it is downloaded and kept.</summary>
    public static BundleLoad Load(string address, uint version)
    {
        var (store, name) = (Store, BundleStore.NameOf(address, version));
        return store.Read(name) is { } cached ? new BundleLoad(cached) : new BundleLoad(Http.Get(address, isPack: true), bytes => store.Add(name, bytes));
    }

    /// <summary>Only from the cache; none when it isn't there or broken.</summary>
    public static Bundle? Open(string address, uint version) => Store.Read(BundleStore.NameOf(address, version));

    public static void Clear() => Store.Clear();
}
