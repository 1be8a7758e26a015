// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>Is there at once, and fades out.</summary>
public sealed class BuildingSkinFadeComponent : BuildingSkinTimedComponent
{
    // Set by the template.
    public SpriteView[] renderers = [];
    public float duration = 0.5f;
    public Ease ease = Ease.Linear;

    readonly List<(SpriteView View, Rgba Color, Motion Fade)> faded = [];

    public override void SetSkin(bool value, BuildingTransitionType type)
    {
        if (value || renderers.Length == 0 || !Host.Active)
        {
            ForceSetSkin(value);
            return;
        }

        Value = false;
        if (faded.Count > 0) return;
        foreach (var view in renderers) faded.Add((view, view.Color, Tween.Tint(view, Rgba.White.WithAlpha(0), duration).Eased(ease)));
        faded[0].Fade.OnDone(OnComplete);
    }

    public override void ForceSetSkin(bool value)
    {
        foreach (var (view, color, fade) in faded)
        {
            fade.Kill();
            view.Color = color;
        }

        faded.Clear();
        base.ForceSetSkin(value);
    }
}
