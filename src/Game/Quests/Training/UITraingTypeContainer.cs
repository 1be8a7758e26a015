/*
 * Rebuilds the row of animal buttons from the training's items and, when one is pressed, marks it
 * and has the item container put that kind's cards first.
 */
using Brisvale.Game;
using Shop;

namespace Training;

/// <summary>A button for each kind of animal that has something to learn, above the trainings.</summary>
public sealed class UITraingTypeContainer : UIContainerWithPool<UITrainingType, TrainingType>
{
    // Set by the template.
    public UITrainingItemContainer itemContainer;

    public override string GetKey(TrainingType origin) => origin.animalType.ToString();

    public void UpdateContainer()
    {
        if (TrainingController.Instance is not { } training) return;
        Clear();
        foreach (var type in Enum.GetValues<AnimalType>())
        {
            if (!training.GetTrainingItems(type).Exists(x => x.currentStatus != Status.locked)) continue;
            var tab = Show(new TrainingType(type));
            tab.parentContainer = this;
            tab.SetDefault();
        }
    }

    public void OnChoise(AnimalType animalType, UITrainingType view)
    {
        // The usable tabs lose their selected look first, so that only the pressed one ends up
        // with it. A locked tab is passed over, because SetDefault would make it usable.
        foreach (var tab in GetAllItems().Values)
            if (!tab.LockedState)
                tab.SetDefault();
        view.SetSelected();
        itemContainer.UpdateContainer(animalType);
    }
}
