using Brisvale.Game;

namespace Training;

/// <summary>A kind of animal as its button names it.</summary>
public sealed record TrainingType(AnimalType animalType)
{
    public string LocalizedAnimalTypeName => Language.Get($"AnimalArea.{animalType}.Name", JournalController.Sheet);
}

/// <summary>The button of a kind of animal. It is locked when that kind has nothing to learn.</summary>
public sealed class UITrainingType : UIObject<TrainingType>
{
    // Set by the template.
    public Picture panelImage;
    public Label text;
    public Button button;
    public Sprite lockedSprite;
    public Sprite selectedSprite;
    public Sprite defaultSprite;

    internal UITraingTypeContainer parentContainer { get; set; } = null!;

    public bool LockedState => !button.Interactable;

    public bool SelectedState => panelImage.Sprite == selectedSprite;

    public bool DefaultState => !LockedState && !SelectedState;

    public void OnChoise() => parentContainer.OnChoise(Origin.animalType, this);

    /// <summary>For a kind that shows before it has anything to learn. Today such a kind has no button, so nobody asks for this.</summary>
    public void SetLocked() => Look(lockedSprite, usable: false);

    public void SetSelected() => Look(selectedSprite, usable: true);

    public void SetDefault() => Look(defaultSprite, usable: true);

    protected override void OnOriginSet() => text.Text = Origin.LocalizedAnimalTypeName;

    void Look(Sprite sprite, bool usable)
    {
        button.Interactable = usable;
        panelImage.Sprite = sprite;
        text.Color = text.Color with { A = usable ? 1 : UIConstants.NOT_INTERACTABLE_ALPHA };
    }
}
