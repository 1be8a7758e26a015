using System.Globalization;

namespace Brisvale.Game;

/// <summary>A plain way into the next level: its number, and a button.</summary>
public sealed class UIMatch3StartWindow : UISimpleWindow
{
    // Set by the template.
    public Label MatchLevelCountText;
    public Transform TasksListContainer;
    public SceneObject TaskElevent;

    public override void OpenWindow()
    {
        base.OpenWindow();
        MatchLevelCountText.Text = (GameController.Instance?.GetMatch3Level() ?? 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A row for a goal, for the caller to fill.</summary>
    public SceneObject AddTaskElement() => Clone(TaskElevent, TasksListContainer);

    public void OnButtonPlayClick()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        SceneLoader.Instance?.TryStartMatch3(fromMatch3: false, showHud: true);
    }
}
