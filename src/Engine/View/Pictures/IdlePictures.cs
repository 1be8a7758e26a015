namespace Brisvale.Engine;

/// <summary>Takes textures from the graphics card that weren't drawn for a while: those of closed windows and of far places.</summary>
public sealed class IdlePictures : Behaviour
{
    // Set by the template.
    public float seconds = 30;

    double lastLook;

    protected internal override void OnTick()
    {
        if (Clock.RealNow - lastLook < seconds) return;
        lastLook = Clock.RealNow;
        App.Current.Assets.FreeIdle();
    }
}
