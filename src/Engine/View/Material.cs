using System.Runtime.InteropServices;

namespace Brisvale.Engine;

/// <summary>How something is drawn. It is shared: a value set here shows on all who use it.</summary>
public sealed class Material(string shader = Material.Common) : EngineObject
{
    /// <summary>The shader of pictures and texts; all that it draws goes to the screen together.</summary>
    public const string Common = "common";

    // Lists, because a material has a handful of values, and reading them in each frame must not allocate.
    readonly List<(string Name, float Value)> values = [];
    readonly List<(string Name, Rgba Color)> colors = [];
    readonly List<(string Name, Texture Texture)> textures = [];

    public string Shader { get; } = shader;
    /// <summary>Adds light in place of covering.</summary>
    public bool Glows { get; set; }

    public ReadOnlySpan<(string Name, float Value)> Values => CollectionsMarshal.AsSpan(values);
    public ReadOnlySpan<(string Name, Texture Texture)> Textures => CollectionsMarshal.AsSpan(textures);

    public void Set(string name, float value) => Put(values, name, value);
    public void Set(string name, Rgba color) => Put(colors, name, color);
    public void SetTexture(string name, Texture texture) => Put(textures, name, texture);

    public float Get(string name, float or = 0)
    {
        foreach (var (key, value) in values)
            if (key == name) return value;
        return or;
    }

    public Rgba Get(string name, Rgba or)
    {
        foreach (var (key, color) in colors)
            if (key == name) return color;
        return or;
    }

    public Material Copy()
    {
        var copy = new Material(Shader) { Glows = Glows };
        copy.values.AddRange(values);
        copy.colors.AddRange(colors);
        copy.textures.AddRange(textures);
        return copy;
    }

    /// <summary>Grows with every value set, for those who keep what they made of them.</summary>
    internal int Version { get; private set; }

    void Put<T>(List<(string Name, T Value)> list, string name, T value)
    {
        Version++;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].Name != name) continue;
            list[i] = (name, value);
            return;
        }
        list.Add((name, value));
    }
}
