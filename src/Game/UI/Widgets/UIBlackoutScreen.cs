namespace Brisvale.Game;

/// <summary>Two black blinds that close over the screen between two parts of a story, with a line of text if wanted.</summary>
public sealed class UIBlackoutScreen : Behaviour
{
    public Label textElement;
    public UiRect bottomBlind;
    public UiRect topBlind;

    /// <summary>Seconds of a slide.</summary>
    public float animDuration = 1;

    Motion? top;
    Motion? bottom;

    public void Show(string? textKey)
    {
        Host.SetActive(true);
        if (string.IsNullOrEmpty(textKey))
        {
            textElement.Text = "";
        }
        else
        {
            textElement.Host.SetActive(false);
            textElement.Text = Language.Get(textKey, Constants.LOCALIZATION_SHEET_DIALOGUES);
        }

        topBlind.AnchorMin = new Vector2(0, 1);
        bottomBlind.AnchorMax = new Vector2(1, 0);
        Slide(0.45f, 0.55f, ShowTextElement);
    }

    public void Hide()
    {
        textElement.Host.SetActive(false);
        Slide(1, 0, SetHolonNotActive);
    }

    public void ShowTextElement()
    {
        if (textElement.Text.Length > 0) textElement.Host.SetActive(true);
    }

    public void SetHolonNotActive() => Host.SetActive(false);

    void Slide(float topEdge, float bottomEdge, Action then)
    {
        // The end of an earlier slide would act on this one.
        top?.Kill();
        bottom?.Kill();
        top = Tween.AnchorMin(topBlind, new Vector2(0, topEdge), animDuration);
        bottom = Tween.AnchorMax(bottomBlind, new Vector2(1, bottomEdge), animDuration).OnDone(then);
    }
}
