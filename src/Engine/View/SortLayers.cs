namespace Brisvale.Engine;

/// <summary>The layers that sorting knows, from back to front.</summary>
static class SortLayers
{
    public const string Default = "Default";

    static readonly string[] Names = [Default, "Particles", "UI"];

    public static int Id(string name)
    {
        var id = Array.IndexOf(Names, name);
        if (id >= 0) return id;
        Log.Error($"There is no sorting layer \"{name}\"");
        return 0;
    }
}
