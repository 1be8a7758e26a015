/*
 * Shows a view for each story photo, locked ones included, keyed by id in the file's order.
 */
namespace Brisvale.Game;

public sealed class UIStoryPhotosContainer : UIContainerWithPool<UIStoryPhoto, StoryPhoto>
{
    public override string GetKey(StoryPhoto origin) => origin.Id;

    public void UpdateContainer()
    {
        foreach (var photo in GameController.Instance!.Journal.GetAllStoryPhotos()) Show(photo);
    }
}
