namespace Brisvale.Engine;

/// <summary>For a static name: what it holds ends with the app, and the next one begins with the first value.</summary>
public sealed class AppValue<T>(T first)
{
    T value = default!;
    int app = -1;

    public T Value
    {
        get => app == App.Number ? value : first;
        set => (this.value, app) = (value, App.Number);
    }
}
