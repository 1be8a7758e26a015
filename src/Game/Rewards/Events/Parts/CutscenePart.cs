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

    void Play()
    {
        if (!Viewed && !QuestSystem.IsLastEvening && ActionManager.Instance?.PlayQuestObject(cutScene, new Quest(), clear: false) == true) ActionManager.AddOnFinishCallback(OnComplete);
    }
}
