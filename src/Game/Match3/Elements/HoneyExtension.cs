namespace Match3Engine;

/// <summary>Joins the edges of honey on neighbouring cells.</summary>
public static class HoneyExtension
{
    public static void UpdateNearHoney(Slot abilitySlot, bool Particles) { }
}
