using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>A shader, compiled when it is first used, and where its values go.</summary>
sealed unsafe partial class Shader(string name, int textures, bool plain = false)
{
    sealed class Value
    {
        public required string Name;
        public int Place;
        public float Usual, Now;
    }

    /// <summary>Where the common shader reads the texture that all fonts share.</summary>
    public const int LetterSlot = Batch.MaxTextures;

    const string Ending = ".glsl", Vertices = "vertex";

    uint id;
    int flip;
    readonly List<Value> values = [];
    readonly List<string> unknown = [];

    /// <summary>Of all shaders that there are.</summary>
    public static IEnumerable<string> Names =>
        typeof(Shader).Assembly.GetManifestResourceNames().Where(file => file.EndsWith(Ending)).Select(file => file[..^Ending.Length]).Where(name => name != Vertices);

    public string Name => name;

    /// <summary>So many it can read in one draw call.</summary>
    public int Textures => textures;

    /// <summary>It only draws pictures without text, grey and light.</summary>
    public bool IsPlain => plain;

    public void Enable()
    {
        if (id == 0) Load();
        Rlgl.EnableShader(id);
    }

    void Load()
    {
        var choice = $"#version 330\n#define TEXTURES {textures}\n{(plain ? "#define PLAIN\n" : "")}";
        var fragment = Source(name + Ending).Replace("#version 330", choice);
        fixed (byte* vertexCode = Bytes(Source(Vertices + Ending)), fragmentCode = Bytes(fragment))
            id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);

        flip = Place("flip");
        // Which sampler reads which slot never changes, so it is told once.
        Rlgl.EnableShader(id);
        for (var i = 0; i < Batch.MaxTextures; i++) SetSlot("texture" + i, i);
        SetSlot("letters", LetterSlot);
        foreach (Match match in Declared().Matches(fragment))
        {
            float.TryParse(match.Groups[2].Value, CultureInfo.InvariantCulture, out var usual);
            values.Add(new Value { Name = match.Groups[1].Value, Place = Place(match.Groups[1].Value), Usual = usual, Now = usual });
        }
    }

    public void SetFlip(float value) => Rlgl.SetUniform(flip, &value, (int)ShaderUniformDataType.Float, 1);

    /// <summary>Hands on the material's values; those that it lacks go back to what the shader declares.</summary>
    public void Set(Material material)
    {
        foreach (Value value in values)
        {
            var wanted = material.Get(value.Name, value.Usual);
            if (wanted == value.Now) continue;
            value.Now = wanted;
            Rlgl.SetUniform(value.Place, &wanted, (int)ShaderUniformDataType.Float, 1);
        }
        foreach (var (name, _) in material.Values)
            if (!Knows(name)) Complain(name, material);
    }

    public void SetSlot(string name, int slot)
    {
        var place = Place(name);
        if (place >= 0) Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    bool Knows(string name)
    {
        foreach (Value value in values)
            if (value.Name == name) return true;
        return false;
    }

    void Complain(string name, Material material)
    {
        if (unknown.Contains(name)) return;
        unknown.Add(name);
        Log.Warning($"A material sets \"{name}\", which its shader \"{material.Shader}\" doesn't know", material);
    }

    int Place(string name)
    {
        fixed (byte* text = Bytes(name)) return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text + '\0');

    static string Source(string file)
    {
        using Stream stream = typeof(Shader).Assembly.GetManifestResourceStream(file)!;
        return new StreamReader(stream).ReadToEnd();
    }

    [GeneratedRegex(@"uniform float (_\w+)(?: = ([\d.]+))?;")]
    private static partial Regex Declared();
}
