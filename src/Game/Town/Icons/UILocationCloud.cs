namespace Brisvale.Game;

/// <summary>Shows while its building is in a certain state, in an area that is open, and its quest waits.</summary>
public sealed class UILocationCloud : UICloud
{
    // Set by the template.
    public Picture Icon;

    string buildingKey = "", quest = "";
    Building.State state;
    Vector3 offset;

    bool IsWanted => quest == "" || QuestSystem.Instance?.GetQuestByName(quest)?.Status == Quest.State.Available;

    public void Init(string building, Vector3 offset, Building.State state, string quest = "") =>
        (buildingKey, this.offset, this.state, this.quest) = (building, offset, state, quest);

    // Asked for by name each time: a reset makes all buildings anew.
    public override void UpdateCloud()
    {
        if (Building.Named(buildingKey) is not { } building || building.Object == null || !building.Object.Host.ActiveInScene || building.CurrentState != state || !IsWanted)
        {
            HideCloud();
            return;
        }

        SetTarget(building.Object.GetIconAttachPoint(), offset);
        ShowCloud();
    }

    public override void Action()
    {
        if (ActionManager.IsPlaying || Building.Named(buildingKey)?.Object.OrNull() is not { } holon || holon.buildingInteract == null) return;
        if (holon.buildingInteract.modifier != null) holon.buildingInteract.modifier.StartInteract();
        if (quest != "" && UIGameWindow.Current is { } hud) hud.OpenJournal();
    }
}
