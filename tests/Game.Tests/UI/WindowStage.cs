namespace Brisvale.Game.Tests;

/// <summary>The interface of the game without a window around it, and popups of no special kind.</summary>
sealed class WindowStage : IDisposable
{
    readonly App app = App.Headless(seed: 7);

    public WindowStage()
    {
        // Something stays open underneath, as the town's HUD does.
        Hud = Popup("Hud");
        Hud.OpenWindow();
    }

    public UIMainController Root { get; } = UIMainController.Instance;

    public UIPopupWindow Hud { get; }

    /// <param name="name">To find it by.</param>
    /// <param name="seconds">How long it takes to open and to close.</param>
    public UIPopupWindow Popup(string name, float seconds = 0.1f)
    {
        Templates.Add($"""
            <Ui name="{name}" at="fill">
              <UITweenWindowAnimation goTargets="#self" />
              <UIPopupWindow nameId="{name}" windowAnimation="#self" />
              <TweenPlayer id="open" of="Scale" to="1" time="{seconds}" />
              <TweenPlayer id="close" of="Scale" to="0" time="{seconds}" />
            </Ui>
            """);
        return (UIPopupWindow)Root.LoadWindowByBlueprint(Templates.Get(name)!.Get<UIPopupWindow>()!, attachToUIRoot: true);
    }

    public void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 60); i++) app.Step(1 / 60f);
    }

    public void Press(Key key)
    {
        app.Input.Key(key);
        app.Step(1 / 60f);
    }

    public void Type(string text)
    {
        app.Input.Type(text);
        app.Step(1 / 60f);
    }

    public void Dispose() => app.Dispose();
}
