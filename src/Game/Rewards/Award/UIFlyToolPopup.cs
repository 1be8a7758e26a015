namespace Brisvale.Game;

/// <summary>Carries pictures over all windows to their places on the HUD. It is open while one is under way.</summary>
public sealed class UIFlyToolPopup : UIPopupWindow
{
    public const string WindowName = "FlyToolPopup";

    const float FadeSeconds = 0.15f;
    const float EndScale = 0.6f;

    // Set by the template.
    public UiRect root;

    readonly List<Flight> flights = [];
    Flight? next;

    /// <summary>Throws a gift's picture in an arc, from where it is.</summary>
    /// <param name="item">Ends with the flight.</param>
    /// <param name="to">Where it belongs.</param>
    /// <param name="landed">Runs once, also when the flight is broken off.</param>
    public static void Toss(SceneObject item, SceneObject? to, Action? landed = null)
    {
        if (UIMainController.Instance.GetWindow<UIFlyToolPopup>(WindowName) is not { } popup)
        {
            landed?.Invoke();
            return;
        }
        popup.next = new Flight(item, item.Transform.Position, to, landed, Opaque: true,
            UIAnimatedGift.FLY_TO_POINT_DELAY, UIAnimatedGift.FLY_TO_POINT_DURATION, Arc: 0.2f);
        popup.OpenPopup();
    }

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
        Tween.Scale(item, new Vector3(EndScale), flight.Seconds);
        if (!flight.Opaque)
            Tween.Fade(flight.Item.Get<UiGroup>() ?? flight.Item.Add<UiGroup>(), 0, FadeSeconds).After(flight.Delay + flight.Seconds - FadeSeconds);
        // The HUD is still sliding in, so the target is asked in every frame.
        yield return Tween.Value(0, 1, flight.Seconds, Move, item).After(flight.Delay).Eased(Ease.InOutQuad);

        Destroy(flight.Item);
        flights.Remove(flight);
        if (flights.Count == 0) CloseWindow();
        flight.Callback?.Invoke();

        void Move(float share)
        {
            if (flight.To == null) return;
            var way = ((UiRect)flight.To.Transform).Center - flight.From;
            item.Position = flight.From + way * share - Vector3.UnitY * (way.Length() * flight.Arc * MathF.Sin(share * MathF.PI));
        }
    }

    sealed record Flight(SceneObject Item, Vector3 From, SceneObject? To, Action? Callback, bool Opaque,
        float Delay = 0.3f, float Seconds = 0.7f, float Arc = 0);
}
