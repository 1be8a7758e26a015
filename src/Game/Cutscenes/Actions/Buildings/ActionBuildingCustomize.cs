/*
 * Lets the player choose a look for a building and holds the action open until the answer comes.
 * Start and a skip both lead to Customize, which puts the default look on and opens the window,
 * after the delay if there is one. The window's callback, OnChosen, is what finishes the action,
 * and for an unfinished quest with a duration it also starts the timer and saves.
 */
namespace Brisvale.Game;

/// <summary>The player picks one of the building's looks for nothing. A quest with a duration then opens its site.</summary>
public sealed class BuildingCustomizeNode : BuildingBaseNode
{
    /// <summary>Seconds before the window opens.</summary>
    public float delay;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingCustomize(this));
}

public sealed class ActionBuildingCustomize(BuildingCustomizeNode node) : ActionBase
{
    bool chosen;

    public override bool Asks => !chosen;

    public override void Prepare(PictureStock pictures)
    {
        PrepareWindow(UIConstants.WINDOW_CUSTOMIZE_BUILDING, pictures);
        if (Building.Named(node.BuildingName) is not { } building) return;
        pictures.AddAll(building.Object.OrNull()?.Host);
        foreach (var look in building.SkinOptions.Values) pictures.Add(StoryPictures.Look(look));
    }

    public override void Start()
    {
        base.Start();
        // A duplicated stage runs the same action objects, so an answer from an earlier run must
        // not count for this one.
        chosen = false;
        Customize();
    }

    // The choice can't be skipped; one that was made stays.
    public override void ForceFinish()
    {
        base.ForceFinish();
        if (!chosen) Customize();
    }

    void Customize()
    {
        if (Building.Named(node.BuildingName) is not { } building || building.GetDefaultCustomizeSkin() is not { } first)
        {
            GiveUp($"no building \"{node.BuildingName}\" with looks");
            return;
        }

        building.MakeCustomizeable();
        building.ChangeCustomizeSkin(first.Name, BuildingTransitionType.MakeCustomizable);
        if (node.delay > 0) InvokeHelper.Invoke(() => StartCustomize(building), node.delay);
        else StartCustomize(building);
    }

    void StartCustomize(Building building)
    {
        // With no town window to ask in, the default look put on by Customize stays and counts as
        // the choice.
        if (UIGameWindow.Current is { } hud) hud.OpenCustomizeBuildingWindow(building, _ => OnChosen(building), freeCustomization: true);
        else OnChosen(building);
    }

    void OnChosen(Building building)
    {
        chosen = true;
        // With a Duration of 0, or a quest already complete, no timer starts and the action just
        // finishes.
        if (ParentQuest is { Status: not Quest.State.Complete, Duration: > 0 } quest)
        {
            quest.TimedBuilding = building.buildingName;
            quest.StartTimer();
            building.UpdateHolonCurrentSkin(BuildingTransitionType.Progress);
            StorageController.Instance?.SaveAll(fromMatch3: false);
        }

        Finish();
    }
}
