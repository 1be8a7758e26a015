namespace Brisvale.Game;

/// <summary>Opens the town with a panel of buttons, for what is seldom or never met in play. The save is left as it is.</summary>
public abstract class DemoInTown : Behaviour
{
    // Set by the scene.
    /// <summary>Its buttons call the operations of the demo.</summary>
    public SceneObject panel;

    protected override void OnFirstFrame()
    {
        Scenes.Keep(Host);
        Scenes.Load(SceneLoader.Town);
        Run(Arrive());
    }

    /// <summary>The town is there, with nothing open in it.</summary>
    protected virtual void OnArrived() { }

    Steps Arrive()
    {
        yield return Wait.Until(() => GameController.Instance is { InitLoad: true });
        StorageController.Instance!.WaitForReapply = true;
        ActionManager.Instance?.Stop();
        UIMainController.Instance.CloseAllWindowByEscape();
        UIGameWindow.Current!.ShowHUD();
        panel.Transform.SetParent(UIGameWindow.Current.hudElements.Transform, keepWorld: false);
        panel.SetActive(true);
        // Every arrival in the town allows saving again.
        GameController.Instance!.OnMatch3Completed += static _ => StorageController.Instance!.WaitForReapply = true;
        OnArrived();
    }
}
