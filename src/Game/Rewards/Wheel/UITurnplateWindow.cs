/*
 * Turns the wheel slowly until the stop button is pressed, then spins it to a segment that is
 * already settled. OnStopClick draws the segment, uses up the day and grants the prize before
 * SpinTurnplate starts, so nothing in the spin can change the outcome. When the spin ends it calls
 * CloseWindow, which shows the award. Idle and SpinTurnplate both move the disc through TurnTo and
 * share the field angle, so only one of them may run at a time.
 */
namespace Brisvale.Game;

/// <summary>The lucky wheel. The stop button settles the prize and uses up the day; the spin only shows it.</summary>
public sealed class UITurnplateWindow : UIRewardWindow
{
    const float anglePerItem = 360f / TurnplateSetting.Segments;
    const int raoundSpeed = 3;
    const float IdleDegreesPerSecond = 24;
    const float RestSeconds = 0.7f;
    const float BlinkSeconds = 0.2f;

    /// <summary>How many times as fast the wheel turns after a click.</summary>
    const float Hurry = 8;

    // Set by the template.
    /// <summary>The disc; a turn by i × 45 degrees brings segment i under the pointer.</summary>
    public Transform parent;

    /// <summary>
    /// Indexed by segment in TurnTo, so it needs an entry for each of the eight, in the order of
    /// TurnplateSetting.GetRewards.
    /// </summary>
    public Chunk[] chunks = [];
    public Curve turnaroundCurve;
    public TweenPlayer pointer;
    public Button stop;
    public Button close;

    /// <summary>A bulb that is on, and one that is off.</summary>
    public Sprite[] pointSp = [];

    /// <summary>Holds the bulbs.</summary>
    public Transform lights;

    /// <summary>Takes the click that hurries the spin.</summary>
    public SceneObject anywhere;

    /// <summary>
    /// Degrees as last set; during a spin they run past 360.
    /// </summary>
    float angle;
    float pace;

    /// <summary>Granted, and not yet shown.</summary>
    Award? prize;

    /// <summary>The segment under the pointer.</summary>
    public int rewardIndex => SegmentAt(parent.LocalAngles.Z);

    public override void OpenWindow()
    {
        // A second opening would start another Idle beside the first.
        if (IsWindowVisible()) return;
        base.OpenWindow();
        stop.Interactable = TurnplateSetting.IsReady;
        close.Interactable = true;
        anywhere.SetActive(false);
        for (var i = 0; i < chunks.Length; i++)
        {
            chunks[i].SetImage(ResourceManager.GetTurnplateSettings().GetSpriteByIndex(i));
            // A segment with a single reward shows that reward's text; the jackpot has four and
            // gets its title instead.
            chunks[i].amount.Text = TurnplateSetting.GetRewards(i) is [var only] ? only.GetUIText() : RewardTexts.Get("Award.Title.jackpot");
        }
        Light(0);
        parent.LocalAngles = new Vector3(0, 0, angle = 0);
        Run(Idle());
    }

    public override void CloseWindow()
    {
        StopAll();
        var won = prize;
        // Emptied before the closing, so that another call can't show the same award twice.
        prize = null;
        base.CloseWindow();
        won?.Show();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        // While a prize is waiting, the escape button does nothing and the spin runs to its end.
        if (prize is null) base.TryCloseWindowByEscapeButton();
    }

    public void OnStopClick()
    {
        if (prize is not null || !IsWindowVisible() || !TurnplateSetting.IsReady) return;
        stop.Interactable = close.Interactable = false;
        // Three full turns and then the segment: for segment 4 that is 1080 + 180 = 1260 degrees,
        // which SegmentAt leads back to 4.
        var restAngle = raoundSpeed * 360 + RandomIndex() * anglePerItem;
        prize = GetReawrd(SegmentAt(restAngle));
        TurnplateSetting.UseUpDay();
        prize.Grant();
        UIGameWindow.Current?.HideTurnplateBtn();
        // Ends Idle, which would otherwise go on turning the disc against the spin.
        StopAll();
        anywhere.SetActive(true);
        pace = 1;
        Run(SpinTurnplate(Rand.Int(10, 13), restAngle));
    }

    public void OnHurryClick() => pace = Hurry;

    /// <summary>
    /// The second addition and remainder lift negative angles into range: -45 degrees gives -1,
    /// then 7.
    /// </summary>
    static int SegmentAt(float degrees) =>
        ((int)MathF.Round(degrees / anglePerItem) % TurnplateSetting.Segments + TurnplateSetting.Segments) % TurnplateSetting.Segments;

    static int RandomIndex() => ResourceManager.GetTurnplateSettings().GetSegment(Rand.Int(0, 100));

    static Award GetReawrd(int segment)
    {
        var jackpot = segment == TurnplateSetting.Jackpot;
        return new Award(TurnplateSetting.GetRewards(segment))
        {
            Title = jackpot ? EM_ShowGetAwardTitleType.jackpot : EM_ShowGetAwardTitleType.reward,
            Sound = jackpot ? AudioClipType.Jackpot : AudioClipType.Reward,
            Hint = RewardTexts.Get(jackpot ? "Wheel.JackpotHint" : "Wheel.Hint"),
            AtOnce = true,
        };
    }

    Steps Idle()
    {
        while (true)
        {
            yield return Wait.Frame;
            // Kept below 360, so a spin, which rests at 1080 or more, has over two turns ahead of
            // it.
            TurnTo((angle + IdleDegreesPerSecond * Clock.Delta) % 360);
        }
    }

    Steps SpinTurnplate(float time, float maxAngle)
    {
        var start = angle;
        // The pace scales the time itself: after a hurrying click, eight seconds of the spin pass
        // in one, and the bulbs blink faster with it.
        for (var elapsed = 0f; elapsed < time; elapsed += Clock.Delta * pace)
        {
            TurnTo(start + (maxAngle - start) * turnaroundCurve.At(elapsed / time));
            Light(1 + (int)(elapsed / BlinkSeconds));
            yield return Wait.Frame;
        }
        // The loop stops short of the full time, so the exact rest angle is set here.
        TurnTo(maxAngle);
        Light(0);
        yield return Wait.Seconds(RestSeconds);
        CloseWindow();
    }

    void TurnTo(float degrees)
    {
        // Compares with the angle before the move, so a frame that skips several segments ticks
        // just once, for the one it reaches.
        if (SegmentAt(degrees) != SegmentAt(angle))
        {
            chunks[SegmentAt(degrees)].Tick();
            pointer.Motion.Restart();
        }
        parent.LocalAngles = new Vector3(0, 0, angle = degrees);
    }

    /// <summary>Every other bulb; the next beat takes the others.</summary>
    void Light(int beat)
    {
        for (var i = 0; i < lights.ChildCount; i++) lights.Child(i)!.Host.Get<Picture>()!.Sprite = pointSp[(i + beat) % 2];
    }
}
