namespace Brisvale.Engine;

/// <summary>Cuts what lies below to its rectangle, for the eye and for the pointer.</summary>
public sealed class RectMask : Behaviour
{
    internal override void OnSwitched(bool on)
    {
        if (Transform is UiRect rect) rect.mask = on ? this : null;
    }

    /// <summary>The rectangle in the world.</summary>
    internal Rect Area
    {
        get
        {
            var rect = (UiRect)Transform;
            var a = rect.ToWorld(new Vector3(rect.Rect.Min, 0)).AsVector2();
            var b = rect.ToWorld(new Vector3(rect.Rect.Max, 0)).AsVector2();
            return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        }
    }
}
