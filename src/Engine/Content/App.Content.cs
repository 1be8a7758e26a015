namespace Brisvale.Engine;

public sealed partial class App
{
    internal readonly ContentLibrary Content = new();
}
