using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>For trying levels out: a button for each level of the series builds it on the board at once.</summary>
public sealed class UISelectLevelWindow : UIBaseWindow
{
    // Set by the template.

    /// <summary>At most so many buttons.</summary>
    public int LevelsCount;

    public SceneObject LevelButtonTemplate;
    public Transform ChildsContainer;

    public override void OpenWindow()
    {
        UtilityTools.ClearChild(ChildsContainer);
        for (var level = 1; level <= LevelsCount && LevelLoadController.HasLevel(level); level++)
        {
            var button = Clone(LevelButtonTemplate, ChildsContainer);
            button.Get<Button>()!.onClick.Add(GetAction(level));
            button.Find<Label>(inactive: true)!.Text = level.ToString(CultureInfo.InvariantCulture);
        }

        base.OpenWindow();
    }

    public void StartLevel(int levelNum)
    {
        if (!IsWindowVisible() || SessionAssistant.main == null) return;
        LevelLoadController.LoadLevel(levelNum);
        SessionAssistant.main.enableThreeSteppers();
        FieldCamera.ShowField();
        CloseWindow();
    }

    Action GetAction(int levelNum) => () => StartLevel(levelNum);
}
