namespace Brisvale.Engine;

/// <summary>Changes to larger pictures when the window has grown, once it has kept its size for a moment.</summary>
public sealed class SharperPictures : Behaviour
{
    /// <summary>Seconds. Reading them takes some frames, which nobody misses right after pulling at the window.</summary>
    const float Patience = 0.4f;

    Vector2 screen;
    double due = double.MaxValue;

    protected internal override void OnTick()
    {
        var now = App.Current.Platform.Graphics.Screen;
        if (now != screen) (screen, due) = (now, Clock.RealNow + Patience);
        if (Clock.RealNow < due) return;
        due = double.MaxValue;
        if (App.Current.Assets.Sharpen(screen)) ShapeAnew();
    }

    /// <summary>These keep their triangles, which name the old textures.</summary>
    internal static void ShapeAnew()
    {
        List<Graphic> graphics = [];
        App.FindAll(graphics, inactive: true);
        foreach (var graphic in graphics) graphic.MarkChanged();

        List<IPuppet> puppets = [];
        App.FindAll(puppets, inactive: true);
        foreach (var puppet in puppets) puppet.Change();
    }
}
