namespace Brisvale.Engine;

/// <summary>Takes textures from the graphics card that weren't drawn for a while: those of closed windows and of far places.</summary>
public sealed class IdlePictures : Behaviour
{
    // Set by the template.
    public float seconds = 30;

    protected internal override void OnEnable() => Run(Look());

    Steps Look()
    {
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            App.Current.Assets.FreeIdle();
        }
    }
}
