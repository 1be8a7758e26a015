namespace Brisvale.Game;

/// <summary>A building whose tap also does what its template binds.</summary>
public sealed class EventBuildingInteract : BuildingInteract
{
    public Signal m_event = new();

    public override void OnClick(PointerEvent e)
    {
        base.OnClick(e);
        m_event.Raise();
    }
}
