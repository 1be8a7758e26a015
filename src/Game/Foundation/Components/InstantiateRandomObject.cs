namespace Brisvale.Game;

/// <summary>Shows a copy of one of several templates, another one each time.</summary>
public sealed class InstantiateRandomObject : RandomHolon
{
    public Vector3 localOffset;

    readonly List<SceneObject> spawned = [];

    /// <summary>Beside those that are there.</summary>
    public override void SetRandom()
    {
        if (objects.Length == 0) return;
        var made = Clone(objects[Rand.Looks.Int(0, objects.Length)], Transform);
        made.Transform.LocalPosition = localOffset;
        spawned.Add(made);
    }

    public override void HideAll()
    {
        foreach (var x in spawned) Destroy(x);
        spawned.Clear();
    }

    protected override void OnEnable()
    {
        if (autoStart) HideAll();
        base.OnEnable();
    }
}
