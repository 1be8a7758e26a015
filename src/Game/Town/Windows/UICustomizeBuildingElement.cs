namespace Brisvale.Game;

/// <summary>The tile of one look.</summary>
public sealed class UICustomizeBuildingElement : Behaviour, IPoolableObject
{
    // Set by the template.
    public Picture mainSprite;
    public Label title;
    public Button button;

    /// <summary>Shows while its look is tried on.</summary>
    public SceneObject chosen;

    /// <summary>Shows on a look that the player owns.</summary>
    public SceneObject owned;

    Action<UICustomizeBuildingElement>? onClick;

    public BuildingSkinOption SkinOption { get; private set; } = null!;

    public void SetSkin(BuildingSkinOption option, Action<UICustomizeBuildingElement> clicked)
    {
        (SkinOption, onClick) = (option, clicked);
        button.Interactable = option.status != Shop.Status.locked;
        mainSprite.Sprite = StoryPictures.Look(option) ?? Assets.NoPicture;
        title.Text = option.LocalizedName;
        owned.SetActive(option.Purchased);
    }

    public void ShowChosen(bool on) => chosen.SetActive(on);

    public void OnClick() => onClick?.Invoke(this);

    public void Reset() { }

    public void InitPool() { }
}
