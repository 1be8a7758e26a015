namespace Brisvale.Game;

/// <summary>The first choice of a building's look. It opens before the window of the looks, and waits for it.</summary>
public sealed class UIFUEObjectCustomization : UIFUEObject
{
    UICustomizeBuildingWindow looks = null!;
    bool wasOpen;

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        looks = Guarded<UICustomizeBuildingWindow>(UIConstants.WINDOW_CUSTOMIZE_BUILDING);
    }

    /// <summary>The choice is the player's own: there is no veil, and the window takes the clicks itself.</summary>
    protected override void OnTick()
    {
        base.OnTick();
        var isOpen = looks.IsWindowVisible();
        if (wasOpen && !isOpen) Close();
        else if (isOpen && looks.HasTriedOn && stages[0].stageElements.Active) SwitchStage(1);
        wasOpen = isOpen;
    }
}
