/*
 * Shows a photo in one of three states, worked out from its fragments in UpdateImage. That runs
 * when the origin is set and has to be called again after a later unlock.
 */
namespace Brisvale.Game;

/// <summary>A historical photo: locked, in fragments, or whole.</summary>
public sealed class UIHistoricalPhoto : UIObject<HistoricalPhoto>
{
    // Set by the template.
    public SceneObject goLock;
    public Picture imageUnlocked;
    public UIPhotoFragmentsContainer fragmentsContainer;

    public void UpdateImage()
    {
        var locked = Origin.IsAllFragmentsLocked();
        // A photo without fragments passes both tests; locked wins, so it isn't shown as whole.
        var whole = !locked && Origin.IsAllFragmentsUnlocked();
        goLock.SetActive(locked);
        imageUnlocked.Show(whole ? StoryPictures.Get("HistoricalPhotos/" + Origin.Id, Origin.Id) : null);
        fragmentsContainer.Host.SetActive(!locked && !whole);
        // Only the middle state needs the pieces, and only the unlocked ones are handed on.
        if (!locked && !whole) fragmentsContainer.UpdateContainer(Origin.GetUnlockedFragments());
    }

    protected override void OnOriginSet() => UpdateImage();
}
