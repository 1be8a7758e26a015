namespace Brisvale.Engine;

public sealed partial class App
{
    /// <summary>Mouse and keyboard; tests play through it.</summary>
    public PlayerInput Input { get; } = new();

    internal UiSystem Ui { get; private set; } = null!;
}
