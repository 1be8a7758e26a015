namespace Brisvale.Engine;

/// <summary>Mouse and keyboard of the window.</summary>
public interface IInput
{
    /// <summary>Writes down what happened since the last call.</summary>
    void Fill(InputFrame frame);

    /// <summary>Text that other programs copied, or will paste.</summary>
    string Clipboard { get; set; }
}
