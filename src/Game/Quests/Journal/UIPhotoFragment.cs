namespace Brisvale.Game;

/// <summary>A fragment at its place in the photo.</summary>
public sealed class UIPhotoFragment : UIObject<PhotoFragment>
{
    // Set by the template.
    public Picture fragmentImage;

    public void UpdateFragment()
    {
        ((UiRect)Transform).AnchoredPosition = new Vector2(Origin.PointX, Origin.PointY);
        fragmentImage.Show(Origin.Sprite);
        if (fragmentImage.Enabled) fragmentImage.NativeSize();
    }

    protected override void OnOriginSet() => UpdateFragment();
}
