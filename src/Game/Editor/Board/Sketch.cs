namespace Brisvale.Game;

/// <summary>Pictures and texts that are laid down anew for each drawing, later ones on top. Places and sizes count in cells.</summary>
public sealed class Sketch : Behaviour
{
    /// <summary>The pictures of board pieces have a margin around their cell.</summary>
    public const float Piece = 1.08f;

    // Set by the scene.
    public Picture pictureTemplate;
    public Label textTemplate;
    public Transform pictureRoot;
    public Transform textRoot;

    readonly List<Picture> pictures = [];
    readonly List<Label> texts = [];
    int picturesUsed, textsUsed;

    /// <summary>Canvas units.</summary>
    public float CellSize { get; set; }

    /// <summary>The place that lies in the middle of the rectangle.</summary>
    public Vector2 Middle { get; set; }

    public void Erase()
    {
        foreach (var picture in pictures) picture.Host.SetActive(false);
        foreach (var text in texts) text.Host.SetActive(false);
        picturesUsed = textsUsed = 0;
    }

    public void Place(UiRect rect, Vector2 at, Vector2 size) => (rect.AnchoredPosition, rect.Size) = ((at - Middle) * CellSize, size * CellSize);

    public Picture Put(string sprite, Vector2 at, float size = Piece) => Put(sprite, at, new Vector2(size));

    /// <param name="sprite">None gives a plain rectangle; a warning sign stands in for one that doesn't exist.</param>
    /// <param name="at">Its middle.</param>
    /// <param name="size">Before it is turned.</param>
    /// <param name="angle">Degrees, counter-clockwise.</param>
    public Picture Put(string? sprite, Vector2 at, Vector2 size, float angle = 0)
    {
        var picture = Take(pictures, ref picturesUsed, pictureTemplate, pictureRoot);
        picture.Sprite = sprite is null ? null : Assets.Load<Sprite>(sprite) ?? Assets.Load<Sprite>("icons/warning");
        (picture.Color, picture.Draw) = (Rgba.White, PictureDraw.Simple);
        picture.Transform.LocalAngles = new Vector3(0, 0, angle);
        Place(picture.UiRect, at, size);
        return picture;
    }

    public Label Write(string text, Vector2 at, float size)
    {
        var label = Take(texts, ref textsUsed, textTemplate, textRoot);
        (label.Text, label.Size, label.Color, label.FontMaterial) = (text, size * CellSize, textTemplate.Color, textTemplate.FontMaterial);
        Place(label.UiRect, at, Vector2.One);
        return label;
    }

    /// <summary>A round mark of one of the interface's colours, with a text in it.</summary>
    public Picture Badge(string color, string text, Vector2 at, float size = 0.38f)
    {
        Write(text, at, size * 0.56f);
        return Put("ui/badge-" + color, at, size);
    }

    static T Take<T>(List<T> made, ref int used, T template, Transform root) where T : Component
    {
        if (used == made.Count) made.Add(Clone(template, root));
        made[used].Host.SetActive(true);
        return made[used++];
    }
}
