namespace Brisvale.Game;

/// <summary>Gives each quest that the journal offers its pin in the town.</summary>
public sealed class UIQuestPinManager : CloudManager<UIQuestPin>
{
    public bool HasStarOver(Building building)
    {
        foreach (var pin in clouds)
            if (pin != null && pin.Place == building)
                return true;
        return false;
    }

    // As with the badges, whoever changes the quests has nothing to tell.
    protected override void OnEnable() => Run(Watch());

    Steps Watch()
    {
        while (true)
        {
            Refresh();
            yield return Wait.Seconds(0.5f);
        }
    }

    void Refresh()
    {
        var wanted = QuestSystem.Instance?.GetListedQuests().FindAll(static x => x.Status == Quest.State.Available && UIQuestPin.PlaceOf(x) != null) ?? [];
        foreach (var pin in clouds)
            if (pin != null && !wanted.Remove(pin.Quest))
                Destroy(pin.Host);
        foreach (var quest in wanted) AddCloud().Init(quest);
    }
}
