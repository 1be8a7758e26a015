namespace Brisvale.Game;

/// <summary>The button that opens an event's window.</summary>
public sealed class UIEventNotification : Behaviour
{
    // Set by the template.
    public UIEventTimer? timer;

    SpecialEventItem m_Item;

    public void Init(SpecialEventItem item)
    {
        m_Item = item;
        if (timer != null) timer.Show(item);
    }

    public void OnSelect() => m_Item.Open();
}
