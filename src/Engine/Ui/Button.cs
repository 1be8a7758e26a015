namespace Brisvale.Engine;

/// <summary>Can be clicked, and shows it. Without a sprite of its own, a state looks like the normal one.</summary>
public sealed class Button : Behaviour
{
    public readonly Signal onClick = new();

    /// <summary>Takes the sprites; none is the picture on this object.</summary>
    public Picture? target;

    public Sprite? highlighted;
    public Sprite? pressed;
    public Sprite? disabled;

    /// <summary>Moves down with the face of the button.</summary>
    public UiRect? caption;

    public float sink = 6;

    /// <summary>What the caption's text takes while nobody can click.</summary>
    public Material? disabledText;

    [Authored] bool interactable = true;
    Material? usualText;

    // A copy of a pressed or disabled button has to know how it usually looks.
    [Authored] Sprite? usual, shown;

    bool isOver;
    bool isDown;
    bool sunk;

    /// <summary>False still keeps the pointer from what lies below.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) isDown = false;
            Show();
        }
    }

    protected internal override void OnPointerDown(PointerEvent e)
    {
        isDown = interactable;
        Show();
    }

    protected internal override void OnPointerUp(PointerEvent e)
    {
        isDown = false;
        Show();
    }

    protected internal override void OnPointerClick(PointerEvent e)
    {
        if (interactable) onClick.Raise();
    }

    protected internal override void OnPointerEnter(PointerEvent e)
    {
        isOver = true;
        Show();
    }

    protected internal override void OnPointerExit(PointerEvent e)
    {
        isOver = false;
        Show();
    }

    internal override void OnSwitched(bool on)
    {
        isOver = isDown = false;
        if (target == null) target = host.Get<Picture>();
        Show();
    }

    void Show()
    {
        if (target != null)
        {
            // Whoever gave the picture another sprite meanwhile has changed what the button usually looks like.
            if (target.Sprite != shown) usual = target.Sprite;
            var state = !interactable ? disabled : isDown && isOver ? pressed : isOver ? highlighted : null;
            target.Sprite = shown = state != null ? state : usual;
        }

        Sink(isDown && isOver);
        if (disabledText == null || caption == null || caption.Host.Get<Label>() is not { } label) return;
        if (interactable && ReferenceEquals(label.FontMaterial, disabledText)) label.FontMaterial = usualText;
        if (interactable || ReferenceEquals(label.FontMaterial, disabledText)) return;
        usualText = label.FontMaterial;
        label.FontMaterial = disabledText;
    }

    void Sink(bool on)
    {
        if (caption == null || sunk == on) return;
        sunk = on;
        caption.AnchoredPosition += new Vector2(0, on ? -sink : sink);
    }
}
