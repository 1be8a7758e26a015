using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>
/// One step of a lesson. It locks the level, shows something, and is over when its condition is met. It is part of an asset and
/// serves every showing, so it keeps nothing beyond <see cref="Release"/>.
/// </summary>
public abstract partial class FUEAction : Node
{
    FUEController? lesson;

    /// <summary>There turned out to be nothing to teach: the step ends without its condition.</summary>
    public bool IsMoot { get; protected set; }

    /// <summary>What ends the step once it is shown.</summary>
    public virtual TutorialInput? Expected => Popup.closeButton.Active ? TutorialInput.On(Popup.closeButton.Transform) : null;

    protected FUEController Lesson => lesson!;

    protected UIMatch3FUEWindow Popup => Lesson.popup;

    protected static SessionAssistant Session => SessionAssistant.main;

    /// <summary>Shows the step. The board is at rest.</summary>
    public abstract Steps PlayAction();

    public abstract FUECondition GetActionFinishCondition();

    /// <summary>None for a step that shows nothing.</summary>
    public abstract FUEBaseStepData? GetActionData();

    public void Begin(FUEController owner) => (lesson, IsMoot) = (owner, false);

    public virtual void SetSceneBeforAction()
    {
        Lock();
        Session.showHint = false;
    }

    /// <summary>Lets the step fade, and then gives the level back.</summary>
    public virtual Steps SetSceneDefault(float delay)
    {
        SetAllColliders(false);
        HideItems();
        Popup.HideTextBox();
        Lesson.mask.Fade(0, delay);
        yield return Wait.Seconds(delay);
        Restore();
    }

    /// <summary>Gives the level back at once.</summary>
    public void Restore()
    {
        Release();
        Unlock();
    }

    /// <summary>Takes back whatever would outlast the level. It runs however the step ends, also when the board is gone.</summary>
    public virtual void Release()
    {
        holeAt = null;
        if (Popup == null || !UIMainController.HasInstance) return;
        HideItems();
        Popup.ForgetListeners();
        if (Popup.IsWindowVisible()) Popup.CloseWindow();
    }

    protected static void SetAllColliders(bool state) => HUDController.SetAllColliders(state);

    /// <summary>No cell answers, no swap starts, no button of the level works.</summary>
    protected static void Lock()
    {
        SetAllColliders(false);
        HUDController.DisableButtons(true);
        // The end of somebody else's lock switches the cells on again.
        AllowSwaps(static (_, _) => false);
    }

    /// <summary>The player plays on while the step waits for something to happen, so a board without a move must be shuffled.</summary>
    protected static void LetPlay()
    {
        Unlock();
        Session.enableShuffle = true;
    }

    protected static void AllowSwaps(Func<Chip, Chip, bool>? allowed) => AnimationAssistant.main.SwapChecker = allowed;

    /// <summary>A cascade may pause for a frame or two.</summary>
    internal static Wait UntilAtRest() => Wait.Held(static () => Session.CanIFinish() && !ControlAssistant.IsLocked, 0.2f);

    protected static void Unlock()
    {
        AllowSwaps(null);
        Session.showHint = SessionAssistant.logic is { IsWon: false };
        // Who holds a lock switches them on with its end.
        if (ControlAssistant.IsLocked) return;
        SetAllColliders(true);
        HUDController.EnableButtons();
    }
}
