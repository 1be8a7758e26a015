using Brisvale.Builder.Walking;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>What befalls the player: ends and starts, clocks, the line, other devices and other people.</summary>
sealed partial class WildGame
{
    /// <summary>The share of steps at which something goes wrong, besides the kills that come at any moment.</summary>
    const double Misfortune = 0.06;

    /// <summary>Those that may last for a while: half of the time all is well.</summary>
    static readonly Trouble[] Troubles = Enum.GetValues<Trouble>();

    Computer device = new(), other = new();

    /// <summary>When the player was last outside of a scene.</summary>
    int takeoversSeen;

    /// <summary>By which the clock of the devices is ahead.</summary>
    TimeSpan clockError;

    /// <summary>The ledger follows these, since they may change on the way into the town.</summary>
    bool IsBooked(string name) =>
        name is nameof(SoftCurrencyType.Coins) or "gifts in the inbox" || name.StartsWith("booster ", StringComparison.Ordinal)
        || name == "strongbox" && ledger.HasBoughtStrongbox
        || name == Holdings.UnlimitedLives && ledger.HasBoughtLives
        || device.HasClockMoved && (name is "free box taken" or "wheel turned" or "last daily gift" or Holdings.UnlimitedLives || name.StartsWith(Holdings.OfSeason, StringComparison.Ordinal));

    void Suffer()
    {
        switch (chance.Next(hasServer ? 20 : 6))
        {
            case 0:
                Restart("close", game.Close);
                break;
            case 1:
                Minimise();
                break;
            case 2:
                TurnClock();
                break;
            case 3:
                Rest();
                break;
            case 4 or 5:
                GoShopping();
                break;
            case 6 or 7:
                line.Trouble = chance.Next(2) == 0 ? Trouble.None : Troubles[chance.Next(Troubles.Length)];
                inspector.Did($"the line: {line.Trouble}");
                break;
            case 8:
                ChangeDevice();
                break;
            case 9 or 10 or 11:
                ChangePerson();
                break;
            case 12 or 13 or 14:
                HearFromFriends();
                break;
            case 15:
                EnterCode();
                break;
            case 16:
                if (PressInTown("elements/top/inbox") && App.Find<UILivesInboxPopup>() is { } inbox) hand.Press(inbox, "panel/all");
                break;
            default:
                UseCopies();
                break;
        }
    }

    static Component? TitleButton => UIMainController.Instance.FindWindow(UIConstants.WINDOW_START_SCREEN)?.Transform.Child("play");

    void Minimise()
    {
        inspector.Did("minimises the window");
        App.Current.Pause(true);
        game.Play(chance.Next(1, 20));
        if (chance.Next(2) == 0) Rest();
        App.Current.Pause(false);
        // The game stood still meanwhile.
        inspector.SeeProgress();
    }

    /// <summary>The clock of the device jumps, or is put right.</summary>
    void TurnClock()
    {
        var jump = chance.Next(3) switch
        {
            0 => TimeSpan.FromMinutes(chance.Next(1, 600)),
            1 => TimeSpan.FromDays(chance.Next(1, 40)),
            _ => TimeSpan.FromDays(365 * chance.Next(1, 4)),
        };
        SetClock(chance.Next(3) switch { 0 => world.Now, 1 => game.Utc + jump, _ => game.Utc - jump });
    }

    void SetClock(DateTime time)
    {
        inspector.Did($"the clock says {time:yyyy-MM-dd HH:mm}");
        device.HasClockMoved = other.HasClockMoved = true;
        (game.Utc, clockError) = (time, time - world.Now);
        ledger.ClockTurns++;
        // The game looks at the clock once in a frame.
        game.Step();
    }

    /// <summary>Hours or days pass for everybody.</summary>
    void Rest()
    {
        var time = chance.Next(2) == 0 ? TimeSpan.FromMinutes(chance.Next(5, 24 * 60)) : TimeSpan.FromDays(chance.Next(1, 20));
        inspector.Did($"{time} pass");
        device.HasClockMoved = other.HasClockMoved = true;
        game.Utc += time;
        world.Now = game.Utc - clockError;
        if (App.Exists) game.Step();
    }

    void Restart(string name, Action end)
    {
        Leave(name, end);
        if (!isSafe && chance.Next(3) == 0) Rest();
        Launch();
    }

    void ChangeDevice()
    {
        Leave("close", game.Close);
        (device, other) = (other, device);
        game.Disk = device.Disk;
        inspector.Did("plays on the other device");
        Launch();
    }

    void Leave(string name, Action end)
    {
        if (end == game.Close) ledger.EndScene();
        // What the player held before a scene, or still sees, may be that of the record before.
        if (!ActionManager.IsPlaying && !game.Game.IsResetPending) takeoversSeen = ledger.Takeovers;
        var left = crashes.End(name, () => End(end));
        device.Left = ledger.Takeovers == takeoversSeen ? left : null;
    }

    /// <summary>A game that ends gives its last requests a moment, in real seconds: a silent line would only use them up.</summary>
    void End(Action end)
    {
        var trouble = line.Trouble;
        if (trouble == Trouble.Silence) line.Trouble = Trouble.LosesRequests;
        ledger.EndRun(end, isClosed: end == game.Close);
        line.Trouble = trouble;
    }

    void Launch()
    {
        ledger.BeginRun(device);
        game.Start();
        if (hasServer && chance.Next(3) == 0) hand.Press(App.Find<FacebookLoginButton>());
        var killAt = !isSafe && chance.Next(8) == 0 ? chance.Next((int)(LongestStart / FrameTime / 2)) : int.MaxValue;
        var hasBegun = false;
        for (var left = LongestStart; !game.IsInTown; left -= hasBegun ? FrameTime : 0)
        {
            if (MeetsServer()) continue;
            // A question that opens in the same moment takes the first click.
            if (hand.Press(TitleButton)) hasBegun = true;
            else game.Step();
            if (left < 0) throw new Stuck($"the town doesn't come within {LongestStart} s");
            if (killAt-- > 0) continue;
            inspector.Did("KILL on the way into the town");
            game.Kill();
            Launch();
            return;
        }

        inspector.SeeProgress();
        if (device.Left is { } belongings) crashes.Compare(belongings);
        crashes.Look();
        takeoversSeen = ledger.Takeovers;
        // The server tells of the seasons, so one may also begin when the line is sound again.
        device.HasClockMoved = clockError != TimeSpan.Zero || device.HasClockMoved && line.Trouble != Trouble.None;
    }
}
