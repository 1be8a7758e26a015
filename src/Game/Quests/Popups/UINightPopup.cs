namespace Brisvale.Game;

/// <summary>
/// The last evening, over the whole screen: it is dark, the lamp is lit, and its light goes round.
/// The captions are those that the story has for it. They go on by themselves, and a click hurries them.
/// </summary>
public sealed class UINightPopup : UIPopupWindow
{
    /// <summary>Between two flashes. Somebody up there counts them.</summary>
    const float FlashSeconds = 9;

    const float LightingSeconds = 2.5f, FadeSeconds = 0.4f, LyingDownSeconds = 0.8f;

    /// <summary>The letters are looked at once they have landed.</summary>
    const float LettersSeconds = 2;

    // Set by the template.
    public UiGroup light;
    public UiRect leftBeam, rightBeam;
    public Picture halo;
    public UiGroup words;
    public Label caption;
    public ClipPlayer letters;
    public string lettersClip = "";

    /// <summary>The lamp is lit behind so many captions.</summary>
    public int captionsInTheDark;

    /// <summary>The cat, asleep. She sits up for so many captions.</summary>
    public UiGroup sleeper;

    public int captionsAwake;

    double litAt;
    bool clicked;

    public override void OpenWindow()
    {
        (light.Alpha, words.Alpha, sleeper.Alpha, clicked) = (0, 0, 0, false);
        letters.Host.SetActive(false);
        base.OpenWindow();
        Run(Play());
    }

    public void OnClick() => clicked = true;

    public override void TryCloseWindowByEscapeButton() => OnClick();

    protected override void OnTick()
    {
        if (light.Alpha == 0) return;
        // Seen from the side an arm of light is long; one that points at us is a flash.
        var aside = MathF.Abs(MathF.Cos((float)(Clock.Now - litAt) * MathF.PI / FlashSeconds));
        leftBeam.LocalScale = new Vector3(-aside, 1.6f - 0.6f * aside, 1);
        rightBeam.LocalScale = leftBeam.LocalScale with { X = aside };
        halo.Color = halo.Color with { A = (1 - aside) * (1 - aside) };
    }

    static string? CaptionOf(int number) =>
        $"{UIConstants.POPUP_NIGHT}.{number}" is var key && Language.Has(key, Constants.LOCALIZATION_SHEET_DIALOGUES)
            ? Language.Get(key, Constants.LOCALIZATION_SHEET_DIALOGUES)
            : null;

    Steps Play()
    {
        yield return Wait.Until(IsWindowCompletelyOpen);
        for (var number = 1; CaptionOf(number) is { } text; number++)
        {
            if (number == captionsInTheDark + 1) yield return Run(LightTheLamp());
            float seconds = BlackoutScreenNode.SecondsToRead(text);
            if (CaptionOf(number + 1) is null) seconds = MathF.Max(seconds, DropLetters() + LettersSeconds);
            if (number == captionsAwake + 1) Tween.Fade(sleeper, 1, LyingDownSeconds);
            caption.Text = text;
            Tween.Fade(words, 1, FadeSeconds);
            clicked = false;
            var end = Clock.Now + FadeSeconds + seconds;
            yield return Wait.Until(() => clicked || Clock.Now >= end);
            yield return Tween.Fade(words, 0, FadeSeconds / 2);
        }

        Answer(PopupCallbackType.Accepted);
    }

    Steps LightTheLamp()
    {
        clicked = false;
        litAt = Clock.Now;
        var lighting = Tween.Fade(light, 1, LightingSeconds).Eased(Ease.InOutQuad);
        yield return Wait.Until(() => clicked || !lighting.Playing);
        lighting.Complete(calls: true);
    }

    /// <summary>Tells how long they fall.</summary>
    float DropLetters()
    {
        letters.Host.SetActive(true);
        letters.Play(lettersClip);
        return letters[lettersClip]?.Length ?? 0;
    }
}
