namespace Brisvale.Game;

/// <summary>
/// A tutorial of the town: stages, each with a text and a spot to press. The template binds each spot to a handler, which does the
/// real thing for the player and goes on.
/// </summary>
public class UIFUEObject : Behaviour
{
    /// <summary>Seconds for which a stage waits for what it points at.</summary>
    const float Patience = 5;

    // Set by the template.
    public FUEObjectStage[] stages = [];

    /// <summary>Recorded as completed when it opens; empty for none.</summary>
    public string nameId = "";

    protected UIGameFUEWindow _fueWindow = null!;

    float waited;

    /// <summary>The present stage.</summary>
    public FUEObjectStage? Shown { get; private set; }

    /// <summary>The stage after the present one.</summary>
    public FUEObjectStage? Next => Array.IndexOf(stages, Shown) + 1 is var next && next < stages.Length ? stages[next] : null;

    public TutorialInput? Expected => Shown?.Spot?.Expected;

    /// <summary>The player has done by hand what it teaches, so it isn't shown.</summary>
    public virtual bool IsKnown => false;

    protected static UIGameWindow GameUI => UIGameWindow.Current!;

    /// <summary>Guarded from its first use on.</summary>
    protected UIQuestJournalWindow Journal => Guarded<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL);

    public virtual void OnOpen(UIGameFUEWindow fueWindow)
    {
        _fueWindow = fueWindow;
        if (nameId != "") Tutorials.Record?.SaveFue(nameId);
        SwitchStage(0);
    }

    /// <summary>The window has closed, at the end or by a skip.</summary>
    public virtual void OnClose() { }

    /// <summary>Does nothing beyond the last one.</summary>
    public void SwitchStage(int stageIndex)
    {
        if (stageIndex >= stages.Length) return;
        Shown?.stageElements.SetActive(false);
        (Shown, waited) = (stages[stageIndex], 0);
        Shown.stageElements.SetActive(true);
        if (Shown.textPanelPosition != null) _fueWindow.ShowTextBox(Shown.localizationTextKey, Shown.textPanelPosition, Shown.Spot is { onlyShows: true });
        else _fueWindow.HideTextBox();
    }

    public void Close() => _fueWindow.CloseWindow();

    /// <summary>Shows a stage that points at something for which the template has no path.</summary>
    protected void SwitchStage(int stageIndex, Func<Transform?> target)
    {
        stages[stageIndex].Spot!.Target = target;
        SwitchStage(stageIndex);
    }

    protected T Guarded<T>(string window) where T : UIBaseWindow
    {
        var found = UIMainController.Instance.GetWindowSearchBundle<T>(window)!;
        if (_fueWindow.IsWindowVisible()) _fueWindow.Guard(found);
        return found;
    }

    protected void OpenJournal()
    {
        if (!Journal.IsWindowVisible()) GameUI.OpenJournal();
    }

    /// <summary>Nobody shall sit before a veil with nothing to press.</summary>
    protected override void OnTick()
    {
        waited = Shown?.Spot is { IsReady: false } && _fueWindow.IsOnTop ? waited + Clock.Delta : 0;
        if (waited < Patience) return;
        Log.Warning($"the tutorial \"{Name}\" doesn't find what its stage \"{Shown!.stageElements.Name}\" points at, and ends", this);
        Close();
    }
}

public sealed class FUEObjectStage
{
    public SceneObject stageElements;

    /// <summary>Where the text stands; none for a stage without one.</summary>
    public UiRect? textPanelPosition;

    /// <summary>In the sheet "FUE".</summary>
    public string localizationTextKey = "";

    public FUESpot? Spot => stageElements.Get<FUESpot>();
}
