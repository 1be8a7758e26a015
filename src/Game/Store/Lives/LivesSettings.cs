namespace Brisvale.Game;

public sealed class LivesSettings : DataAsset
{
    /// <summary>The picture of a life.</summary>
    public Sprite? icon;
}
