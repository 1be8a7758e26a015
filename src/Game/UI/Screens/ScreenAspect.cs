namespace Brisvale.Game;

/// <summary>Enlarges a background on the shapes of screen that it doesn't cover.</summary>
public sealed class ScreenAspect : Behaviour
{
    // Set by the template.
    public SceneObject HolonToMode;

    /// <summary>For a shape that the table doesn't have.</summary>
    public float _targetScale = 1;

    protected override void OnFirstFrame() => HolonToMode.Transform.LocalScale = new Vector3(UIMainController.Instance.GetScreenAspect() switch
    {
        2.17f => 1.15f,
        1.33f => 1.35f,
        1.5f => 1.1f,
        1.78f or 1.6f or 1.67f or 1.25f or 2.06f => 1,
        _ => _targetScale,
    });
}
