using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Chosen before the level, and not on the board yet.</summary>
    readonly List<Booster> boosters = [];

    public bool TwoBombsSelected => IsWaiting(BoosterType.TwoBombs);

    public bool RainbowSelected => IsWaiting(BoosterType.Lightning);

    public bool RainbowAndPowerupSelected => IsWaiting(BoosterType.DynamiteAndLightning);

    /// <summary>In this level they come after some moves.</summary>
    internal static bool BoostersComeLate => LevelLoadController.currLevelBalance is { boosterStep: > 0 };

    /// <summary>
    /// Places the boosters that the player chose before the level, then play begins. They are taken from the stock
    /// with the first move, or with their turn where they come late, also those that found no room.
    /// </summary>
    public void SetBoostersStepper(LevelLogic level)
    {
        boosters.Clear();
        foreach (var booster in Booster.All)
        {
            if (!(BoostersComeLate ? IsChosen(booster) : ChargeWithFirstMove(level, booster))) continue;
            boosters.Add(booster);
            HUDController.AddBoughtBooster(booster.Type);
        }

        LevelTry.Current!.Run(ReplaceChipsToPowerups(LevelTry.Current));
    }

    /// <summary>Puts the chosen boosters on the board at once and without a show; play doesn't begin by that.</summary>
    public static void SetBoosters(LevelLogic level)
    {
        foreach (var booster in Booster.All)
            if (ChargeWithFirstMove(level, booster))
                foreach (var lay in booster.Lays)
                    FieldAssistant.main.ReplaceRandomChip(lay);
    }

    bool IsWaiting(BoosterType type) => boosters.Exists(x => x.Type == type);

    static bool ChargeWithFirstMove(LevelLogic level, Booster booster)
    {
        if (!IsChosen(booster)) return false;
        level.OnFirstMoveMaked += () => Charge(booster);
        return true;
    }

    static bool IsChosen(Booster booster) => GameController.Instance is { } game && game.IsTakenAlong(booster);

    static void Charge(Booster booster)
    {
        if (GameController.Instance is not { } game || !game.UseBooster(booster.Type)) return;
        game.DeselectBooster(booster.Type);
        Match3AnalyiticsController.Current?.OnUseBooster(booster.Type);
        foreach (var type in booster.CountsAs) Achievements.Instance?.TrackUseBooster(type);
    }

    Steps ReplaceChipsToPowerups(LevelTry attempt)
    {
        var isChosen = boosters.Count > 0;
        if (BoostersComeLate)
        {
            // Play begins without them.
            BeginMoves(attempt);
            for (var last = MovesCount - LevelLoadController.currLevelBalance!.boosterStep; MovesCount > last && !logic!.IsComplete;)
            {
                HUDController.SetBoughtBoosterMoves(MovesCount - last);
                yield return Wait.Frame;
            }

            HUDController.SetBoughtBoosterMoves(0);
            if (!isChosen && ActiveStreak == 0 || logic!.IsComplete) yield break;
            attempt.HoldEntry();
        }

        yield return Wait.Until(() => FieldCamera.IsFieldShown);
        yield return UntilStill();
        if (logic!.IsComplete) yield break;
        if (ActiveStreak is > 0 and var streak) yield return attempt.Run(BringStreakGoods(streak));
        if (isChosen) yield return Run(PlaceBoosters());
        BeginMoves(attempt);
    }

    void BeginMoves(LevelTry attempt)
    {
        if (!logic!.IsComplete) enableThreeSteppers();
        attempt.ReleaseEntry();
    }

    Steps PlaceBoosters()
    {
        var made = new List<Chip>();
        using (matching.Take(this))
        {
            while (boosters is [var booster, ..])
            {
                var cells = TakeTurn(booster);
                if (cells.Count >= booster.Lays.Length)
                    foreach (var lay in booster.Lays)
                        Place(cells, made, lay);
                boosters.RemoveAt(0);
                HUDController.RemoveBoughtBooster(booster.Type);
                yield return Wait.Seconds(booster.Pause);
            }
        }

        foreach (var chip in made)
            if (chip != null)
                chip.SetInFront(false);
    }

    /// <summary>Gives the cells where it may stand now.</summary>
    static List<Slot> TakeTurn(Booster booster)
    {
        if (BoostersComeLate) Charge(booster);
        var cells = new List<Slot>();
        FieldAssistant.main.GetSlots(IsBoosterPlace, cells);
        return cells;
    }

    /// <summary>Turns one of the cells' chips into a special one; the cell leaves the list.</summary>
    static void Place(List<Slot> cells, List<Chip> made, Func<Slot, Chip> create)
    {
        var slot = Utils.TakeRandom(cells);
        CreateEffect(slot.Transform.Position);
        slot.GetChip()!.HideChip();
        var chip = create(slot);
        chip.SetInFront(true);
        made.Add(chip);
    }

    static void CreateEffect(Vector3 position)
    {
        ContentAssistant.main.GetItem(Constants.BOMB_APPEAR_EFFECT, position);
        AudioAssistant.Shot(Constants.BOMB_CREATE_SOUND);
    }

    static bool IsBoosterPlace(Slot slot)
    {
        if (!CanReplaceChip(slot, simple: true, withoutTransporters: false)) return false;
        var chip = slot.GetChip()!;
        return chip.powerup == Chip.PowerupType.None && chip.bonus == Chip.BonusType.None &&
            logic!.CanReplaceItem(chip.id) && !logic.CollectionItem(chip.id);
    }
}
