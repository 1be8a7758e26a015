namespace Brisvale.Game;

/// <summary>One step of the winning streak.</summary>
public sealed class UIWinningStreakItem : Behaviour
{
    // Set by the template.
    public SceneObject EffectImage;
    public SceneObject NormalImage;

    /// <summary>The tick.</summary>
    public SceneObject DirImage;

    public Transform rewards;

    public void SetState(bool isOpened, bool isCurrent)
    {
        EffectImage.SetActive(isCurrent);
        NormalImage.SetActive(!isCurrent);
        DirImage.SetActive(isOpened);
    }
}
