namespace Brisvale.Game;

/// <summary>Carries pictures over all windows to their places on the HUD. It is open while one is under way.</summary>
public sealed class UIFlyToolPopup : UIPopupWindow
{
    public const string WindowName = "FlyToolPopup";

    const float Delay = 0.3f;
    const float Seconds = 0.7f;
    const float EndScale = 0.6f;

    // Set by the template.
    public UiRect root;

    readonly List<Flight> flights = [];
    Flight? next;

    /// <summary>Sets the flight that the next opening starts.</summary>
    /// <param name="flyObject">Ends with the flight.</param>
    /// <param name="fromObject">Where it starts.</param>
    /// <param name="toObject">It may move meanwhile. Without one the picture stays where it is.</param>
    /// <param name="callback">Runs once: at the landing, or when the window is closed before.</param>
    /// <param name="fade">False lets the picture fade on its way.</param>
    public void SetData(SceneObject flyObject, SceneObject fromObject, SceneObject? toObject, Action? callback, bool fade = false) =>
        next = new Flight(flyObject, fromObject.Transform.Position, toObject, callback, fade);

    public override void OpenPopup()
    {
        if (next is not { } flight) return;
        next = null;
        if (!IsWindowVisible()) base.OpenPopup();
        Transform.ToFront();
        flights.Add(flight);
        Run(Fly(flight));
    }

    public override void CloseWindow()
    {
        var broken = flights.ToArray();
        flights.Clear();
        UtilityTools.ClearChild(root);
        HideWindowImmediately();
        foreach (var flight in broken) flight.Callback?.Invoke();
    }

    Steps Fly(Flight flight)
    {
        var item = flight.Item.Transform;
        item.SetParent(root, keepWorld: true);
        item.Position = flight.From;
        Tween.Scale(item, new Vector3(EndScale), Seconds);
        if (!flight.Opaque) Tween.Fade(flight.Item.Get<UiGroup>() ?? flight.Item.Add<UiGroup>(), 0, 0.15f).After(Delay + Seconds - 0.15f);
        // The HUD is still sliding in, so the target is asked in every frame.
        yield return Tween.Value(0, 1, Seconds, Move, item).After(Delay).Eased(Ease.InOutQuad);

        Destroy(flight.Item);
        flights.Remove(flight);
        if (flights.Count == 0) CloseWindow();
        flight.Callback?.Invoke();

        void Move(float share)
        {
            if (flight.To != null) item.Position = Vector3.Lerp(flight.From, ((UiRect)flight.To.Transform).Center, share);
        }
    }

    sealed record Flight(SceneObject Item, Vector3 From, SceneObject? To, Action? Callback, bool Opaque);
}
