namespace Brisvale.Engine;

public sealed partial class App
{
    /// <summary>In the order in which they run within a phase.</summary>
    void AddModules()
    {
        Views = Add(new Views(this));
    }
}
