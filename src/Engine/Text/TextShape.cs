/*
 * Turns the broken lines of a TextLayout, measured at size 1, into quads inside a label's
 * rectangle. The constructor takes outline and drop from the font material, and Write then goes
 * over the same letters up to three times, shifted or coloured differently. In each pass FirstBase
 * places the first line, later lines step down from it, and a letter becomes a glyph, a picture or
 * a box. TextLayout.Break has to run first, as it leaves at least one line and sets the X of the
 * letters.
 */
namespace Brisvale.Engine;

/// <summary>Writes the letters of one label into a mesh: first all drops, then all outlines, then the faces.</summary>
readonly ref struct TextShape
{
    /// <summary>
    /// In the same unit as the outline's width: both are divided by the font's reach before they go
    /// into a vertex.
    /// </summary>
    const float BoldWidth = 0.018f;
    const float Slant = 0.2f;

    readonly Mesh mesh;
    readonly Label label;
    readonly TextLayout layout;
    readonly Rect area;
    /// <summary>
    /// Turns measures at size 1 into units of the area.
    /// </summary>
    readonly float size;
    readonly float outline;
    readonly float drop;
    /// <summary>
    /// Colours the drop, too, since both passes run with isFace false.
    /// </summary>
    readonly Ink outlineInk;

    public TextShape(Mesh mesh, Label label, TextLayout layout, Rect area, float size)
    {
        (this.mesh, this.label, this.layout, this.area, this.size) = (mesh, label, layout, area, size);
        // Without a material, outline and drop stay 0, so that only the faces are written.
        if (label.FontMaterial is not { } material) return;
        outline = material.Get("_OutlineWidth");
        drop = material.Get("_Drop");
        outlineInk = material.Get("_OutlineColor", Rgba.Black);
    }

    public void Write()
    {
        if (drop != 0) Write(new Vector2(0, -drop * size), isFace: false);
        if (outline > 0) Write(Vector2.Zero, isFace: false);
        Write(Vector2.Zero, isFace: true);
    }

    /// <summary>
    /// The room left over is shared out by the alignment: in an area 100 wide, a line of width 3 at
    /// size 20 leaves 40, so a centred one starts 20 from the left.
    /// </summary>
    public static float LineStart(Label label, Rect area, float width, float size) => area.X + (area.Width - width * size) * label.Align.X();

    void Write(Vector2 offset, bool isFace)
    {
        var info = label.Font;
        var y = FirstBase();
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            // The step down follows the scale of the line being entered, just as FirstBase adds it
            // up; the two have to agree, or the text leaves its alignment.
            if (i > 0) y -= line.Scale * info.LineHeight * label.LineSpacing * size;
            var x = LineStart(label, area, line.Width, size);
            foreach (ref var letter in layout.Letters[line.Start..line.End])
            {
                var at = new Vector2(x + letter.X * size, y) + offset;
                if (letter.Picture is { } picture) AddPicture(letter, picture, at, isFace);
                else if (letter.Glyph.Place.Z > 0) AddGlyph(letter, at, isFace);
                else if (letter.Glyph.Code == 0 && !letter.EndsLine) AddBox(letter, at, isFace);
            }
        }
    }

    /// <summary>
    /// The first line's base. A text in the middle is centred by its capital letters, which is where the eye looks for it.
    /// </summary>
    float FirstBase()
    {
        var info = label.Font;
        var first = layout.Lines[0].Scale * size;
        // How far the last base lies under the first one.
        float below = 0;
        for (var i = 1; i < layout.Lines.Count; i++) below += layout.Lines[i].Scale * info.LineHeight * label.LineSpacing * size;
        return label.Align.Y() switch
        {
            0 => area.YMax - info.Ascent * first,
            1 => area.Y + info.Descent * layout.Lines[^1].Scale * size + below,
            _ => area.Center.Y + (below - info.CapHeight * first) / 2,
        };
    }

    void AddGlyph(in Letter letter, Vector2 at, bool isFace)
    {
        var height = letter.Scale * size;
        var place = letter.Glyph.Place * height;
        var texture = letter.Font.Texture;
        var a = letter.Glyph.Area;
        // Area is in pixels of the texture, so it is divided by the texture's size. The larger row
        // comes first because rows count downwards, while the quad's Y grows upwards.
        var uv = new Vector4(a.X / texture.Width, (a.Y + a.W) / texture.Height, (a.X + a.Z) / texture.Width, a.Y / texture.Height);
        var reach = letter.Font.Reach;
        var common = new Vertex
        {
            Kind = VertexKind.Text,
            Slot = mesh.Use(texture),
            Boost = (letter.Style & FontStyle.Bold) != 0 ? Ink.Byte(BoldWidth / reach) : (byte)0,
        };
        if (isFace)
        {
            // With a gradient this is only a start; Shade replaces it once the corners are known.
            common.Color = Face(letter, 0.5f);
        }
        else
        {
            // An outline as wide in a small letter as in a large one beside it would look bolder there.
            (common.Color, common.Second, common.Amount) = (outlineInk, outlineInk, Ink.Byte(outline / reach));
        }

        var first = mesh.Quad(new Rect(at.X + place.X, at.Y + place.Y, place.Z, place.W), uv, common);
        // Lean moves only X, so Shade can still read the height of the corners afterwards.
        if ((letter.Style & FontStyle.Italic) != 0) Lean(first, at.Y);
        if (isFace && label.Gradient is not null) Shade(first, letter, at.Y);
    }

    void AddPicture(in Letter letter, Sprite picture, Vector2 at, bool isFace)
    {
        // Pictures and boxes have neither drop nor outline.
        if (!isFace) return;
        var info = letter.Font;
        var height = info.LineHeight * letter.Scale * size;
        // Units of the area for one unit of the sprite's height; the lower bound avoids a division
        // by zero.
        var unit = height / MathF.Max(1, picture.Size.Y);
        // Puts the middle of the picture at half the height of the capitals. With capitals of 14
        // and a height of 24 it starts 5 below the base.
        var low = at.Y + (info.CapHeight * letter.Scale * size - height) / 2;
        var inner = picture.Inner;
        var place = new Rect(at.X + inner.X * unit, low + inner.Y * unit, inner.Width * unit, inner.Height * unit);
        mesh.Quad(place, picture.Uv, new Vertex { Color = Ink.White, Slot = mesh.Use(picture.Texture) });
    }

    /// <summary>Stands for a letter that no font has.</summary>
    void AddBox(in Letter letter, Vector2 at, bool isFace)
    {
        if (!isFace) return;
        var height = letter.Font.CapHeight * letter.Scale * size;
        // Advance already includes the letter's scale, as the layout adds it up unchanged.
        var width = letter.Advance * size;
        var edge = height / 12;
        var common = new Vertex { Color = Face(letter, 0.5f), Slot = mesh.Use(Texture.White) };
        // An edge stays free on both sides, so that neighbouring boxes don't touch.
        var all = new Rect(at.X + edge, at.Y, width - 2 * edge, height);
        mesh.Quad(all with { Width = edge }, default, common);
        mesh.Quad(all with { X = all.XMax - edge, Width = edge }, default, common);
        mesh.Quad(all with { Height = edge }, default, common);
        mesh.Quad(all with { Y = all.YMax - edge, Height = edge }, default, common);
    }

    /// <summary>The colour of a letter at a height, 0 at the top of the line.</summary>
    Ink Face(in Letter letter, float height)
    {
        // The label's alpha is left out: a letter without a colour of its own gets 1.
        var color = (letter.Color ?? label.Color).WithAlpha(letter.Color?.A ?? 1);
        return label.Gradient is { } gradient ? color * gradient.At(height) : color;
    }

    /// <summary>
    /// Colours the four corners by their height over the base: 0 at the top of the capitals, 1 at
    /// the base. Parts that reach beyond either are clamped.
    /// </summary>
    void Shade(int first, in Letter letter, float baseline)
    {
        var top = letter.Font.CapHeight * letter.Scale * size;
        for (var i = first; i < first + 4; i++)
            mesh[i].Color = Face(letter, Num.Clamp(1 - (mesh[i].Position.Y - baseline) / top, 0, 1));
    }

    /// <summary>
    /// Shears around the base, which stays in place: a corner 10 above it moves 2 to the right, one
    /// below it to the left.
    /// </summary>
    void Lean(int first, float baseline)
    {
        for (var i = first; i < first + 4; i++) mesh[i].Position.X += (mesh[i].Position.Y - baseline) * Slant;
    }
}
