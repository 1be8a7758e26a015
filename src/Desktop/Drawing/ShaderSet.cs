using System.Linq;

namespace Brisvale.Desktop;

/// <summary>How a texture is read.</summary>
[Flags]
enum TextureKind : byte
{
    /// <summary>Pictures and letters.</summary>
    Usual = 0,
    IsTarget = 1,
    Repeats = 2,
    WidthIsPowerOfTwo = 4,
    HeightIsPowerOfTwo = 8,
    /// <summary>The textures of one draw call differ.</summary>
    Mixed = 16,
}

/// <summary>A draw call, as far as the driver may have to compile something for it.</summary>
readonly record struct Use(Shader Shader, TextureKind Textures, bool IntoTarget)
{
    const TextureKind LowTile = TextureKind.Repeats | TextureKind.WidthIsPowerOfTwo, Tile = LowTile | TextureKind.HeightIsPowerOfTwo;

    /// <summary>That of the texture with the board's frame.</summary>
    const TextureKind Frame = TextureKind.WidthIsPowerOfTwo;

    /// <summary>All that textures may be.</summary>
    public static IEnumerable<TextureKind> Kinds => [TextureKind.Usual, TextureKind.IsTarget, LowTile, Tile, Frame];

    /// <summary>
    /// The game draws with it. All that is known is made ready at the start, and anything else is an error when it is drawn.
    /// </summary>
    public bool IsKnown => (Shader, Textures) switch
    {
        // A window shows the scenes behind it, with the board, from a target.
        ({ Name: "board" }, _) => Textures == Frame,
        ({ Name: not Material.Common }, _) => Textures == TextureKind.Usual && !IntoTarget,
        (_, TextureKind.Usual) => !IntoTarget || Shader.Textures <= Painter.FewTextures,
        // Textures that are read in another way than the rest are drawn alone.
        ({ IsPlain: true, Textures: 1 }, TextureKind.IsTarget) => true,
        // The ground of the town.
        ({ IsPlain: true, Textures: 1 }, Tile or LowTile) => IntoTarget,
        _ => false,
    };

    public override string ToString() =>
        $"the {(Shader.IsPlain ? "plain " : "")}shader \"{Shader.Name}\" for {Shader.Textures} textures of the kind {Textures}, into {(IntoTarget ? "a target" : "the screen")}";
}

/// <summary>All shaders that anything is drawn with.</summary>
sealed class ShaderSet
{
    // A draw call takes the first that can draw it.
    readonly Shader[] common =
    [
        new(Material.Common, 1, plain: true),
        new(Material.Common, 2, plain: true),
        new(Material.Common, 1),
        new(Material.Common, 2),
        new(Material.Common, 4),
        new(Material.Common, Batch.MaxTextures),
    ];

    readonly Dictionary<string, Shader?> special = Shader.Names.Where(name => name != Material.Common).ToDictionary(name => name, name => (Shader?)new Shader(name, 1));

    /// <summary>All that has to be ready before somebody looks; what takes longest comes first.</summary>
    public IEnumerable<Use> Uses =>
        from shader in common.Reverse().Concat(special.Values.OfType<Shader>())
        from kind in Use.Kinds
        from intoTarget in (bool[])[false, true]
        let use = new Use(shader, kind, intoTarget)
        where use.IsKnown
        select use;

    /// <summary>The one for pictures and texts.</summary>
    public Shader Common(int textures, bool isPlain)
    {
        foreach (Shader shader in common)
            if (shader.Textures >= textures && (isPlain || !shader.IsPlain)) return shader;
        throw new ArgumentOutOfRangeException(nameof(textures));
    }

    /// <summary>That of a material; none if there is no such shader.</summary>
    public Shader? Special(string name)
    {
        if (special.TryGetValue(name, out Shader? shader)) return shader;
        Log.Error($"There is no shader \"{name}\"");
        return special[name] = null;
    }
}
