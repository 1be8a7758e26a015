namespace Brisvale.Game;

/// <summary>A division's shield; the player's own is lit.</summary>
public sealed class UIShowGuyFawkesNightActPopupItem : Behaviour
{
    // Set by the template.
    public Picture signLight;
    public UiGroup canvasGroup;

    public void SetState(bool act)
    {
        signLight.Enabled = act;
        canvasGroup.Alpha = act ? 1 : 0.7f;
    }
}
