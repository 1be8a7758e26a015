using Business;

namespace Brisvale.Game;

/// <summary>Opens the businesses, and builds the first one for the player.</summary>
public sealed class UIFUEObjectBusiness : UIFUEObject
{
    const int FirstZone = 1;
    const string BuildPanel = "BuildPanel";

    /// <summary>Keeps the last stage's spot over the new building.</summary>
    public UIMapAttachedElement adsAttach;

    /// <summary>The place of the building is settled.</summary>
    bool placeClick;

    static BuildManager Manager => GameController.Instance!.BuildManager;

    static UIBuildPanel? OpenPanel => UIMainController.Instance.FindWindow(BuildPanel) is UIBuildPanel panel && panel.IsWindowVisible() ? panel : null;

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
        OnAgreeButtonClick();
    }

    /// <summary>The last stage tells of the videos, so it is shown only when there is one.</summary>
    public void OnAgreeButtonClick()
    {
        placeClick = true;
        Journal.HideWindowImmediately();
        OpenPanel?.Confirm();
        GameUI.ShowHUD();
        if (Manager.items[0].businessBuilding.OrNull() is not { } building || CameraController.Instance is not { } camera)
        {
            Close();
            return;
        }

        adsAttach.SetTarget(building.Transform, building.incomeBtnOffset);
        camera.LookAt(building.Transform.Position);
        if (AdvertisementManager.Instance?.IsReadyByType(PlayType.OnScene) == true) SwitchStage(4);
        else Close();
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (!placeClick && OpenPanel is not null && Manager.FindBuildZoneByID(FirstZone) is { empty: false }) OnChoisePlaceClick();
    }

    /// <summary>The building was put down with the build panel, and waits for the player's yes.</summary>
    void OnChoisePlaceClick()
    {
        placeClick = true;
        Journal.HideWindowImmediately();
        Guarded<UIBuildPanel>(BuildPanel);
        SwitchStage(3);
    }
}
