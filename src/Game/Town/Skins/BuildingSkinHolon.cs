namespace Brisvale.Game;

/// <summary>On a skin: what shows of it while it is built, while it waits for its tap, and afterwards.</summary>
public sealed class BuildingSkinHolon : Behaviour
{
    public SceneObject? goBuildingState;
    public SceneObject? goWaitingForButtonState;
    public SceneObject? goBuildState;

    public void UpdateByState(Building.State state)
    {
        SetActiveSafely(goBuildingState, state == Building.State.Building);
        SetActiveSafely(goWaitingForButtonState, state == Building.State.WaitingForButton);
        SetActiveSafely(goBuildState, state is not (Building.State.Building or Building.State.WaitingForButton));
    }

    static void SetActiveSafely(SceneObject? x, bool value)
    {
        if (x != null) x.SetActive(value);
    }
}
