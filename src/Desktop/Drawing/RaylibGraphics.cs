using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Draws through raylib's thin layer over OpenGL. The window must be open.</summary>
// PERF: without a graphics card, a shader is compiled anew, for a tenth of a second, for every combination of kinds of textures in
// its slots. Kinds differ by format, filter, and by whether a side is a power of two. So all slots always hold one kind, letters have
// a slot of their own, and the few combinations that are left are drawn once at the start.
public sealed unsafe class RaylibGraphics : IGraphics
{
    // The card may still read the vertices of the last two frames. No more, since fresh memory is slow memory.
    const int FramesUnderWay = 3;

    // The driver lets go of some textures at once, of others when the frames that drew them are forgotten.
    const int TrimAfter = 12;

    // The title shall not wait.
    const int FirstWarmFrame = 2;

    readonly record struct Target(uint Frame, int Width, int Height);

    readonly Dictionary<int, Target> targets = [];
    readonly Dictionary<string, Shader?> shaders = [];
    // For one texture, up to two, up to four, up to eight.
    readonly Shader?[] common = new Shader?[4];
    // The same for plain pictures; there is none for many textures.
    readonly Shader?[] plain = new Shader?[2];
    readonly List<VertexBuffer>[] buffers = [[], [], []];
    readonly Queue<Action> warmUps = [];
    readonly bool isSoftware = Gl.IsSoftware;
    readonly int blank;
    int frames, frame, buffer, letters;
    int untilTrim;
    Vector2 screen = new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    Target current;

    public RaylibGraphics()
    {
        Rlgl.DisableBackfaceCulling(); // mirrored pictures show their back
        blank = Texture.Plain(255).IdOn(this);
    }

    public string Name { get; } = Gl.DeviceName;

    public Vector2 Screen
    {
        get
        {
            // Some systems give a minimised window no size; what it had still holds.
            if (Raylib.GetRenderWidth() > 0 && Raylib.GetRenderHeight() > 0) screen = new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            return screen;
        }
    }

    public int AddTexture(int width, int height, int channels)
    {
        // The filter comes first: it tells the driver to make room for the smaller sizes, too. Else it holds the picture twice.
        var id = Gl.AddTexture();
        SetFilter(id, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, -50); // percent: a little sharper than exact

        Rlgl.EnableTexture(id);
        for (var size = 0; ; size++, (width, height) = (Mipmaps.Half(width), Mipmaps.Half(height)))
        {
            Gl.AddLevel(size, width, height, channels);
            if (width == 1 && height == 1) break;
        }
        Rlgl.DisableTexture();
        if (channels == 1) letters = (int)id;
        return (int)id;
    }

    public void Fill(int texture, in PixelRows rows)
    {
        Rlgl.EnableTexture((uint)texture);
        Gl.Upload(rows);
        Rlgl.DisableTexture();
    }

    public void Repeat(int texture)
    {
        Rlgl.TextureParameters((uint)texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
        Rlgl.TextureParameters((uint)texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
    }

    public int AddTarget(int width, int height)
    {
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(texture, Rlgl.TEXTURE_FILTER_LINEAR);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        targets[(int)texture] = new Target(frame, width, height);
        return (int)texture;
    }

    static void SetFilter(uint texture, int smaller)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, smaller);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>Draw calls since the screen was begun.</summary>
    public int Calls { get; private set; }

    public void Begin(int target, Rgba? clear)
    {
        if (target == 0) (Calls, buffer, frame) = (0, 0, (frame + 1) % FramesUnderWay);
        if (target == 0 && untilTrim > 0) GiveBackMemory();
        if (target == 0 && frames++ >= FirstWarmFrame && letters != 0 && warmUps.TryDequeue(out Action? warmUp)) warmUp();
        Open(target, clear);
    }

    void Open(int target, Rgba? clear)
    {
        // PERF: a target that the software driver fills while other work is under way counts as unfinished ever after, and each
        // frame that shows it then stops to wait for the driver's threads. That was a fifth of the town's frame.
        if (target != 0 && isSoftware) Gl.Finish();
        current = target == 0 ? new Target(0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) : targets[target];
        if (target == 0)
            Rlgl.DisableFramebuffer();
        else
            Rlgl.EnableFramebuffer(current.Frame);
        Rlgl.Viewport(0, 0, current.Width, current.Height);
        if (clear is { } color)
        {
            Ink ink = color;
            Rlgl.ClearColor(ink.R, ink.G, ink.B, ink.A);
            Rlgl.ClearScreenBuffers();
        }
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    // PERF: without a graphics card textures lie in our own heap, which would keep their room for good.
    void GiveBackMemory()
    {
        if (--untilTrim is 0 or TrimAfter - 1 && OperatingSystem.IsLinux()) Libc.TrimHeap();
    }

    public void Draw(in Batch batch)
    {
        Shader? shader = batch.Material == null ? CommonFor(BindPictures(batch.Textures), IsPlain(batch.Vertices)) : Special(batch.Material.Shader);
        if (shader == null) return;

        Rlgl.EnableShader(shader.Id);
        // Rows of a texture start at the top, those of a target at the bottom: so targets are drawn upside down.
        shader.SetFlip(current.Frame == 0 ? 1 : -1);
        if (batch.Material != null) SetValues(shader, batch.Material, batch.Textures);

        if (batch.Cut is { } cut) BeginCut(cut);
        NextBuffer().Draw(batch.Vertices, batch.Indices);
        Calls++;
        if (batch.Cut != null) Rlgl.DisableScissorTest();
    }

    VertexBuffer NextBuffer()
    {
        List<VertexBuffer> own = buffers[frame];
        if (buffer == own.Count) own.Add(new VertexBuffer());
        return own[buffer++];
    }

    /// <summary>For the common shader; gives the number of slots that it has to read.</summary>
    int BindPictures(ReadOnlySpan<int> textures)
    {
        Bind(Shader.LetterSlot, letters);
        textures = textures.TrimEnd(letters);
        // The shader for a single picture doesn't ask for the slot.
        if (textures is [var first, _] && first == letters) textures = textures[1..];
        var slots = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(textures.Length, 1));
        for (var slot = 0; slot < slots; slot++) Bind(slot, slot < textures.Length && textures[slot] != letters ? textures[slot] : blank);
        return slots;
    }

    void SetValues(Shader shader, Material material, ReadOnlySpan<int> textures)
    {
        var slot = 0;
        foreach (var texture in textures) Bind(slot++, texture);
        shader.Set(material);
        foreach (var (name, texture) in material.Textures)
        {
            Bind(slot, texture.IdOn(this));
            shader.SetSlot(name, slot++);
        }
    }

    static void Bind(int slot, int texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture((uint)texture);
    }

    void BeginCut(Rect cut)
    {
        int x = (int)MathF.Round(cut.X), y = (int)MathF.Round(cut.Y);
        int width = Math.Max((int)MathF.Round(cut.XMax) - x, 0), height = Math.Max((int)MathF.Round(cut.YMax) - y, 0);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, current.Frame == 0 ? y : current.Height - y - height, width, height);
    }

    public void End()
    {
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableShader();
        if (current.Frame == 0) return;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public byte[] Read(int target)
    {
        var screen = target == 0;
        int width = screen ? Raylib.GetRenderWidth() : targets[target].Width, height = screen ? Raylib.GetRenderHeight() : targets[target].Height;
        var pixels = screen ? Rlgl.ReadScreenPixels(width, height) : Rlgl.ReadTexturePixels((uint)target, width, height, PixelFormat.UncompressedR8G8B8A8);
        var copy = new byte[width * height * 4];
        Marshal.Copy((nint)pixels, copy, 0, copy.Length);
        Raylib.MemFree(pixels);
        return copy;
    }

    public void Free(int id)
    {
        if (targets.Remove(id, out Target target)) Rlgl.UnloadFramebuffer(target.Frame);
        else untilTrim = TrimAfter;
        Rlgl.UnloadTexture((uint)id);
    }

    /// <summary>Each of the next frames compiles one of the shaders that play needs, so that no scene and no cascade waits for it.</summary>
    public void Warm()
    {
        // The blur behind a window is drawn into a target, and so is the town's ground.
        int target = AddTarget(3, 3), shown = AddTarget(3, 3);
        foreach (var into in (int[])[0, target])
        {
            for (var count = 1; count <= (into == 0 ? Batch.MaxTextures : Painter.FewTextures); count *= 2)
            {
                var textures = new int[count];
                Array.Fill(textures, blank);
                if (BitOperations.Log2((uint)count) < plain.Length) warmUps.Enqueue(() => DrawNothing(into, textures, plain: true));
                warmUps.Enqueue(() => DrawNothing(into, textures, plain: false));
            }

            warmUps.Enqueue(() => DrawNothing(into, [shown], plain: true));
        }

        foreach (var shader in (string[])["shine", "circle"]) warmUps.Enqueue(() => DrawNothing(0, [blank], plain: true, new Material(shader)));
    }

    /// <summary>A clear triangle: the driver puts off most of its work until a shader draws.</summary>
    void DrawNothing(int target, int[] textures, bool plain, Material? material = null)
    {
        Vertex Corner(float x, float y) => new() { Position = new Vector2(x, y), Amount = plain ? (byte)0 : (byte)1 };
        Open(target, clear: null);
        Draw(new Batch { Vertices = [Corner(0, 0), Corner(0.01f, 0), Corner(0, 0.01f)], Indices = [0, 1, 2], Textures = textures, Material = material });
        End();
    }

    static bool IsPlain(ReadOnlySpan<Vertex> vertices)
    {
        foreach (ref readonly Vertex v in vertices)
            if (!v.IsPlain) return false;
        return true;
    }

    Shader CommonFor(int textures, bool isPlain)
    {
        var variant = textures <= 1 ? 0 : textures <= 2 ? 1 : textures <= 4 ? 2 : 3;
        if (isPlain && variant < plain.Length) return plain[variant] ??= new Shader(Material.Common, 1 << variant, plain: true);
        return common[variant] ??= new Shader(Material.Common, 1 << variant);
    }

    Shader? Special(string name)
    {
        if (shaders.TryGetValue(name, out Shader? shader)) return shader;
        if (Shader.Exists(name))
            shader = new Shader(name, Batch.MaxTextures);
        else
            Log.Error($"There is no shader \"{name}\"");
        shaders[name] = shader;
        return shader;
    }
}
