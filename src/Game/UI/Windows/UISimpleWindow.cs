/*
 * Hears of the first scene change after its creation, unless it is destroyed before.
 */
namespace Brisvale.Game;

/// <summary>A window that hears when the scene changes.</summary>
public class UISimpleWindow : UIBaseWindow
{
    protected override void CreateWindow()
    {
        base.CreateWindow();
        Scenes.ActiveChanged += SceneChanged;
    }

    /// <summary>
    /// An override that skips the base hears later changes too.
    /// </summary>
    protected virtual void SceneChanged(Scene? previous, Scene next) => Scenes.ActiveChanged -= SceneChanged;

    protected override void OnDestroy() => Scenes.ActiveChanged -= SceneChanged;
}
