using System.IO;

namespace Brisvale.Engine;

/// <summary>The assets of one app.</summary>
sealed class AssetStore
{
    /// <summary>Height of a window in which the usual pictures are sharp.</summary>
    const float EnoughFor = 1280;
    /// <summary>A window with a side below this many pixels is a small one.</summary>
    const float SmallBelow = 901;

    readonly Dictionary<Type, IAssetKind?> kinds = [];
    readonly Dictionary<string, Texture> textures = [];
    readonly List<Texture> fresh = [];
    readonly List<Sprite> made = [];
    readonly HashSet<string> damaged = [];
    readonly Dictionary<string, string> fonts = Files("fonts", "*.font");

    SpriteIndex sprites;

    /// <summary>The frame in which the textures were last marked as unused.</summary>
    long lastLook;

    /// <summary>Chosen by the size that the window has at the start, until <see cref="Sharpen"/>.</summary>
    public PictureQuality Quality { get; private set; }

    /// <param name="screen">In pixels.</param>
    public AssetStore(Vector2 screen)
    {
        Quality = QualityFor(screen);
        sprites = ContentFiles.Sprites(Quality);
        kinds[typeof(TextAsset)] = new FileKind("", name => new TextAsset(name, ContentFiles.Read(name)!));
        kinds[typeof(SceneObject)] = new OtherKind(Templates.Get);
        kinds[typeof(DataAsset)] = new OtherKind(key => App.Current.Content.Data(key));
        kinds[typeof(Sprite)] = new ListedKind<SpriteInfo>(sprites.ByName, (name, _) => Remembered(MakeSprite(name)));
        kinds[typeof(Texture)] = new ListedKind<SpriteInfo>(sprites.ByName, (name, _) => WholeTexture(name));
        kinds[typeof(Material)] = new FileKind("materials/", MaterialFile.Read);
        kinds[typeof(Font)] = new ListedKind<string>(fonts, ReadFont);
        kinds[typeof(Sound)] = new ListedKind<string>(Files("sounds", "*.ogg"), (name, file) => new Sound(file) { Name = name });
        MoveFiles.AddTo(kinds);
    }

    /// <summary>Stands where a picture is missing, to be seen.</summary>
    public Sprite NoPicture { get; } = Sprite.Of(Chequers());

    /// <summary>A text in the wrong letters can still be read.</summary>
    public Font? AnyFont => FontWith('a');

    /// <summary>The first font, by name, that has the letter with this code point.</summary>
    public Font? FontWith(int code)
    {
        foreach (var name in fonts.Keys)
            if (Kind(typeof(Font))!.Load(name) is Font font && font.Find(code, out _))
                return font;
        return null;
    }

    public IAssetKind? Kind(Type type)
    {
        if (kinds.TryGetValue(type, out var kind)) return kind;
        // Classes of one family, such as the data assets, share their base's kind.
        return kinds[type] = type.BaseType is { } above ? Kind(above) : null;
    }

    /// <summary>Brings the fonts that were loaded to the graphics card. Pictures come when they are first drawn.</summary>
    public void Prepare()
    {
        if (App.Current.Platform.IsQuiet) return;
        foreach (var texture in fresh) texture.IdOn(App.Current.Platform.Graphics);
        fresh.Clear();
    }

    public void FreeUnused()
    {
        foreach (var texture in textures.Values) texture.Used = false;
        lastLook = Clock.Frame;
        // What the scene still shows is drawn in the next frame, and so it is marked again.
        App.Post(() => App.Post(FreeIdle));
    }

    /// <summary>Frees what wasn't drawn since the last look.</summary>
    public void FreeIdle()
    {
        if (lastLook >= Clock.Frame - 1) return; // nothing may have been drawn since
        lastLook = Clock.Frame;
        foreach (var texture in textures.Values)
        {
            if (!texture.Used && texture.Keepers == 0) texture.Release(App.Current.Platform.Graphics);
            texture.Used = false;
        }
    }

    /// <summary>Gives all sprites the pixels that a window of this size deserves. False when theirs are as good; they never get worse.</summary>
    public bool Sharpen(Vector2 screen)
    {
        if (QualityFor(screen) <= Quality) return false;
        Quality = QualityFor(screen);
        sprites = ContentFiles.Sprites(Quality);
        foreach (var sprite in made)
        {
            var old = sprite.Texture;
            sprite.TakePixelsOf(MakeSprite(sprite.Name));
            if (sprite.Texture != old) old.Release(App.Current.Platform.Graphics);
        }

        return true;
    }

    /// <summary>From the next frame on, the pictures of a texture that can't be read are taken from another quality.</summary>
    public void DoWithout(Texture texture, string file)
    {
        if (!damaged.Add(file)) return;
        App.Post(() =>
        {
            foreach (var sprite in made)
                if (sprite.Texture == texture)
                    sprite.TakePixelsOf(MakeSprite(sprite.Name));
            SharperPictures.ShapeAnew();
        });
    }

    static PictureQuality QualityFor(Vector2 screen) =>
        screen.X < SmallBelow || screen.Y < SmallBelow ? PictureQuality.Low : screen.Y > EnoughFor ? PictureQuality.Sharp : PictureQuality.Usual;

    Sprite Remembered(Sprite sprite)
    {
        made.Add(sprite);
        return sprite;
    }

    Sprite MakeSprite(string name)
    {
        var index = Readable(name);
        var s = index.ByName[name];
        if (s.Fault.Length > 0) Log.Error(s.Fault);
        var texture = Texture(ContentFiles.Pictures, index.Textures[s.Texture]);
        var border = new Border(s.Border.X, s.Border.Z, s.Border.Y, s.Border.W);
        return new Sprite(texture, Rect(s.Area), s.Size, Rect(s.Inner), s.Pivot, s.PixelsPerUnit, border) { Name = name };
    }

    /// <summary>The index of the best quality whose file for this picture isn't damaged.</summary>
    SpriteIndex Readable(string name)
    {
        bool IsWhole(SpriteIndex index) => index.ByName.TryGetValue(name, out var s) && !damaged.Contains(index.Textures[s.Texture].File);
        if (damaged.Count == 0 || IsWhole(sprites)) return sprites;
        for (var quality = PictureQuality.Sharp; quality >= PictureQuality.Low; quality--)
            if (IsWhole(ContentFiles.Sprites(quality)))
                return ContentFiles.Sprites(quality);
        return sprites;
    }

    Texture? WholeTexture(string name)
    {
        var s = sprites.ByName[name];
        if (s.Fault.Length > 0) Log.Error(s.Fault);
        var info = sprites.Textures[s.Texture];
        if (s.Area.Z == info.Width && s.Area.W == info.Height)
        {
            var texture = Texture(ContentFiles.Pictures, info);
            texture.Name = name;
            return texture;
        }

        Log.Error($"pictures/{name} shares its texture with others. Who needs it as a texture of its own marks it as alone in pictures/sprites.xml");
        return null;
    }

    Font ReadFont(string name, string file)
    {
        var info = FontInfo.Read(file);
        var texture = Texture("fonts", info.Texture);
        texture.Keepers++;
        fresh.Add(texture);
        return new Font(name, info, texture);
    }

    Texture Texture(string folder, in TextureInfo info)
    {
        if (textures.TryGetValue(info.File, out var texture)) return texture;
        return textures[info.File] = new Texture(info, Path.Combine(ContentFiles.Folder, folder, info.File));
    }

    static Rect Rect(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    static Dictionary<string, string> Files(string folder, string pattern)
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        folder = Path.Combine(ContentFiles.Folder, folder);
        if (!Directory.Exists(folder)) return files;
        var found = Directory.GetFiles(folder, pattern);
        Array.Sort(found, StringComparer.Ordinal);
        foreach (var file in found) files[Path.GetFileNameWithoutExtension(file)] = file;
        return files;
    }

    static Texture Chequers()
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var pink = ((i % size ^ i / size) & 8) == 0;
            pixels.AsSpan(i * 4, 4).Fill(255);
            if (pink) pixels[i * 4 + 1] = 0;
        }
        return new Texture(size, size, pixels);
    }
}
