namespace Brisvale.Game;

/// <summary>Tells that the game is open already. It ends with its button, a key, or by itself.</summary>
public sealed class UIAlreadyRunningNotice : Behaviour
{
    public const string Scene = "AlreadyRunning";

    const float Seconds = 10;

    public void Quit() => Device.Quit();

    protected override void OnTick()
    {
        if (Clock.RealNow > Seconds || Keys.Down(Key.Escape) || Keys.Down(Key.Enter)) Quit();
    }
}
