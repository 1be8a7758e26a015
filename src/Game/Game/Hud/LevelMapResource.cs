namespace Brisvale.Game;

/// <summary>The play button and its panel in one area.</summary>
public sealed class LevelMapResource : DataAsset
{
    public Sprite SprPlay;
    public Sprite SprPlayPressed;
    public Sprite SprMain;
    public Sprite SprProgress;

    /// <summary>The name of the font material of the progress.</summary>
    public string FontProgressMat = "";

    /// <summary>The template of the emblem.</summary>
    public UiPuppet skeletonGraphic;

    public string SkeletonSkin = "";
    public string SkeletonAnim = "";
}
