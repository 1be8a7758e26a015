namespace Brisvale.Engine;

/// <summary>How something is drawn. It is shared: a value set here shows on all who use it.</summary>
public sealed class Material(string shader = Material.Common) : EngineObject
{
    /// <summary>The shader of pictures and texts; all that it draws goes to the screen together.</summary>
    public const string Common = "common";

    readonly Dictionary<string, float> values = [];
    readonly Dictionary<string, Texture> textures = [];

    public string Shader { get; } = shader;
    /// <summary>Adds light in place of covering.</summary>
    public bool Glows { get; set; }

    public IReadOnlyDictionary<string, float> Values => values;
    public IReadOnlyDictionary<string, Texture> Textures => textures;

    public void Set(string name, float value) => values[name] = value;
    public float Get(string name, float or = 0) => values.GetValueOrDefault(name, or);
    public void SetTexture(string name, Texture texture) => textures[name] = texture;

    public Material Copy()
    {
        var copy = new Material(Shader) { Glows = Glows };
        foreach (var (name, value) in values) copy.values[name] = value;
        foreach (var (name, texture) in textures) copy.textures[name] = texture;
        return copy;
    }
}
