namespace Brisvale.Engine;

public sealed partial class App
{
    /// <summary>Somebody asked to end the app; whoever steps it calls Quit then.</summary>
    public bool QuitAsked { get; internal set; }

    internal bool KeepsAwake { get; set; }

    internal string? DeviceId { get; set; }

    /// <summary>None before they are first needed.</summary>
    internal Dictionary<string, string>? Secrets { get; set; }

    /// <summary>With which they were read; none where they weren't.</summary>
    internal byte[]? VaultKey { get; set; }

    /// <summary>Tells everybody while everything still lives, then ends the app.</summary>
    public void Quit()
    {
        var requests = Requests.Begun;
        Tell(b => b.OnAppQuit());
        // The last save is uploaded once it is written, and gets a moment to arrive.
        FileQueue.Flush();
        if (Requests.Begun != requests) Requests.Linger(TimeSpan.FromSeconds(3));
        Dispose();
    }

    /// <summary>
    /// The window was minimised, or is back. Meanwhile game time stands still and nothing is drawn or read; frames go on with
    /// real time, requests and files.
    /// </summary>
    public void Pause(bool paused)
    {
        Time.Paused = paused;
        Tell(b => b.OnAppPause(paused));
    }

    public void Focus(bool focused) => Tell(b => b.OnAppFocus(focused));

    void Tell(Action<Behaviour> call)
    {
        var all = new List<Behaviour>();
        FindAll(all, inactive: true);
        foreach (var b in all)
        {
            if (b.gone || !b.created) continue;
            Running = b;
            try
            {
                call(b);
            }
            catch (Exception e)
            {
                Log.Exception(e, b);
            }
        }

        Running = null;
    }
}
