using Brisvale.Game;

namespace Match3Engine;

/// <summary>Short messages over the board.</summary>
public sealed partial class HUDController
{
    const float SpinTime = 0.6f;
    const float SpinAngle = 224;

    // Set by the scene.

    /// <summary>Holds the messages; it lies where the board does.</summary>
    public UiRect popups;

    public AllScore allScorePopup;
    public CompoundBomb firework;
    public UIExplosionChainPopupTween ExplosionChainPopup;
    public SceneObject ShufflePopup;

    static Action? skip;

    SceneObject? chainText;
    SceneObject? ownBanner;

    /// <summary>None on the way out of a level, where bombs may still go off.</summary>
    static HUDController? Shown => Instance is { popups.Host.ActiveInScene: true } hud ? hud : null;

    /// <param name="position">In the world.</param>
    /// <param name="num">The chip's id, which chooses the look.</param>
    /// <param name="points">What it shows.</param>
    public static void SetScorePopup(Vector3 position, int num, int points)
    {
        if (Shown is { } hud) hud.ShowPopup(hud.allScorePopup.Get(num), position).Show(points);
    }

    /// <summary>What a large match brings in the firework contest.</summary>
    public static void SetFirework(Vector3 position, int count)
    {
        if (Shown is { } hud) hud.ShowPopup(hud.firework, position + new Vector3(0, 0.75f, 0)).SetCount(count);
    }

    /// <summary>Bombs that set each other off.</summary>
    public static void ShowExplosionChainPopup(Vector3 position, int length)
    {
        if (Shown is not { } hud) return;
        var popup = hud.ShowPopup(hud.ExplosionChainPopup, position);
        popup.Show(length);
        if (length < 2) return;
        // Two texts at one place couldn't be read.
        Destroy(hud.chainText);
        hud.chainText = popup.Host;
    }

    /// <summary>A banner that spins in; whoever asks for it takes it away.</summary>
    public static SceneObject? GetShufflePopup()
    {
        if (Instance is not { } hud) return null;
        AudioAssistant.Shot("MagicSwish");
        var banner = Clone(hud.ShufflePopup, hud.popups);
        banner.Transform.LocalAngles = new Vector3(0, 0, SpinAngle);
        banner.Transform.LocalScale = new Vector3(0.01f);
        new Sequence().Then(Tween.Turn(banner.Transform, 0, SpinTime)).With(Tween.Scale(banner.Transform, 1, SpinTime));
        return banner;
    }

    /// <summary>A banner that spins in, and that the HUD keeps until it is told to hide it.</summary>
    public static void ShowShufflePopup()
    {
        if (Instance is not { } hud) return;
        Destroy(hud.ownBanner);
        hud.ownBanner = GetShufflePopup();
    }

    public static void HideShufflePopup()
    {
        if (Instance is not { } hud || hud.ownBanner == null) return;
        var banner = hud.ownBanner;
        new Sequence()
            .Then(Tween.Turn(banner.Transform, SpinAngle, SpinTime))
            .With(Tween.Scale(banner.Transform, 0.01f, SpinTime))
            .OnDone(() => Destroy(banner));
    }

    /// <summary>Ends the bonus phase of the level that runs now.</summary>
    public static void ShowTapToSkipButton()
    {
        if (Instance == null || UIMainController.Instance.skip.OrNull() is not { } button) return;
        HideTapToSkipButton();
        button.SetActive(true);
        skip = SessionAssistant.logic!.OnClickTapToSkip;
        button.Find<Button>()!.onClick.Add(skip);
    }

    public static void HideTapToSkipButton()
    {
        if (skip is null || !UIMainController.HasInstance || UIMainController.Instance.skip.OrNull() is not { } button) return;
        button.Find<Button>(inactive: true)!.onClick.Remove(skip);
        button.SetActive(false);
        skip = null;
    }

    T ShowPopup<T>(T template, Vector3 position) where T : Behaviour
    {
        var popup = Clone(template, popups);
        popup.Transform.Position = position with { Z = popup.Transform.Position.Z };
        return popup;
    }
}
