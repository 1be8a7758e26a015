/*
 * Shows one friend as a cell that can be ticked but stays locked until the picture has arrived.
 * Setting the origin starts the load, whose result unlocks the cell or leaves it waiting; a return
 * to the app then tries again.
 */
namespace Brisvale.Game;

/// <summary>A friend who can be ticked, once the picture is there.</summary>
public sealed class UIFriend : UIObject<Friend>
{
    const float RetryDelay = 2;

    // Set by the template.
    public Picture iconImage;
    public Label nameTextElement;
    public SceneObject iconCheckbox;
    public UiGroup canvasGroup;
    public SceneObject waitIcon;

    public bool waitForImage { get; private set; }

    /// <summary>Ticked.</summary>
    public bool Active { get; private set; } = true;

    /// <summary>
    /// A ticked cell whose picture is still missing doesn't count as chosen.
    /// </summary>
    public bool IsSelected => Active && !waitForImage;

    public void SetInteractable(bool value)
    {
        canvasGroup.Alpha = value ? 1 : UIConstants.NOT_INTERACTABLE_ALPHA;
        canvasGroup.Interactable = value;
        waitIcon.SetActive(!value);
    }

    public void OnButtonClick()
    {
        if (!waitForImage) Check(!Active);
    }

    public void Check(bool op) => iconCheckbox.SetActive(Active = op);

    protected override void OnOriginSet()
    {
        nameTextElement.Text = Markup.Escape(Origin.UserInfo.Name);
        LoadPicture();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (focused && waitForImage && Host.ActiveInScene) Run(Retry());
    }

    Steps Retry()
    {
        yield return Wait.Seconds(RetryDelay);
        // The earlier download may have ended during the delay, so the state is checked again.
        if (waitForImage) LoadPicture();
    }

    void LoadPicture()
    {
        // A failed download leaves the picture untouched, so the plain face must be set first.
        iconImage.Sprite = Avatars.Plain;
        ShowWaiting(true);
        Run(UtilityTools.GetUserImage(Origin.Key, iconImage, Origin.UserInfo.PictureUrl, arrived => ShowWaiting(!arrived)));
    }

    /// <summary>
    /// Keeps the flag and the lock opposite: waiting means not interactable.
    /// </summary>
    void ShowWaiting(bool waiting) => SetInteractable(!(waitForImage = waiting));
}
