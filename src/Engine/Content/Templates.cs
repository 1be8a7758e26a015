namespace Brisvale.Engine;

/// <summary>Objects described in content/, to be made by name.</summary>
public static class Templates
{
    /// <summary>The template itself: a sleeping object outside all scenes.</summary>
    public static SceneObject? Get(string name) => null;

    /// <summary>A living copy; a visible placeholder where the template is missing.</summary>
    public static SceneObject Make(string name, Transform? parent = null, Vector3? at = null) =>
        EngineObject.Clone(Get(name) ?? new SceneObject(name), parent, at);

    public static bool Has(string name) => Get(name) is not null;

    internal static bool HasScene(string name) => false;

    internal static void FillScene(Scene scene) { }
}
