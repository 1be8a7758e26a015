namespace Match3Engine;

/// <summary>A garden gnome under the grass; its size chooses the sprite.</summary>
public sealed class Gnome : HiddenItem
{
    /// <summary>The id that it shares with golems.</summary>
    public const int Goal = 11;

    internal override float UpScale => size switch { 1 => 0.24f, 2 => 0.16f, 3 => 0.13f, _ => 0.48f };

    public override int Gives(int goal) => goal == Goal ? 1 : 0;

    public void Initialize()
    {
        int width = endX - startX + 1, height = endY - startY + 1;
        // One that lies on its side is turned as a whole.
        Show(sprites[Math.Min(size, sprites.Length - 1)], Math.Min(width, height), Math.Max(width, height));
    }
}
