/*
 * Points the inherited search under the grass at gnomes and their goal.
 */
namespace Match3Engine;

/// <summary>Finds gnomes.</summary>
public sealed class HiddenElemMiniLogic : HiddenItemMiniLogic
{
    protected override Type Kind => typeof(Gnome);

    protected override int Goal => Gnome.Goal;
}
