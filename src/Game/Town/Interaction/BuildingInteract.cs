namespace Brisvale.Game;

/// <summary>What a building does when it is tapped or held.</summary>
public class BuildingInteract : CustomizeInteract
{
    // Set by the template.
    public BuildingHolon? targetBuilding;
    public BuildingAnimation? buildingAnimation;
    public BuildingInteractModifier? modifier;

    /// <summary>Copied at a tap.</summary>
    public Particles? goEffect;

    /// <summary>In the world.</summary>
    public Vector3 particlesAnchor;

    public Vector3 particlesRotation;

    double nextEffect;

    Building? Building => targetBuilding == null ? null : targetBuilding.Parent;

    public override void OnPress(PointerEvent e, float pressDuration)
    {
        // An arrow that leads to nothing would be a broken promise.
        if (!ActionManager.IsPlaying && Building is { } building && building.IsCustomizable()) base.OnPress(e, pressDuration);
    }

    public override void OnClick(PointerEvent e)
    {
        CreateEffect();
        if (buildingAnimation != null) buildingAnimation.AnimateClick();
        // A quest that a tap completes would replace the cutscene, with its rewards.
        if (ActionManager.IsPlaying) return;
        Building?.OnBuildingClick();
        if (modifier != null) modifier.StartInteract();
    }

    public override void StartCustomize() => Building?.StartBuildingCustomize();

    void CreateEffect()
    {
        if (goEffect == null || Clock.Now < nextEffect) return;
        var clone = Clone(goEffect, at: particlesAnchor);
        clone.Transform.Angles = particlesRotation;
        clone.Host.SetActive(true);
        clone.Play();
        nextEffect = Clock.Now + goEffect.Duration;
        Destroy(clone.Host, after: 2 * goEffect.Duration);
    }
}
