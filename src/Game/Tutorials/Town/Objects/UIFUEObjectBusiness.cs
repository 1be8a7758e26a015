using Business;

namespace Brisvale.Game;

/// <summary>Opens the businesses, and builds the first one for the player.</summary>
public sealed class UIFUEObjectBusiness : UIFUEObject
{
    const int FirstZone = 1;

    /// <summary>Keeps the last stage's spot over the new building.</summary>
    public UIMapAttachedElement adsAttach;

    static BuildManager Manager => GameController.Instance!.BuildManager;

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        if (Manager.available || Manager.items.Count == 0) Close();
    }

    public void OnJournalButtonClick()
    {
        Manager.available = true;
        UINotificationController.Current?.AddNotifier(UINotificationNames.Names.BusinessNode, Manager.items.Count);
        OpenJournal();
        SwitchStage(1);
    }

    public void OnBusinessTabClick()
    {
        Journal.OpenBusinessTab(true);
        SwitchStage(2, static () => BusinessStore.Instance?.GetSlotByName(Manager.items[0].name)?.Transform);
    }

    public void OnChoiseBusinessClick()
    {
        Manager.ForceBuild(Manager.items[0].name, FirstZone);
        Journal.HideWindowImmediately();
        GameUI.ShowHUD();
        if (Manager.items[0].businessBuilding is not { } building || CameraController.Instance is not { } camera)
        {
            Close();
            return;
        }

        adsAttach.SetTarget(building.Transform, Vector3.UnitY);
        camera.LookAt(building.Transform.Position);
        SwitchStage(3);
    }
}
