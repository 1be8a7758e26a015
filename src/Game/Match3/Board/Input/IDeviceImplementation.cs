namespace Core.InputModule;

/// <summary>Reads one kind of device.</summary>
public interface IDeviceImplementation
{
    /// <summary>Once a frame.</summary>
    void Handle();
}
