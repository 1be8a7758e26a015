namespace Brisvale.Game;

/// <summary>Draws the veil of a town tutorial's stage in, when the stage is first shown.</summary>
public sealed class FUEShowMaskAction : Behaviour
{
    // Set by the template.

    /// <summary>None is the first one here or below.</summary>
    public UIFUEMaskController? mask;

    /// <summary>Without a size, the hole has that of <see cref="root"/>, whatever that becomes.</summary>
    public FUEMaskProperties data = new();

    public float fromScale = 2;
    public float toScale = 1;
    public float fromOpacity;
    public float toOpacity = 1;
    public float duration = 1;

    /// <summary>Where the hole stands.</summary>
    public UiRect root;

    /// <summary>Comes when the veil is there.</summary>
    public AdditionalItem? additionalItemTemplate;

    public Signal onComplete = new();

    public void ShowMask()
    {
        if (mask == null) mask = Host.Find<UIFUEMaskController>()!;
        mask.Show(data, fromOpacity, toOpacity, fromScale, toScale, duration);
        if (!data.isOn) return;
        if (data.size != Vector2.Zero) root.Size = data.size;
        Run(Complete());
    }

    protected override void OnFirstFrame() => ShowMask();

    protected override void OnLateTick()
    {
        if (data.size == Vector2.Zero) mask!.maskProperties.size = root.Size + new Vector2(2 * FUEMaskProperties.Rim);
        mask!.Place(root.Position, 1);
    }

    Steps Complete()
    {
        yield return Wait.Seconds(duration);
        if (additionalItemTemplate != null) additionalItemTemplate.CreateItem(root.Host);
        onComplete.Raise();
    }
}
