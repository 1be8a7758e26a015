using Brisvale.Game;

namespace Training;

/// <summary>A button for each kind of animal, above the trainings.</summary>
public sealed class UITraingTypeContainer : UIContainerWithPool<UITrainingType, TrainingType>
{
    // Set by the template.
    public UITrainingItemContainer itemContainer;

    public override string GetKey(TrainingType origin) => origin.animalType.ToString();

    public void UpdateContainer()
    {
        if (TrainingController.Instance is not { } training) return;
        foreach (var type in Enum.GetValues<AnimalType>())
        {
            var tab = Show(new TrainingType(type));
            tab.parentContainer = this;
            if (training.GetTrainingItems(type).Count == 0) tab.SetLocked();
            else tab.SetDefault();
        }
    }

    public void OnChoise(AnimalType animalType, UITrainingType view)
    {
        foreach (var tab in GetAllItems().Values)
            if (!tab.LockedState)
                tab.SetDefault();
        view.SetSelected();
        itemContainer.UpdateContainer(animalType);
    }
}
