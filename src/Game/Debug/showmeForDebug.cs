namespace Brisvale.Game;

/// <summary>Shows an object only in the test build.</summary>
public sealed class showmeForDebug : Behaviour
{
    // Set by the template.
    public SceneObject DebugButton;

    bool showme;

    protected override void OnEnable() => DebugButton.SetActive(showme);

    protected override void OnFirstFrame()
    {
        showme = ResourceManager.GetGameSettings().IsTest;
        DebugButton.SetActive(showme);
    }
}
