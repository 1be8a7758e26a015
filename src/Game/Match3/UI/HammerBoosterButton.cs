using System.Globalization;
using Brisvale.Game;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Takes the hammer out and puts it back, shows how many there are, and sells more.</summary>
public sealed class HammerBoosterButton : Behaviour
{
    const BoosterType Hammer = BoosterType.Hammer;
    const int Pack = 3;
    const float BlinkTime = 0.8f;

    // Set by the template.

    /// <summary>Blinks while the hammer is out.</summary>
    public Picture highlight;

    public Picture hammerBGImg;
    public Sprite hammerBGOrange;
    public Sprite hammerBGGreen;
    public Picture hammerImg;

    /// <summary>For the picture while the hammer can't be used.</summary>
    public Material grey;

    public SceneObject plusIcon;
    public Padlock hammerLock;
    public SceneObject counterIcon;
    public Label counterText;

    int _boosterCount;
    Routine? counting;
    Motion? _highlightSq;

    /// <summary>The level doesn't take boosters now.</summary>
    bool _locked;

    /// <summary>The next tap on the board is a strike.</summary>
    public bool IsOut { get; private set; }

    static GameController? Game => GameController.Instance;

    int BoosterCount
    {
        set
        {
            _boosterCount = value;
            counterText.Text = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    public void OnButtonClickAction()
    {
        if (_locked || ControlAssistant.IsLocked || Game is not { } game || LevelTry.IsLocked(Hammer)) return;
        if (game.GetBoosterCount(Hammer) < 1)
        {
            Offer(game);
            return;
        }

        if (IsOut) HammerDeactivating();
        else Hammeractivating();
        Refresh();
    }

    /// <summary>Shows what the player has now.</summary>
    public void Refresh()
    {
        var count = Game is { } game ? game.GetBoosterCount(Hammer) : 0;
        var isLocked = LevelTry.IsLocked(Hammer);
        hammerLock.Show(isLocked, Padlock.FromLevel(Game?.BoostersSettings.GetBoosterMinMatch3Level(Hammer) ?? 0));
        counterIcon.SetActive(!isLocked && count > 0);
        plusIcon.SetActive(!isLocked && count < 1);
        hammerImg.Material = isLocked || _locked ? grey : null;
        if (counting is not { Running: true }) counting = Run(AddHammerCounts());
        if (IsOut && Game is { } owner && !owner.IsBoosterSelected(Hammer)) HammerDeactivating();
    }

    public void Hammeractivating()
    {
        IsOut = true;
        Game!.SelectBooster(Hammer);
        ControlAssistant.main.SetVisitor(HammerBoosterHandlerVisitor.GetInstance());
        // Covers take the strike as a step of its own.
        SessionAssistant.EventCount++;
        SetHammerBackground(true);
    }

    public void HammerDeactivating()
    {
        IsOut = false;
        if (Game is { } game) game.DeselectBooster(Hammer);
        ControlAssistant.main.LeaveMode();
        SetHammerBackground(false);
    }

    /// <summary>The level takes no boosters any more.</summary>
    public void Disable()
    {
        _locked = true;
        PutBack();
        Refresh();
    }

    public void Enable()
    {
        _locked = false;
        Refresh();
    }

    /// <summary>Whoever locks the board ends the strike. False when it wasn't out.</summary>
    public bool PutBack()
    {
        if (!IsOut) return false;
        HammerDeactivating();
        return true;
    }

    protected override void OnFirstFrame()
    {
        BoosterCount = Game is { } game ? game.GetBoosterCount(Hammer) : 0;
        Refresh();
    }

    void Offer(GameController game)
    {
        if (UIMainController.Instance.GetWindow<UIBuyBoosterWindow>(UIConstants.WINDOW_BUY_BOOSTER) is not { } window) return;
        // One pause for the whole purchase: the level opens no window of its own meanwhile.
        var pause = SessionAssistant.main.PauseSession(this);
        window.SetData("match3", "match3_hammer", Hammer, game.BoostersSettings.GetBoosterPrice(Hammer)).OpenPopup(answer =>
        {
            pause.Dispose();
            var bought = answer.CallbackType == PopupCallbackType.Accepted && game.TryBuy3Boosters(Hammer, fromMatch3: true, Pack);
            if (this == null || !Host.ActiveInScene) return; // the player left the level while the offer stood
            if (bought) LevelTry.Current?.Run(HammerCelebrateSequence());
            Refresh();
        }, queue: false);
    }

    /// <summary>A hammer that was just bought is taken out at once.</summary>
    Steps HammerCelebrateSequence()
    {
        BoosterAnimationAssistant.main!.HammerBoughtCelebrate();
        yield return Wait.Seconds(0.8f);
        if (_locked || IsOut || ControlAssistant.IsLocked) yield break;
        Hammeractivating();
        Refresh();
    }

    /// <summary>The number goes up or down one by one.</summary>
    Steps AddHammerCounts()
    {
        while (Game is { } game && game.GetBoosterCount(Hammer) is var count && count != _boosterCount)
        {
            BoosterCount = _boosterCount + Math.Sign(count - _boosterCount);
            yield return Wait.Seconds(0.2f);
        }
    }

    void SetHammerBackground(bool selected)
    {
        hammerBGImg.Sprite = selected ? hammerBGGreen : hammerBGOrange;
        _highlightSq?.Kill();
        highlight.Host.SetActive(selected);
        if (!selected)
        {
            HUDController.UnblurSlots();
            BoosterAnimationAssistant.main!.StopHammerAni();
            return;
        }

        HUDController.BlurSlots();
        BoosterAnimationAssistant.main!.loopingHammerActivited();
        highlight.Color = Rgba.White;
        _highlightSq = Tween.Fade(highlight, 0, BlinkTime).Eased(Ease.Linear).Loop(-1, true);
    }
}
