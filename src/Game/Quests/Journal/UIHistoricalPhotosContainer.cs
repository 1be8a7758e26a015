/*
 * Shows a view for each historical photo of the journal, keyed by photo id; UpdateContainer needs
 * a running GameController.
 */
namespace Brisvale.Game;

public sealed class UIHistoricalPhotosContainer : UIContainerWithPool<UIHistoricalPhoto, HistoricalPhoto>
{
    public override string GetKey(HistoricalPhoto origin) => origin.Id;

    public void UpdateContainer()
    {
        foreach (var photo in GameController.Instance!.Journal.GetAllHistoricalPhotos()) Show(photo);
    }
}
