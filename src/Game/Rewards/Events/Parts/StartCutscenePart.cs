namespace Brisvale.Game;

/// <summary>Opens the event; its window follows.</summary>
public sealed class StartCutscenePart : CutscenePart
{
    public override void StartEvent() => PlayCutScene();

    /// <summary>The game may have ended before the scene did.</summary>
    public override void UpdateEvent() => PlayCutScene();

    public override void Load(EventData.SEvent record) => Viewed = record.viewedStartCutscene;

    public override void Save(EventData.SEvent record) => record.viewedStartCutscene = Viewed;

    protected override void OnComplete()
    {
        base.OnComplete();
        EventItem.GetPart<SnowPart>()?.Begin();
        // The season's own has a counter from now on.
        Game.UpdateCurrencyChanged();
        EventItem.ShowPopup();
    }
}
