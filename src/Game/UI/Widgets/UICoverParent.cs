namespace Brisvale.Game;

/// <summary>Scales its rectangle around the pivot until it covers the parent's, whatever the shape of the window.</summary>
public sealed class UICoverParent : Behaviour
{
    protected override void OnLateTick()
    {
        var (own, room) = (((UiRect)Transform).Rect, ((UiRect)Transform.Parent!).Rect);
        var scale = new Vector3(MathF.Max(room.Width / own.Width, room.Height / own.Height));
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }
}
