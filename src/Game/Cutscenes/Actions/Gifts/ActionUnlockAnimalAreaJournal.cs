/*
 * Unlocks an animal area in the journal, then shows the popup with its reward and finishes when
 * that calls back. An area that is already unlocked gets neither, so repeating the scene doesn't
 * offer the reward again.
 */
namespace Brisvale.Game;

/// <summary>Opens an animal area in the journal, with the popup that pays for it.</summary>
public sealed class UnlockAnimalAreaJournalNode : ActionNode
{
    public string areaId = "";
    public int rewardValue;
    public SoftCurrencyType currencyType;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockAnimalAreaJournal(this));
}

public sealed class ActionUnlockAnimalAreaJournal(UnlockAnimalAreaJournalNode node) : WindowAction
{
    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.POPUP_AREA_REWARD, pictures);

    protected override UIBaseWindow? Open()
    {
        // A season tells its scenes every year.
        if (GameController.Instance!.Journal.GetAnimalArea(node.areaId) is { Unlocked: true }) return null;
        // Comes before the popup is looked up, so the area is open even if there is no window to
        // show.
        GameController.Instance.Journal.UnlockAnimalArea(node.areaId);
        UIGameWindow.Current?.UpdateMatch3Button();
        if (Window<UIAreaRewardPopup>(UIConstants.POPUP_AREA_REWARD) is not { } popup) return null;
        popup.SetData(node.areaId, node.rewardValue, node.currencyType);
        popup.OpenPopup(_ => Finish());
        return popup;
    }
}
