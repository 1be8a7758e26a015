using Brisvale.Game;
using Shop;

namespace Training;

/// <summary>The cards of the trainings that aren't locked.</summary>
public sealed class UITrainingItemContainer : UIContainerWithPool<UITrainingItem, TrainingItem>
{
    public override string GetKey(TrainingItem origin) => origin.key;

    /// <summary>All of them. The card of one that is locked again, as in another player's save, is hidden.</summary>
    public void UpdateContainer()
    {
        Foreach(x => x.Host.SetActive(false));
        UpdateContainer(TrainingController.Instance?.trainingItems ?? []);
    }

    /// <summary>Those of that kind come first.</summary>
    public void UpdateContainer(AnimalType animalType) => UpdateContainer(TrainingController.Instance!.GetTrainingItems(animalType));

    public void UpdateContainer(List<TrainingItem> items)
    {
        var place = 0;
        foreach (var item in items)
        {
            if (item.currentStatus == Status.locked) continue;
            var card = Show(item);
            card.Host.SetActive(true);
            card.Transform.Index = place++;
        }
    }
}
