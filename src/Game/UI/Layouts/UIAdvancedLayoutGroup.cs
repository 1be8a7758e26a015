namespace Brisvale.Game;

public sealed class UIAdvancedLayoutGroup : Behaviour
{
    /// <summary>All layouts below it run again.</summary>
    public void RebuildLayout()
    {
        Host.SetActive(false);
        Host.SetActive(true);
    }
}
