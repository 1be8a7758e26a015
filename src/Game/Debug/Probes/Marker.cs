namespace Brisvale.Game;

/// <summary>Markers are put on a template to find out where and when the game uses it.</summary>
static class Marker
{
    public static string Line(Component marker) =>
        $"{marker.GetType().Name} is on \"{marker.Name}\"{(marker.Transform.Parent is { } parent ? $" below \"{parent.Name}\"" : "")}";
}
