using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Draws through raylib's thin layer over OpenGL. The window must be open.</summary>
// PERF: without a graphics card, a shader is compiled anew, for a tenth of a second, for every combination of kinds of textures in
// its slots, and for targets. So all slots always hold one kind, letters have a slot of their own, and the few uses that are left are
// drawn once at the start.
public sealed unsafe class RaylibGraphics : IGraphics
{
    // The card may still read the vertices of the last two frames. No more, since fresh memory is slow memory.
    const int FramesUnderWay = 3;

    // The driver lets go of some textures at once, of others when the frames that drew them are forgotten.
    const int TrimAfter = 12;

    // The title shall not wait.
    const int FirstWarmFrame = 2;

    // A use that the driver has kept from an earlier start takes a few; compiling the largest shader takes a hundred and more.
    const int MillisecondsToCompile = 40;

    readonly record struct Target(uint Frame, int Width, int Height);

    readonly Dictionary<int, Target> targets = [];
    readonly Dictionary<int, TextureKind> kinds = [];
    readonly ShaderSet shaders = new();
    readonly HashSet<Use> told = [];
    readonly Dictionary<TextureKind, int> samples = [];
    readonly List<VertexBuffer>[] buffers = [[], [], []];
    readonly Queue<Use> warmUps = [];
    readonly bool isSoftware = Gl.IsSoftware;
    readonly int blank;
    int warmTarget;
    int frames, frame, buffer, letters;
    int untilTrim;
    Vector2 screen = new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    Target current;

    public RaylibGraphics()
    {
        Rlgl.DisableBackfaceCulling(); // mirrored pictures show their back
        blank = Texture.Plain(255).IdOn(this);
        letters = AddTexture(3, 3, channels: 1);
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
        for (var (size, w, h) = (0, width, height); ; size++, (w, h) = (Mipmaps.Half(w), Mipmaps.Half(h)))
        {
            Gl.AddLevel(size, w, h, channels);
            if (w == 1 && h == 1) break;
        }
        Rlgl.DisableTexture();
        if (channels == 1) letters = (int)id;
        kinds[(int)id] = KindOf(width, height);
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
        kinds[texture] |= TextureKind.Repeats;
    }

    public int AddTarget(int width, int height)
    {
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(texture, Rlgl.TEXTURE_FILTER_LINEAR);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        targets[(int)texture] = new Target(frame, width, height);
        kinds[(int)texture] = KindOf(width, height) | TextureKind.IsTarget;
        return (int)texture;
    }

    static TextureKind KindOf(int width, int height) =>
        (int.IsPow2(width) ? TextureKind.WidthIsPowerOfTwo : 0) | (int.IsPow2(height) ? TextureKind.HeightIsPowerOfTwo : 0);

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
        if (target == 0 && frames++ >= FirstWarmFrame && warmUps.TryDequeue(out Use next)) DrawNothing(next);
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
        Shader? shader = batch.Material == null ? Common(batch) : Special(batch.Material, batch.Textures);
        if (shader == null) return;
        // Rows of a texture start at the top, those of a target at the bottom: so targets are drawn upside down.
        shader.SetFlip(current.Frame == 0 ? 1 : -1);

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

    Shader Common(in Batch batch)
    {
        Bind(Shader.LetterSlot, letters);
        ReadOnlySpan<int> textures = batch.Textures.TrimEnd(letters);
        // The shader for a single picture doesn't ask for the slot.
        if (textures is [var first, _] && first == letters) textures = textures[1..];
        var slots = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(textures.Length, 1));
        var isPlain = IsPlain(batch.Vertices);
        TextureKind? kind = null;
        if (!isPlain) Join(ref kind, letters);
        for (var slot = 0; slot < slots; slot++)
        {
            var texture = slot < textures.Length && textures[slot] != letters ? textures[slot] : blank;
            Bind(slot, texture);
            Join(ref kind, texture);
        }

        var shader = shaders.Common(slots, isPlain);
        Enable(shader, kind);
        return shader;
    }

    Shader? Special(Material material, ReadOnlySpan<int> textures)
    {
        if (shaders.Special(material.Shader) is not { } shader) return null;
        var slot = 0;
        TextureKind? kind = null;
        foreach (var texture in textures)
        {
            Bind(slot++, texture);
            Join(ref kind, texture);
        }
        foreach (var (_, texture) in material.Textures) Join(ref kind, texture.IdOn(this));

        Enable(shader, kind);
        shader.Set(material);
        foreach (var (name, texture) in material.Textures)
        {
            Bind(slot, texture.IdOn(this));
            shader.SetSlot(name, slot++);
        }
        return shader;
    }

    void Join(ref TextureKind? all, int texture)
    {
        var kind = kinds.GetValueOrDefault(texture);
        all = all is null || all == kind ? kind : TextureKind.Mixed;
    }

    void Enable(Shader shader, TextureKind? kind)
    {
        shader.Enable();
        var use = new Use(shader, kind ?? TextureKind.Usual, current.Frame != 0);
        if (use.IsKnown || !told.Add(use)) return;
        var text = $"Drawn, but not made ready, which may have cost a slow frame: {use}";
        // A photo among other pictures has the size of the window that it was taken in: that is no fault.
        if (use is { Textures: TextureKind.Mixed, IntoTarget: false }) Log.Warning(text);
        else Log.Error(text);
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
        kinds.Remove(id);
        Rlgl.UnloadTexture((uint)id);
    }

    /// <summary>
    /// Has the driver compile all that play needs, so that no frame waits for it. If it has done so at an earlier start, little is left
    /// to do, and each of the next frames does a part; else it all happens at once. Call it while a picture stands that doesn't move.
    /// </summary>
    public void Warm()
    {
        foreach (var use in shaders.Uses) warmUps.Enqueue(use);
        warmTarget = AddTarget(3, 3);
        var first = warmUps.Dequeue();
        first.Shader.Enable(); // reading it takes a while by itself
        var time = Stopwatch.StartNew();
        DrawNothing(first);
        if (time.ElapsedMilliseconds < MillisecondsToCompile) return;
        while (warmUps.TryDequeue(out Use use)) DrawNothing(use);
    }

    /// <summary>A clear triangle: the driver puts off most of its work until a shader draws.</summary>
    void DrawNothing(Use use)
    {
        var texture = Sample(use.Textures);
        Open(use.IntoTarget ? warmTarget : 0, clear: null);
        for (var slot = 0; slot < Batch.MaxTextures; slot++) Bind(slot, texture);
        Bind(Shader.LetterSlot, letters);
        use.Shader.Enable();
        NextBuffer().Draw([default, new Vertex { Position = new Vector2(0.01f, 0) }, new Vertex { Position = new Vector2(0, 0.01f) }], [0, 1, 2]);
        End();
    }

    /// <summary>A small texture of that kind.</summary>
    int Sample(TextureKind kind)
    {
        if (kind == TextureKind.Usual) return blank;
        if (samples.TryGetValue(kind, out var known)) return known;
        int width = kind.HasFlag(TextureKind.WidthIsPowerOfTwo) ? 4 : 3, height = kind.HasFlag(TextureKind.HeightIsPowerOfTwo) ? 4 : 3;
        var texture = samples[kind] = kind.HasFlag(TextureKind.IsTarget) ? AddTarget(width, height) : AddTexture(width, height, channels: 4);
        if (kind.HasFlag(TextureKind.Repeats)) Repeat(texture);
        return texture;
    }

    static bool IsPlain(ReadOnlySpan<Vertex> vertices)
    {
        foreach (ref readonly Vertex v in vertices)
            if (!v.IsPlain) return false;
        return true;
    }
}
