namespace Brisvale.Game;

/// <summary>Shows one letter, by the letter's own view.</summary>
public sealed class UIMailPopup : UIPopupWindow
{
    // Set by the template.
    public Transform window_base;

    UIMailObject? source;

    /// <summary>The opener sets it; without one the popup stays closed.</summary>
    public MailInfo? origin { get; set; }

    public override void OpenWindow()
    {
        if (origin == null) return;
        if (source != null)
        {
            source.OnClosed();
            Destroy(source.Host);
        }

        base.OpenWindow();
        source = Clone(origin.GetBlueprint(), window_base);
        source.SetOrigin(origin);
    }

    /// <summary>The view stays until the next letter comes, so that it can be seen going.</summary>
    public override void CloseWindow()
    {
        if (source != null) source.OnClosed();
        base.CloseWindow();
    }
}
