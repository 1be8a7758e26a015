namespace Brisvale.Game;

/// <summary>A window with a button for a video.</summary>
public interface IOffersVideo
{
    /// <summary>The video was watched to its end.</summary>
    void ButtonAdvertisementAction();
}
