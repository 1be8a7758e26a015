// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>A part of a skin; this one switches the children of its object.</summary>
public class BuildingSkinChildItem : BuildingSkinComponent
{
    /// <summary>What moves while it appears.</summary>
    protected Motion? tween;

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i)!.Host.SetActive(value);
    }

    public void CompleteTween()
    {
        if (tween is { Playing: true }) tween.Complete(calls: true);
    }
}
