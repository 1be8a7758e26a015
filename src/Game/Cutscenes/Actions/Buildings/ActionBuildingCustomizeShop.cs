namespace Brisvale.Game;

/// <summary>Tries a look from the shop on the building; the player takes it or leaves it.</summary>
public sealed class BuildingCustomizeShopNode : BuildingBaseNode
{
    public string skinName = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingCustomizeShop(this));
}

public sealed class ActionBuildingCustomizeShop(BuildingCustomizeShopNode node) : ActionBase
{
    /// <summary>What the building was, while the answer is open.</summary>
    (Building Building, string Skin, Building.State State)? before;

    public override bool Asks => CurrentState != State.Completed;

    public override void Start()
    {
        base.Start();
        if (Building.Named(node.BuildingName) is not { } building || UIGameWindow.Current is not { } hud)
        {
            GiveUp($"no building \"{node.BuildingName}\" in a town");
            return;
        }

        before = (building, building.CurrentSkin, building.CurrentState);
        building.MakeCustomizeable();
        building.SetCustomizeSkin(node.skinName);
        hud.OpenCustomizeShopBuildingWindow(building, OnAnswer);
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        Cancel();
    }

    void OnAnswer(PopupCallbackType answer)
    {
        if (answer == PopupCallbackType.Denied) Cancel();
        before = null;
        Finish();
    }

    // The state too: a plot that was never built would else keep the look that wasn't paid for.
    void Cancel()
    {
        if (before is not var (building, skin, state)) return;
        before = null;
        building.SetInitialState(state);
        building.CurrentSkin = skin;
        building.UpdateHolonCurrentSkin(BuildingTransitionType.None);
    }
}
