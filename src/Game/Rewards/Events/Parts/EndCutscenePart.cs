namespace Brisvale.Game;

/// <summary>Closes an event that the player had opened.</summary>
public sealed class EndCutscenePart : CutscenePart
{
    public override void EndEvent()
    {
        if (EventItem.HasOpened) PlayCutScene();
    }

    public override void Load(EventData.SEvent record) => Viewed = record.viewedFinishCutscene;

    public override void Save(EventData.SEvent record) => record.viewedFinishCutscene = Viewed;
}
