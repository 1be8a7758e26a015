namespace Brisvale.Game;

/// <summary>How a popup was answered.</summary>
public struct PopupCallbackParameters
{
    public PopupCallbackType CallbackType { get; set; }

    /// <summary>What the popup has to tell beside that, such as a typed text.</summary>
    public object? CustomData { get; set; }
}
