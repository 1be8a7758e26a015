namespace Brisvale.Game;

/// <summary>Scales its rectangle around the pivot until it covers the parent's, whatever the shape of the window.</summary>
public sealed class UICoverParent : Behaviour
{
    /// <summary>How much of the width the part that stays whole may take.</summary>
    const float MostWidth = 0.95f;

    /// <summary>Gets smaller where the window would cut it.</summary>
    public UiRect? whole;

    protected override void OnLateTick()
    {
        var (own, room) = (((UiRect)Transform).Rect, ((UiRect)Transform.Parent!).Rect);
        var scale = new Vector3(MathF.Max(room.Width / own.Width, room.Height / own.Height));
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
        if (whole != null) whole.LocalScale = new Vector3(MathF.Min(1, MostWidth * room.Width / scale.X / whole.Rect.Width));
    }
}
