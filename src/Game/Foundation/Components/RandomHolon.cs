/*
 * Enabling it runs SetRandom if autoStart is set: all objects are hidden, then one drawn from
 * Rand.Looks is switched on, which may be the same as before.
 */
namespace Brisvale.Game;

/// <summary>Shows one of several objects, another one each time.</summary>
public class RandomHolon : Behaviour
{
    public bool autoStart = true;
    public SceneObject[] objects = [];

    protected override void OnEnable()
    {
        if (autoStart) SetRandom();
    }

    public virtual void SetRandom()
    {
        HideAll();
        if (objects.Length > 0) objects[Rand.Looks.Int(0, objects.Length)].SetActive(true);
    }

    public virtual void HideAll()
    {
        foreach (var x in objects) x.SetActive(false);
    }
}
