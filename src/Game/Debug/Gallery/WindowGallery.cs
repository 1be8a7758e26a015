using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// Plays a game of its own, in memory and on a fixed day, in which every window opens once with fitting data. Each is looked
/// over for faults, and drawn for its picture; the frames between the pictures aren't drawn.
/// </summary>
/// <param name="graphics">Its screen gives the shape.</param>
/// <param name="shoot">Gets the picture's name while the frame is on the screen.</param>
public sealed partial class WindowGallery(IGraphics graphics, Action<string> shoot)
{
    /// <summary>Enough for a window to open, and for its rows to come in.</summary>
    const float SettleSeconds = 1.2f;

    readonly HashSet<string> shown = [];
    readonly List<string> faults = [];
    HeadlessGame game = null!;
    string exhibit = "the start";

    /// <summary>Only pictures that have one of these in their names are drawn; with none, all are.</summary>
    public string[] Only { get; init; } = [];

    static UIMainController Windows => UIMainController.Instance;

    static UIGameWindow Hud => UIGameWindow.Current!;

    /// <summary>Gives the faults, a line for each.</summary>
    public List<string> Run()
    {
        Log.Written += Hear;
        Assets.MissedPicture += MissPicture;
        using (game = new HeadlessGame { Graphics = graphics, Http = new MadeUpFriends(), FrameTime = 1 / 30f, IsSeen = false })
        {
            foreach (var visit in (ReadOnlySpan<Action>)[VisitStart, VisitTown, VisitLevel, VisitFinishedTown, VisitFriends]) Attempt(visit);
            AskForTheRest();
        }

        Log.Written -= Hear;
        Assets.MissedPicture -= MissPicture;
        return faults;
    }

    static T Get<T>(string nameId) where T : UIBaseWindow =>
        Windows.GetWindow<T>(nameId) ?? throw new InvalidOperationException($"there is no {typeof(T).Name} \"{nameId}\"");

    static List<UIBaseWindow> OpenWindows()
    {
        var all = new List<UIBaseWindow>();
        Windows.Host.FindAll(all);
        // Those inside of another, like the bank's pages, come and go with it.
        return all.FindAll(x => x is not UIGameWindow && x.Transform.Parent!.Host.FindUp<UIBaseWindow>() == null && !x.IsWindowCompletelyClosed());
    }

    /// <summary>For windows that find their data themselves.</summary>
    void Show(params ReadOnlySpan<string> nameIds)
    {
        foreach (var nameId in nameIds) Show<UIBaseWindow>(nameId, x => x.OpenWindow());
    }

    /// <summary>Opens it, takes its picture, and clears the screen again.</summary>
    void Show<T>(string nameId, Action<T> open, string state = "", float seconds = SettleSeconds) where T : UIBaseWindow
    {
        exhibit = NameOf(nameId, state);
        Attempt(() =>
        {
            open(Get<T>(nameId));
            game.Play(seconds);
            Take(nameId, state);
        });
        Clear();
    }

    /// <summary>The picture of a window that is open now.</summary>
    void Take(string nameId, string state = "") => Take(Get<UIBaseWindow>(nameId), state);

    void Take(UIBaseWindow window, string state = "")
    {
        exhibit = NameOf(window.nameId, state);
        shown.Add(window.nameId);
        if (!window.IsWindowVisible())
        {
            Fault("it isn't open");
            return;
        }

        SendOffersAway(window);
        foreach (var flaw in WindowFlaws.Of(window, graphics.Screen)) Fault(flaw);
        if (Only.Length > 0 && !Only.Any(x => exhibit.Contains(x, StringComparison.OrdinalIgnoreCase))) return;
        game.IsSeen = true;
        game.Step();
        game.IsSeen = false;
        shoot(exhibit);
    }

    /// <summary>Offers open by themselves when the town seems free, and would cover the picture.</summary>
    void SendOffersAway(UIBaseWindow wanted)
    {
        while (OpenWindows().Find(x => x is UIBaseSpecialOfferPopup && x != wanted) is { } offer)
        {
            offer.HideWindowImmediately();
            game.Play(0.5f);
        }
    }

    static string NameOf(string nameId, string state) => state == "" ? nameId : $"{nameId}-{state}";

    /// <summary>Also of the windows that waited for their turn.</summary>
    void Clear()
    {
        do
        {
            foreach (var window in OpenWindows())
            {
                window.CloseWindow();
                window.HideWindowImmediately();
            }

            Windows.TryOpenWindowFromOpenQueue();
            game.Play(0.3f);
        }
        while (OpenWindows().Count > 0);
    }

    /// <summary>Takes over a snapshot, and sends away all that greets its player.</summary>
    void EnterTown(string snapshot)
    {
        exhibit = snapshot;
        SaveSnapshots.Use(SaveSnapshots.Find(snapshot)!);
        game.Step();
        game.Until(() => game.IsInTown && !game.Game.IsResetPending, "the town doesn't come");
        Calm();
    }

    void Calm()
    {
        do
        {
            game.SkipOpening();
            Clear();
            game.Play(2);
        }
        while (OpenWindows().Count > 0);
    }

    /// <summary>So that a new window isn't forgotten.</summary>
    void AskForTheRest()
    {
        foreach (var name in Templates.Names("ui").Where(x => x.StartsWith(UIMainController.TemplatePrefix, StringComparison.Ordinal)).ToList())
        {
            exhibit = name[UIMainController.TemplatePrefix.Length..];
            if (Templates.Get(name)?.Get<UIBaseWindow>() != null && !shown.Contains(exhibit)) Fault($"{nameof(WindowGallery)} doesn't show it");
        }
    }

    void Attempt(Action part)
    {
        try
        {
            part();
        }
        catch (Exception e)
        {
            Fault(e is TimeoutException ? e.Message : e.ToString());
        }
    }

    void Fault(string text) => faults.Add($"{exhibit}: {text}");

    void MissPicture(string key) => Fault($"there is no picture \"{key}\"");

    void Hear(LogLine line)
    {
        if (line.Kind is not (LogKind.Log or LogKind.Warning)) Fault(line.Text);
    }
}
