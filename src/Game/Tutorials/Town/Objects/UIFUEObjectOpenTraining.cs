/*
 * Guides the player in three stages from the journal to the first training item, which is unlocked
 * on the way. The last click starts its level or, with no steps left, its cutscene.
 */
using Training;

namespace Brisvale.Game;

/// <summary>Through the journal to the first training, and into its level.</summary>
public sealed class UIFUEObjectOpenTraining : UIFUEObject
{
    static TrainingController School => TrainingController.Instance!;

    static TrainingItem Item => School.trainingItems[0];

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        // The base call comes first because Close needs the window it stores. The count is tested
        // before Item, which would fail on an empty list.
        if (School.trainingItems.Count == 0 || Item.Finished()) Close();
    }

    /// <summary>Who skips it isn't asked again at the next start.</summary>
    public override void OnClose() => School.isTrainingFUEWatched = true;

    public void OnJournalAction()
    {
        School.isAvailable = true;
        School.UnlockTrainingItem(Item.key);
        OpenJournal();
        SwitchStage(1);
    }

    public void OnTrainingAction()
    {
        Journal.OpenTrainingTab(true);
        SwitchStage(2, FindButton);
    }

    public void OnTrainingItemAction()
    {
        Close();
        UIQuestJournalWindow.CloseIfOpen();
        if (Item.upgrade.upgrade.HasStepsLeft) Item.PlayAction();
        else Item.PlayCutSceneAction();
    }

    /// <summary>
    /// Makes the same choice as OnTrainingItemAction, so the button pointed at matches what the
    /// click does.
    /// </summary>
    Transform? FindButton() => Journal.trainingContainer.GetAllItems().GetValueOrDefault(Item.key) is not { } card ? null
        : Item.upgrade.upgrade.HasStepsLeft ? card.play.Transform : card.readyButtonPanel.Transform;
}
