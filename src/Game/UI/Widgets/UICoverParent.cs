namespace Brisvale.Game;

/// <summary>Scales its rectangle around the pivot until it covers the parent's, whatever the shape of the window.</summary>
public sealed class UICoverParent : Behaviour
{
    /// <summary>How much of the width the part that stays whole may take.</summary>
    const float MostWidth = 0.95f;

    /// <summary>How far the guest goes down on its way in: the name stands there.</summary>
    const float Descent = 0.6f;

    /// <summary>Gets smaller where the window would cut it.</summary>
    public UiRect? whole;

    /// <summary>Stands at the left edge, and comes in where the window would cut it.</summary>
    public UiRect? guest;

    Vector2? guestPlace;

    /// <summary>Its first frame may stay for as long as something is loaded.</summary>
    protected override void OnEnable() => Cover();

    protected override void OnLateTick() => Cover();

    void Cover()
    {
        var (own, room) = (((UiRect)Transform).Rect, ((UiRect)Transform.Parent!).Rect);
        var scale = new Vector3(MathF.Max(room.Width / own.Width, room.Height / own.Height));
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
        if (whole != null) whole.LocalScale = new Vector3(MathF.Min(1, MostWidth * room.Width / scale.X / whole.Rect.Width));
        if (guest != null) Seat(guest, room.Width / scale.X / own.Width);
    }

    /// <summary>With that share of the picture's width to be seen.</summary>
    void Seat(UiRect guest, float share)
    {
        guestPlace ??= guest.AnchoredPosition;
        var (place, size) = (guestPlace.Value, MathF.Min(1, MathF.Sqrt(share)));
        var step = MathF.Max(0, (guest.Rect.Width * size - share * ((UiRect)Transform).Rect.Width) / 2 - place.X);
        guest.AnchoredPosition = place + new Vector2(step, -Descent * step);
        guest.LocalScale = new Vector3(size);
    }
}
