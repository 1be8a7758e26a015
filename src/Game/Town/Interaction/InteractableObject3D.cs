namespace Brisvale.Game;

/// <summary>Touched through the hit areas on its object and below it.</summary>
public class InteractableObject3D : BaseInteractableHolon
{
    /// <summary>The middle of the hit area on its own object, from the object.</summary>
    public Vector3 AreaCenter => Host.Get<HitArea>() is { } area ? area.Center : Vector3.Zero;

    public override void EnableInteract() => SwitchAreas(true);

    public override void DisableInteract() => SwitchAreas(false);

    void SwitchAreas(bool on)
    {
        var areas = new List<HitArea>();
        Host.FindAll(areas, inactive: true);
        foreach (var area in areas) area.Enabled = on;
    }
}
