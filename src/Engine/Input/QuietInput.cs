namespace Brisvale.Engine;

/// <summary>Nobody plays, unless a test does.</summary>
public sealed class QuietInput : IInput
{
    public string Clipboard { get; set; } = "";

    public void Fill(InputFrame frame) { }
}
