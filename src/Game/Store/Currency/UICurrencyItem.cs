namespace Brisvale.Game;

/// <summary>The amount of one currency, with its icon.</summary>
public sealed class UICurrencyItem : Behaviour
{
    /// <summary>It counts as long as the pictures land: no more than ten, one after the other.</summary>
    const int MostPictures = 10;

    const float SecondsPerPicture = 0.1f;

    // Set by the template.
    public SoftCurrencyType type;
    public Label text;

    /// <summary>Drawn with pictures of figures; it takes the place of the other one.</summary>
    public Label? sprNumText;

    public Button? currencyButton;
    public Picture currencyImage;

    /// <summary>Moves when stars are awarded.</summary>
    public Transform? rewardedAnimation;

    /// <summary>What it shows or counts up to; none before it is first seen.</summary>
    int? amount;

    int shown;
    Motion? counting, punch;

    /// <summary>What has come is counted up; what was spent is gone at once.</summary>
    /// <param name="value">All that the player has.</param>
    /// <param name="seconds">For what counts at a pace of its own.</param>
    public void SetAmount(int value, float? seconds = null)
    {
        if (value == amount && seconds == null) return;
        var more = amount == null ? 0 : value - shown;
        amount = value;
        counting?.Kill();
        if (more <= 0)
        {
            Write(value);
            return;
        }

        counting = Tween.Value(shown, value, seconds ?? Math.Min(more, MostPictures) * SecondsPerPicture, x => Write((int)x), this).Eased(Ease.Linear);
        if (rewardedAnimation != null && punch is not { Playing: true }) punch = Tween.Punch(rewardedAnimation, new Vector3(0.35f), 0.5f, 4, 0.5f);
    }

    public void SetText(string value)
    {
        text.Text = value;
        if (sprNumText == null) return;
        text.Host.SetActive(false);
        sprNumText.Text = value;
    }

    public void SetType(SoftCurrencyType type)
    {
        this.type = type;
        SetImage(type);
    }

    public void SetImage(SoftCurrencyType type)
    {
        var settings = ResourceManager.GetCurrencySettings();
        var sprite = settings.Find(type).sprite;
        currencyImage.Sprite = sprite != null ? sprite : settings.FindSprite(type);
    }

    public void SetButtonAction(Action action)
    {
        if (currencyButton != null) currencyButton.onClick.Add(action, this);
    }

    /// <summary>Where awarded currency flies to.</summary>
    public Transform GetIconTransform() => currencyImage.Transform;

    public Picture GetIcon() => currencyImage;

    /// <summary>What comes while nobody sees it isn't counted up later.</summary>
    protected override void OnDisable()
    {
        counting?.Kill();
        amount = null;
    }

    void Write(int value)
    {
        shown = value;
        SetText(TextUtils.WithThousands(value));
    }
}
