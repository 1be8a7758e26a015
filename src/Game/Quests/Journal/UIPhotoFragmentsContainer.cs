/*
 * Shows the given fragments by their id, which is unique only within a photo, so a container
 * serves one photo.
 */
namespace Brisvale.Game;

public sealed class UIPhotoFragmentsContainer : UIContainer<UIPhotoFragment, PhotoFragment>
{
    public override string GetKey(PhotoFragment origin) => origin.Id;

    public void UpdateContainer(List<PhotoFragment> fragments)
    {
        foreach (var fragment in fragments) Show(fragment);
    }
}
