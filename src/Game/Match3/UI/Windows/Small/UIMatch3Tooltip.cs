namespace Brisvale.Game;

/// <summary>A small moving example; each time it is shown it may take another picture.</summary>
public sealed class UIMatch3Tooltip : Behaviour
{
    const string PLAY_ANIMATION = "Play";

    // Set by the template.
    public MachinePlayer? animator;
    public bool randomSprite;
    public Sprite[] sprites = [];

    /// <summary>All show the same one of the sprites.</summary>
    public Picture[] images = [];

    protected override void OnEnable()
    {
        if (animator != null)
        {
            animator.Speed = 1;
            animator.Play(PLAY_ANIMATION);
        }

        if (!randomSprite || sprites.Length == 0) return;
        var sprite = sprites[Rand.Looks.Int(0, sprites.Length)];
        foreach (var image in images) image.Sprite = sprite;
    }

    protected override void OnDisable()
    {
        if (animator != null) animator.Speed = 0;
    }
}
