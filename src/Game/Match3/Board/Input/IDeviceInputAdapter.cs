namespace Core.InputModule;

/// <summary>Takes what a pointer does, as places.</summary>
public interface IDeviceInputAdapter
{
    void OnPointerDown(Vector3 position);

    void OnPointerUp(Vector3 position);

    void OnPointerMove(Vector3 position);
}
