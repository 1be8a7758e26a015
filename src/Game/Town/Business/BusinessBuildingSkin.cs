namespace Business;

/// <summary>How a business looks at one level.</summary>
public sealed class BusinessBuildingSkin : Behaviour
{
    // Set by the template.
    public SpriteView[] sprites = [];

    /// <summary>Shows while the business is ready.</summary>
    public SceneObject? readyState;

    public void ChangeState(BusinessBuilding.State state)
    {
        if (state == BusinessBuilding.State.Disable) return;
        foreach (var view in sprites) view.Color = Rgba.White.WithAlpha(state == BusinessBuilding.State.Visible ? 1 : 0.5f);
    }

    public void SetReady(bool value)
    {
        if (readyState != null) readyState.SetActive(value);
    }
}
