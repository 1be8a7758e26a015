namespace Brisvale.Game;

/// <summary>Objects elsewhere that are active as long as this one is.</summary>
public class UISubObject : Behaviour
{
    public List<SceneObject> objects = [];

    public virtual void ForceUpdate() => Activate(Host.Active);

    public virtual void Activate(bool value)
    {
        foreach (var x in objects)
            if (x != null)
                x.SetActive(value);
    }

    protected override void OnEnable() => Activate(true);

    protected override void OnDisable() => Activate(false);
}
