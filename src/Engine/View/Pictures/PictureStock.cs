namespace Brisvale.Engine;

/// <summary>Brings textures to the graphics card now, not in the frame that first draws them, and keeps them there until it is cleared.</summary>
public sealed class PictureStock
{
    readonly HashSet<Texture> textures = [];

    public void Add(Sprite? sprite)
    {
        if (sprite != null) Add(sprite.Texture);
    }

    public void Add(Texture texture)
    {
        if (!textures.Add(texture)) return;
        texture.Keepers++;
        if (!App.Current.Platform.IsQuiet) texture.IdOn(App.Current.Platform.Graphics);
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
