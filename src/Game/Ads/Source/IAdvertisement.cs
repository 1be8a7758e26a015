namespace Brisvale.Game;

/// <summary>Where the manager gets its videos.</summary>
public interface IAdvertisement
{
    /// <summary>Asking begins to load one.</summary>
    bool IsReady { get; }

    void Init();

    void Show(string placement);

    string GetAdvertisingId();
}
