/*
 * Keeps one row per quest group, taken from a pool and keyed by the group's id. Init has to run
 * first, since it makes the pool and stores the journal that the rows report to. On a refresh the
 * journal calls SetQuestPack, UpdateAllTexts, AddAvalailableQuests and RemoveCompletedQuests in
 * that order, so groups that still offer a quest keep their row, and finished ones leave last.
 */
namespace Brisvale.Game;

/// <summary>The list on a page of quests: one element for each group that has something to do.</summary>
public class UIQuestsContainer : Behaviour
{
    // Set by the template.
    public UIQuestElement elementTemplate;
    public UiRect elementsRoot;
    public List<UIBaseJournalHelper> questsHelpers = [];

    // By the id of the group.
    readonly OrderedDictionary<string, UIQuestElement> _list = [];
    ObjectsPool<UIQuestElement> elementsPool = null!;

    public BaseQuestPack? QuestPack { get; private set; }

    public UIQuestJournal ParentJournal { get; private set; } = null!;

    public void Init(UIQuestJournal journal)
    {
        ParentJournal = journal;
        elementsPool = new ObjectsPool<UIQuestElement>(elementTemplate, elementsRoot);
    }

    public void SetQuestPack(BaseQuestPack? pack)
    {
        // Rows of another pack go at once, without being ticked off. With the same pack they stay,
        // so that later steps can update them in place.
        if (pack != QuestPack) RemoveAllQuests();
        QuestPack = pack;
        foreach (var helper in questsHelpers) helper.UpdateHelper();
    }

    /// <summary>Under the quests of a day stand those of the open events.</summary>
    public virtual void AddAvalailableQuests(bool needAnimation)
    {
        AddOwnQuests(needAnimation);
        // Events are listed only under a Day; other packs show just their own groups.
        if (QuestPack is not Day) return;
        foreach (var pack in QuestSystem.Instance!.EventPacks.Values)
        {
            var listed = pack.GetListedGroups();
            foreach (var group in pack.QuestGroups.Values)
            {
                // An unlisted group that still offers a quest is removed here, because
                // RemoveCompletedQuests would keep it. One that offers none is left for that
                // method.
                if (listed.Contains(group)) AddQuestElement(group, needAnimation);
                else if (group.GetAvalailableQuest() != null && GetQuestElement(group.GroupId) is { } ofClosedEvent) RemoveElement(ofClosedEvent);
            }
        }
    }

    /// <summary>
    /// A group that already has a row is only refreshed, without the animation.
    /// </summary>
    public void AddNewQuest(QuestGroup group) => AddQuestElement(group, needAnimation: true);

    public void UpdateAllTexts()
    {
        foreach (var element in _list.Values) element.UpdateTexts();
    }

    /// <summary>They are ticked off before they go.</summary>
    public void RemoveCompletedQuests()
    {
        // Runs backwards, so removing an entry does not shift those still to be visited.
        for (var i = _list.Count - 1; i >= 0; i--)
        {
            var element = _list.GetAt(i).Value;
            if (element.GetQuestGroup().GetAvalailableQuest() != null) continue;
            // Unlisted before it goes, so the same group could get a fresh row meanwhile.
            _list.RemoveAt(i);
            element.DestroyItem();
        }
    }

    public void RemoveAllQuests()
    {
        while (_list.Count > 0) RemoveElement(_list.GetAt(_list.Count - 1).Value);
    }

    /// <summary>At once.</summary>
    public void RemoveElement(UIQuestElement element)
    {
        // The key comes from the element's group, so this has to happen while it still holds the
        // group it was listed under.
        _list.Remove(element.GetQuestGroup().GroupId);
        TakeBack(element);
    }

    /// <summary>An element that is listed no longer.</summary>
    public void TakeBack(UIQuestElement element)
    {
        element.Host.SetActive(false);
        elementsPool.Push(element);
    }

    /// <param name="questId">The id of its group, which is its own for a quest without one.</param>
    public UIQuestElement? GetQuestElement(string questId) => _list.GetValueOrDefault(questId);

    public UIQuestElement? GetFirstQuestElement() => _list.Count > 0 ? _list.GetAt(0).Value : null;

    public int GetCompletedQuestsCount() => QuestPack?.GetCompletedQuestsCount() ?? 0;

    protected void AddOwnQuests(bool needAnimation)
    {
        foreach (var group in QuestPack?.GetAvailableQuestGroups() ?? []) AddQuestElement(group, needAnimation);
    }

    void AddQuestElement(QuestGroup group, bool needAnimation)
    {
        // When the first of three quests in a group is done, the second takes over the same row.
        if (GetQuestElement(group.GroupId) is { } known)
        {
            known.UpdateCurrentQuest();
            // Moving each row as it is added or met again leaves the rows in the order of the
            // calls: own quests, then events.
            known.Transform.ToFront();
            return;
        }

        var element = _list[group.GroupId] = elementsPool.Pop();
        element.Host.SetActive(true);
        element.Transform.ToFront();
        // Set on each use, since the row's buttons find the journal through it.
        element.questsContainer = this;
        element.SetQuestGroup(group);
        if (needAnimation) element.PlaySpawnAnimation();
    }
}
