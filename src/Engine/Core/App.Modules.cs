/*
 * Builds the app's modules and registers them through Add, which lists each under the phases it
 * names; the constructor calls this last, so modules that receive the app find its clocks and
 * scene list made.
 */
namespace Brisvale.Engine;

public sealed partial class App
{
    internal PrefStore PrefStore { get; private set; } = null!;

    internal FileQueue FileQueue { get; private set; } = null!;

    internal Requests Requests { get; private set; } = null!;

    /// <summary>In the order in which they run within a phase.</summary>
    void AddModules()
    {
        Motions = Add(new Motions());
        Ui = Add(new UiSystem(this));
        Views = Add(new Views(this));
        PrefStore = Add(new PrefStore());
        FileQueue = Add(new FileQueue());
        Requests = Add(new Requests(this));
    }
}
