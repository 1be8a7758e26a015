namespace Brisvale.Game;

/// <summary>A note on a page of quests that shows only while it has something to say.</summary>
public abstract class UIBaseJournalHelper : Behaviour
{
    protected UIQuestJournalWindow journalWindow => Host.FindUp<UIQuestJournalWindow>()!;

    /// <summary>The journal opens.</summary>
    public abstract void UpdateConditions();

    /// <summary>The page has changed.</summary>
    public abstract void UpdateHelper();

    public virtual void Close() => Host.SetActive(false);

    public virtual void Open() => Host.SetActive(true);
}
