/*
 * Shows one of two states, full or unlimited lives, each with its icon and text. Opening reads the
 * state once from the game, and while the popup is enabled the game's event switches it. During
 * unlimited lives the updater keeps rewriting the time left.
 */
namespace Brisvale.Game;

/// <summary>Says that all lives are there, or how long they stay unlimited.</summary>
public sealed class UILivesPopup : UIAnsweringPopup
{
    const string LIVES_FULL = "Hearts.TextFull";

    // Set by the template.
    public Label mainText;
    public SceneObject infinityIcon;
    public SceneObject fullIcon;
    public UIUpdater timerUpdater;

    public override void OpenWindow()
    {
        base.OpenWindow();
        // The event tells only of changes, so the present state has to be read here.
        OnInfinityLivesChanged(GameController.Instance!.IsInfiniteLives);
    }

    protected override void OnEnable()
    {
        if (GameController.Instance is { } game) game.OnIsInfiniteLivesChange += OnInfinityLivesChanged;
    }

    protected override void OnDisable()
    {
        if (GameController.Instance is { } game) game.OnIsInfiniteLivesChange -= OnInfinityLivesChanged;
    }

    static string GetInfinityLivesTimeLeftString() => UIGameWindow.GetTimeFormat(GameController.Instance!.GetInfinityLivesTimeLeft());

    void OnInfinityLivesChanged(bool on)
    {
        infinityIcon.SetActive(on);
        fullIcon.SetActive(!on);
        if (on)
        {
            timerUpdater.StartUpdater(ShowTimeLeft, 1);
            ShowTimeLeft();
            return;
        }

        // Stopped first, or a later call of ShowTimeLeft would overwrite the text with a time.
        timerUpdater.StopUpdater();
        mainText.Text = SocialTexts.Get(LIVES_FULL);
    }

    void ShowTimeLeft() => mainText.Text = SocialTexts.Get("Hearts.TextInfinity", GetInfinityLivesTimeLeftString());
}
