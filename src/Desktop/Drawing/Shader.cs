using System.IO;
using System.Text;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>A compiled shader, and where its values go.</summary>
sealed unsafe class Shader
{
    public readonly uint Id;

    readonly int flip;
    readonly int[] textures = new int[Batch.MaxTextures];
    readonly Dictionary<string, int> places = [];

    public Shader(string name, int textureCount)
    {
        string fragment = Source(name + ".glsl").Replace("#version 330", $"#version 330\n#define TEXTURES {textureCount}");
        fixed (byte* vertexCode = Bytes(Source("vertex.glsl")), fragmentCode = Bytes(fragment))
            Id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);

        flip = Place("flip");
        for (int i = 0; i < textures.Length; i++) textures[i] = Place("texture" + i);
        // Which sampler reads which slot never changes, so it is told once.
        Rlgl.EnableShader(Id);
        for (int i = 0; i < textures.Length; i++)
            if (textures[i] >= 0) Rlgl.SetUniform(textures[i], &i, (int)ShaderUniformDataType.Int, 1);
    }

    public static bool Exists(string name) => typeof(Shader).Assembly.GetManifestResourceInfo(name + ".glsl") != null;

    public void SetFlip(float value) => Set(flip, value);

    public void Set(string name, float value) => Set(Known(name), value);

    public void SetSlot(string name, int slot)
    {
        int place = Known(name);
        if (place >= 0) Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    static void Set(int place, float value)
    {
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Float, 1);
    }

    int Known(string name)
    {
        if (places.TryGetValue(name, out int place)) return place;
        place = Place(name);
        if (place < 0) Log.Warning($"A material sets \"{name}\", which its shader doesn't know");
        places[name] = place;
        return place;
    }

    int Place(string name)
    {
        fixed (byte* text = Bytes(name)) return Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text + '\0');

    static string Source(string file)
    {
        using Stream stream = typeof(Shader).Assembly.GetManifestResourceStream(file)!;
        return new StreamReader(stream).ReadToEnd();
    }
}
