namespace Brisvale.Game;

/// <summary>What is wrong with a window as it stands on the screen, as far as measuring can tell.</summary>
public sealed class WindowFlaws
{
    /// <summary>Pixels that a part may reach over the screen's edge.</summary>
    const float Slack = 2;

    readonly List<string> flaws = [];
    readonly Vector2 screen;

    WindowFlaws(Vector2 screen) => this.screen = screen;

    /// <summary>A line for each flaw, which begins with the path of the part.</summary>
    public static List<string> Of(UIBaseWindow window, Vector2 screen)
    {
        var search = new WindowFlaws(screen);
        search.Visit(window.Host, "", isCut: false);
        return search.flaws;
    }

    /// <summary>Decoration may reach over the edge; what is read, pressed or carries others may not.</summary>
    static bool BelongsOnScreen(SceneObject part) =>
        part.Get<Label>() is { Text: not "" } || part.Get<Button>() != null || part.Get<Picture>() is { Draw: PictureDraw.Sliced };

    /// <param name="part">It and all below it.</param>
    /// <param name="path">From the window down.</param>
    /// <param name="isCut">Under a mask, like the rows of a list, which lie outside until they are scrolled to.</param>
    void Visit(SceneObject part, string path, bool isCut)
    {
        if (!part.Active || part.Doomed || part.Get<UiGroup>() is { Alpha: <= 0 } || part.Get<UITweenMoveAnimation>() is { isElementShown: false })
            return;
        if (part.Get<Label>() is { Enabled: true } label) Read(label, path);
        if (part.Get<Picture>() is { Enabled: true } picture && picture.Sprite == Assets.NoPicture) flaws.Add($"{path} has no picture");
        if (!isCut && part.Transform is UiRect rect && BelongsOnScreen(part) && !IsOnScreen(rect))
        {
            flaws.Add($"{path} leaves the screen");
            isCut = true;
        }

        // The town's signs lie where their buildings do.
        isCut |= part.Get<RectMask>() != null || path == "elements/map/icons";
        for (var i = 0; i < part.Transform.ChildCount; i++)
        {
            var child = part.Transform.Child(i)!.Host;
            Visit(child, path == "" ? child.Name : $"{path}/{child.Name}", isCut);
        }
    }

    void Read(Label label, string path)
    {
        var box = label.UiRect.Size;
        if (label.Text.Contains("#!#")) flaws.Add($"{path} lacks its text: {label.Text}");
        else if (!label.FitsItsRect) flaws.Add($"{path} is too small ({box.X:0} x {box.Y:0}) for \"{label.Text}\"");
    }

    bool IsOnScreen(UiRect rect)
    {
        var canvas = rect.Host.FindUp<Canvas>()!;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        foreach (var corner in corners)
        {
            var point = canvas.ToScreen(corner);
            if (Vector2.Distance(point, Vector2.Clamp(point, Vector2.Zero, screen)) > Slack) return false;
        }

        return true;
    }
}
