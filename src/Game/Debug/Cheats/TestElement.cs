namespace Brisvale.Game;

/// <summary>One row of a <see cref="TestDropDown"/>.</summary>
public sealed class TestElement : Behaviour
{
    // Set by the template.
    public Label key;
    public Button button;
}
