/*
 * Keeps a list of bubbles cloned from one template: subclasses add them through AddCloud, and each
 * tick drops the destroyed ones and updates the rest.
 */
namespace Brisvale.Game;

/// <summary>Keeps the bubbles of one kind up to date.</summary>
public abstract class CloudManager<T> : Behaviour where T : UICloud
{
    // Set by the template.
    public T cloudTemplate;

    public readonly List<T> clouds = [];

    public virtual void UpdateClouds()
    {
        // A bubble destroyed elsewhere, as UIQuestPinManager does, stays in the list but equals
        // null, so it has to go before the loop calls it.
        clouds.RemoveAll(static cloud => cloud == null);
        foreach (var cloud in clouds) cloud.UpdateCloud();
    }

    public virtual void HideClouds() => clouds.ForEach(static cloud => cloud.HideCloud());

    public virtual void ShowClouds() => clouds.ForEach(static cloud => cloud.ShowCloud());

    protected virtual void Init() { }

    protected override void OnFirstFrame() => Init();

    protected override void OnTick() => UpdateClouds();

    protected T AddCloud()
    {
        var cloud = Clone(cloudTemplate, cloudTemplate.Transform.Parent);
        cloud.Transform.ToBack();
        cloud.Host.SetActive(true);
        clouds.Add(cloud);
        return cloud;
    }
}
