/*
 * Switches off the object of the state applied last and switches on that of the new one, beginning
 * with startState in OnApplyBlueprint.
 */
namespace Brisvale.Game;

/// <summary>Shows one of several objects.</summary>
public class UIStateElement : Behaviour
{
    public Canvas? elementCanvas;
    public int startState;
    public SceneObject[] states = [];

    int m_currentState;

    public virtual void OnApplyBlueprint()
    {
        if (Array.Exists(states, static x => x != null)) SetState(startState);
    }

    /// <summary>Does nothing for a state that isn't there.</summary>
    public virtual void SetState(int state)
    {
        if (state < 0 || state >= states.Length) return;
        if (elementCanvas != null) elementCanvas.Enabled = false;
        // On the first call m_currentState is 0, so states[0] goes off whatever startState is;
        // other objects keep their activity.
        if (states[m_currentState] != null) states[m_currentState].SetActive(false);
        if (states[state] != null) states[state].SetActive(true);
        if (elementCanvas != null) elementCanvas.Enabled = true;
        m_currentState = state;
    }
}
