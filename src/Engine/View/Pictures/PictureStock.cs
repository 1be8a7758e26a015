namespace Brisvale.Engine;

/// <summary>Brings textures to the graphics card before a frame draws them, and keeps them there until it is cleared.</summary>
public sealed class PictureStock
{
    /// <summary>Pixels that are brought in a frame, and then some: a texture comes as a whole.</summary>
    const int Portion = 1 << 19;

    readonly HashSet<Texture> textures = [];
    readonly Queue<Texture> waiting = [];

    /// <summary>What is added only comes with <see cref="Bring"/>. Else it comes at once.</summary>
    public bool Waits { get; init; }

    public void Add(Sprite? sprite)
    {
        if (sprite != null) Add(sprite.Texture);
    }

    public void Add(Texture texture)
    {
        if (!textures.Add(texture)) return;
        texture.Keepers++;
        if (App.Current.Platform.IsQuiet) return;
        if (Waits) waiting.Enqueue(texture);
        else texture.IdOn(App.Current.Platform.Graphics);
    }

    /// <summary>Brings as many of the waiting textures as a frame may read; false when there were none.</summary>
    public bool Bring()
    {
        if (waiting.Count == 0) return false;
        for (var pixels = 0; pixels < Portion && waiting.TryDequeue(out var texture); pixels += texture.Width * texture.Height)
            texture.IdOn(App.Current.Platform.Graphics);
        return true;
    }

    /// <summary>Of an object or a template, and of all below it, active or not.</summary>
    public void AddAll(SceneObject? x)
    {
        if (x == null) return;
        foreach (var component in x.components) Add(component);
        foreach (var child in x.Transform.children) AddAll(child.host);
    }

    /// <summary>They go like all others, once they aren't drawn for a while.</summary>
    public void Clear()
    {
        foreach (var texture in textures) texture.Keepers--;
        textures.Clear();
        waiting.Clear();
    }

    void Add(Component component)
    {
        switch (component)
        {
            case SpriteView view: Add(view.Sprite); break;
            case Picture picture: Add(picture.Sprite); break;
            case Particles particles: Add(particles.Sprite); break;
            case Puppet figure: Add(figure.Data); break;
            case UiPuppet portrait: Add(portrait.Data); break;
        }
    }

    void Add(PuppetData? puppet)
    {
        foreach (var skin in puppet?.skins ?? [])
            foreach (var part in skin.parts)
                Add(part.sprite);
    }
}
