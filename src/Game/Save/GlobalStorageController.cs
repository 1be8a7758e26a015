namespace Brisvale.Game;

/// <summary>Leads to the one local storage.</summary>
public sealed class GlobalStorageController
{
    static GlobalStorageController? instance;
    readonly App app = App.Current;

    GlobalStorageController() { }

    /// <summary>One for each run of the game.</summary>
    public static GlobalStorageController Instance =>
        instance is not null && ReferenceEquals(instance.app, App.Current) ? instance : instance = new GlobalStorageController();

    public LocalStorage LocalStorage { get; } = new();
}
