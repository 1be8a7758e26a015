namespace Brisvale.Game;

/// <summary>Keeps all of its canvas's design in the picture, whatever shape the window has.</summary>
public sealed class WholeDesign : Behaviour
{
    Canvas canvas = null!;

    protected override void OnCreate() => canvas = Host.Get<Canvas>()!;

    protected override void OnLateTick()
    {
        var share = Device.ScreenSize / canvas.Design;
        canvas.Match = share.X < share.Y ? 0 : 1;
    }
}
