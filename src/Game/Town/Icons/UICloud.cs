namespace Brisvale.Game;

/// <summary>A bubble over a building that can be tapped.</summary>
public abstract class UICloud : UIMapAttachedElement
{
    protected override bool StaysInReach => true;

    public virtual void ShowCloud() => Host.SetActive(true);

    public virtual void HideCloud() => Host.SetActive(false);

    /// <summary>In every frame, also while it is hidden.</summary>
    public abstract void UpdateCloud();

    /// <summary>It was tapped.</summary>
    public abstract void Action();
}
