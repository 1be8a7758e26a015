namespace Brisvale.Game;

/// <summary>A cutscene that an event plays once.</summary>
public abstract class CutscenePart : EventPart
{
    public QuestObject? cutScene;

    public bool Viewed { get; protected set; }

    /// <summary>It waits until nothing else needs the screen.</summary>
    protected void PlayCutScene()
    {
        if (!EventItem.Started || Viewed) return;
        if (cutScene == null)
        {
            Log.Warning("Cutscene is null", EventItem);
            return;
        }
        CalmTown.Follow(Play);
    }

    protected virtual void OnComplete() => Viewed = true;

    /// <summary>At once, unless a scene plays already; false when there is none to see, it can't begin any more, or the evening belongs to the story.</summary>
    public bool TryPlay()
    {
        if (ActionManager.IsPlaying) return true;
        if (Viewed || cutScene == null || !EventItem.IsAvailable() || QuestSystem.IsLastEvening || ActionManager.Instance?.PlayQuestObject(cutScene, new Quest(), clear: false) != true) return false;
        ActionManager.AddOnFinishCallback(OnComplete);
        return true;
    }

    void Play() => TryPlay();
}
