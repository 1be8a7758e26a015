/*
 * Turns the look and state held by a Building into active scene objects, transition animations, an
 * icon and camera moves. The Building pushes skin names in through UpdateSkin, ForceUpdateSkin and
 * UpdateCraft, while taps and presses go back to it through Parent. Building.SetHolon sets Parent
 * before its forced update, since the icon depends on the parent's state. Without a Parent the
 * state counts as Default and clicks do nothing.
 */
namespace Brisvale.Game;

/// <summary>A building's object in the town: it shows the look that its <see cref="Building"/> names.</summary>
public class BuildingHolon : Behaviour
{
    // Set by the template.
    public string buildingName = "";

    /// <summary>Each is named like its skin.</summary>
    public SceneObject?[] buildingSkins = [];

    public SceneObject?[] buildingCraftStages = [];

    /// <summary>Where icons hang, and where the camera aims.</summary>
    public Transform? iconAttachPoint;

    public SceneObject?[] goTransitions = [];
    public BuildingInteract? buildingInteract;

    /// <summary>
    /// Scratch list, refilled for each holder in AnimateBuildingTransition; its contents mean
    /// nothing between calls.
    /// </summary>
    readonly List<BuildingTransitionAnimation> pieces = [];

    public Building? Parent { get; set; }

    protected Building.State ParentState => Parent?.CurrentState ?? Building.State.Default;

    public Transform? GetIconAttachPoint() => iconAttachPoint;

    public void OnBuildingClick() => Parent?.OnBuildingClick();

    public void OnBuildingPress() => Parent?.StartBuildingCustomize();

    /// <summary>Sends whoever looks after it there.</summary>
    public void CallKeeper()
    {
        if (buildingInteract != null && buildingInteract.modifier != null) buildingInteract.modifier.StartInteract();
    }

    public void AimCamera()
    {
        if (iconAttachPoint == null) Log.Error($"IconAttachPoint is null in building object: {buildingName}", this);
        else if (CameraController.Instance is { } camera) camera.LookAt(iconAttachPoint.Position);
    }

    /// <summary>Brings it into the upper half of the view, and leaves the lower one to a window.</summary>
    public void ShowAboveWindow()
    {
        // The aim is one unit down the Z axis from the building: at Z 5 the camera looks at Z 4,
        // which leaves the building off centre.
        if (CameraController.Instance is { } camera) camera.LookAt(Transform.Position - Vector3.UnitZ);
    }

    /// <summary>Switches the skins and no more: neither the site nor dust.</summary>
    public virtual void ForceUpdateSkin(string skinName, BuildingTransitionType transitionType)
    {
        ShowOnly(buildingSkins, skinName);
        UpdateIcon();
    }

    public virtual void UpdateSkin(string skinName, BuildingTransitionType transitionType)
    {
        // A name that fits no skin hides them all and returns null, so the state step is skipped,
        // but animations and icon still follow.
        if (ShowOnly(buildingSkins, skinName) is { } skin) ShowState(skin);
        AnimateBuildingTransition(transitionType, ParentState, skinName);
        UpdateIcon();
    }

    public virtual void UpdateCraft(string craftStageName) => ShowOnly(buildingCraftStages, craftStageName);

    public void UpdateIcon()
    {
        if (iconAttachPoint == null || Parent is null || UIBuildingIconsContainer.Current is not { } icons) return;
        // Only the two site states carry an icon and any other removes it, so the state must have
        // changed before this runs.
        if (!Parent.InBuilding()) icons.RemoveBuildingIcon(Parent);
        else icons.AddBuildingIcon(Parent, ParentState == Building.State.Building ? BuildingIconType.BuildingState : BuildingIconType.WaitingForButton);
    }

    protected void ShowState(SceneObject skin)
    {
        if (skin.Get<BuildingSkinHolon>() is { } states) states.UpdateByState(ParentState);
    }

    protected void AnimateBuildingTransition(BuildingTransitionType transition, Building.State newState, string newSkin)
    {
        if (transition == BuildingTransitionType.None) return;
        foreach (var holder in goTransitions)
        {
            if (holder == null) continue;
            pieces.Clear();
            holder.GetAll(pieces);
            foreach (var piece in pieces)
                if (piece.ShouldPlay(transition, newState, newSkin))
                    piece.PlayAnimation();
        }
    }

    static SceneObject? ShowOnly(SceneObject?[] choices, string name)
    {
        SceneObject? shown = null;
        foreach (var choice in choices)
        {
            if (choice == null) continue;
            // The name must match exactly, and the rest go off in the same pass. If several share
            // the name, they all show and the last is returned.
            choice.SetActive(choice.Name == name);
            if (choice.Active) shown = choice;
        }

        return shown;
    }
}
