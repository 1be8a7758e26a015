/*
 * Works on the building that BuildManager is placing. OpenWindow gathers the zones it may use; the
 * arrows walk through that list, while a tap finds a zone with a ray from the camera. Both ways
 * end in SelectZone, which checks the zone and moves the building. Confirm, Remove and Cancel all
 * close the panel through Confirm, and Cancel then brings the journal back.
 */
using Brisvale.Game;

namespace Business;

/// <summary>While a business is placed: leads it from zone to zone, by its arrows or by a tap on one.</summary>
public sealed class UIBuildPanel : UIBaseWindow
{
    // Set by the template.
    public Button confirmBtn, cancelBtn, removeBtn;
    public SceneObject moveButtons;

    /// <summary>
    /// Gathered once at opening and sorted by id, so the arrows keep a fixed order.
    /// </summary>
    List<BuildZone> m_zonesOfType = [];
    /// <summary>
    /// Position in m_zonesOfType, or -1 while the building stands on none of them.
    /// </summary>
    int currentIndex;

    static BusinessBuilding? Placed => BuildManager.Current is { } manager && manager.businessBuilding != null ? manager.businessBuilding : null;

    public override void OpenWindow()
    {
        // A panel that is open or still closing isn't opened again, and without a building there
        // is nothing to lead.
        if (!IsWindowCompletelyClosed() || Placed is not { } building) return;
        base.OpenWindow();
        UIGameWindow.Current?.HideBottomElements();
        if (building.buildZone != null) LookAt(building.buildZone);
        MoveButtonsInit(building);
        // Only a business that is already built can be taken down; one being put up for the first
        // time has just confirm and cancel.
        RemoveSetActive(building.item.state == BusinessItem.State.Built);
    }

    public override void TryCloseWindowByEscapeButton() => Cancel();

    public void Confirm()
    {
        CloseWindow();
        UIGameWindow.Current?.ShowHUD();
    }

    /// <summary>It stays the player's, and can be put up again for nothing.</summary>
    public void Remove()
    {
        Placed?.item.Remove();
        Confirm();
    }

    public void Cancel()
    {
        Confirm();
        UIMainController.Instance.GetWindow(UIConstants.WINDOW_JOURNAL)?.OpenWindow();
    }

    public void NextZone() => StepZone(1);

    public void PreviousZone() => StepZone(-1);

    public void ConfirmSetInteractable(bool value) => confirmBtn.Interactable = value;

    public void ConfirmSetActive(bool value) => confirmBtn.Host.SetActive(value);

    public void CancelSetInteractable(bool value) => cancelBtn.Interactable = value;

    public void CancelSetActive(bool value) => cancelBtn.Host.SetActive(value);

    public void RemoveSetInteractable(bool value) => removeBtn.Interactable = value;

    public void RemoveSetActive(bool value) => removeBtn.Host.SetActive(value);

    protected override void OnTick()
    {
        if (!Pointer.Down || BuildManager.Current is not { buildMode: true } || CameraController.Instance is not { } view) return;
        // A press on the UI is skipped, so that a button doesn't also pick the zone behind it.
        if (!view.CheckUIRaycast(Pointer.Position) && Hits.Along(view.MainCamera, Pointer.Position)?.Host.FindUp<BuildZone>() is { } zone) SelectZone(zone);
    }

    static void LookAt(BuildZone zone) => CameraController.Instance?.LookAt(zone.Transform.Position);

    void MoveButtonsInit(BusinessBuilding building)
    {
        // The building's own zone is let in even when it isn't empty, so that the arrows can start
        // from it.
        m_zonesOfType = BuildManager.Current!.zones.FindAll(zone => zone.type == building.item.buildType && (zone.empty || zone == building.buildZone));
        m_zonesOfType.Sort((a, b) => a.id.CompareTo(b.id));
        currentIndex = m_zonesOfType.FindIndex(zone => zone == building.buildZone);
        moveButtons.SetActive(m_zonesOfType.Count > 1);
    }

    void StepZone(int by)
    {
        if (m_zonesOfType.Count == 0) return;
        // Adding the count keeps the index from going below 0: with four zones, a step back from 0
        // gives (0 - 1 + 4) % 4 = 3.
        var zone = m_zonesOfType[(Math.Max(0, currentIndex) + by + m_zonesOfType.Count) % m_zonesOfType.Count];
        SelectZone(zone);
        LookAt(zone);
    }

    void SelectZone(BuildZone zone)
    {
        // A tap can hit any zone in the town, so taken zones and those of the other size are
        // refused here.
        if (Placed is not { } building || !zone.empty || zone.type != building.item.buildType) return;
        ConfirmSetActive(true);
        ConfirmSetInteractable(true);
        CancelSetInteractable(true);
        // Lets the arrows go on from a tapped zone; one that wasn't in the list at opening gives
        // -1.
        currentIndex = m_zonesOfType.IndexOf(zone);
        building.SetTransperent();
        building.SetBuildZone(zone);
    }
}
