namespace Brisvale.Game;

/// <summary>Takes a new booster along, in the window before a level.</summary>
public sealed class UIFUEObjectUnlockBooster : UIFUEObject
{
    public BoosterType boosterType;

    UIMatch3TaskWindow TaskWindow => Guarded<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        fueWindow.Guard(TaskWindow);
        if (TaskWindow.GetBoosterElementByType(boosterType) is { } card) Shown!.Spot!.Target = () => card.Transform;
    }

    public void OnBoosterButtonClick()
    {
        Close();
        // The hammer isn't taken along: it waits in the level.
        if (boosterType == BoosterType.Hammer) TaskWindow.StartLevel();
        else TaskWindow.OnBoosterButtonClick(boosterType);
    }
}
