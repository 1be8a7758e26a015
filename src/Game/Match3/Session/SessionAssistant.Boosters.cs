using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    // Boosters chosen before the level that aren't on the board yet.

    public bool TwoBombsSelected;
    public bool RainbowSelected;
    public bool RainbowAndPowerupSelected;

    /// <summary>In this level they come after some moves.</summary>
    internal static bool BoostersComeLate => LevelLoadController.currLevelBalance is { boosterStep: > 0 };

    /// <summary>
    /// Places the boosters that the player chose before the level, then play begins. They are taken from the stock
    /// with the first move, or with their turn where they come late, also those that found no room.
    /// </summary>
    public void SetBoostersStepper(LevelLogic level)
    {
        TwoBombsSelected = Choose(level, BoosterType.TwoBombs);
        RainbowSelected = Choose(level, BoosterType.Lightning);
        RainbowAndPowerupSelected = Choose(level, BoosterType.DynamiteAndLightning);
        LevelTry.Current!.Run(ReplaceChipsToPowerups(LevelTry.Current));
    }

    /// <summary>Puts the chosen boosters on the board at once and without a show; play doesn't begin by that.</summary>
    public static void SetBoosters(LevelLogic level)
    {
        var board = FieldAssistant.main;
        if (ChargeWithFirstMove(level, BoosterType.TwoBombs))
        {
            board.ReplaceRandomChipToSwapRocket();
            board.ReplaceRandomChipToSwapRocket();
        }

        if (ChargeWithFirstMove(level, BoosterType.Lightning)) board.ReplaceRandomChipToRainbow();
        if (!ChargeWithFirstMove(level, BoosterType.DynamiteAndLightning)) return;
        board.ReplaceRandomChipToRainbow();
        board.ReplaceRandomChipToPowerup(2, simple: true);
    }

    static bool Choose(LevelLogic level, BoosterType type)
    {
        if (!(BoostersComeLate ? IsChosen(type) : ChargeWithFirstMove(level, type))) return false;
        HUDController.AddBoughtBooster(type);
        return true;
    }

    static bool ChargeWithFirstMove(LevelLogic level, BoosterType type)
    {
        if (!IsChosen(type)) return false;
        level.OnFirstMoveMaked += () => Charge(type);
        return true;
    }

    static bool IsChosen(BoosterType type) => GameController.Instance is { } game && game.GetBoosterCount(type) > 0 && game.IsBoosterSelected(type);

    static void Charge(BoosterType type)
    {
        if (GameController.Instance is not { } game || !game.UseBooster(type)) return;
        game.DeselectBooster(type);
        Match3AnalyiticsController.Current?.OnUseBooster(type);
        // The pair counts as its two halves.
        var isPair = type == BoosterType.DynamiteAndLightning;
        if (isPair) Achievements.Instance?.TrackUseBooster(BoosterType.Dynamite);
        Achievements.Instance?.TrackUseBooster(isPair ? BoosterType.Lightning : type);
    }

    Steps ReplaceChipsToPowerups(LevelTry attempt)
    {
        var isChosen = TwoBombsSelected || RainbowSelected || RainbowAndPowerupSelected;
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
        if (isChosen) yield return Run(PlaceBoosters());
        if (ActiveStreak is > 0 and var streak) yield return attempt.Run(BringStreakGoods(streak));
        BeginMoves(attempt);
    }

    void BeginMoves(LevelTry attempt)
    {
        if (!logic!.IsComplete) enableThreeSteppers();
        attempt.ReleaseEntry();
    }

    Steps PlaceBoosters()
    {
        var board = FieldAssistant.main;
        var made = new List<Chip>();
        using (matching.Take(this))
        {
            if (TwoBombsSelected)
            {
                var cells = TakeTurn(BoosterType.TwoBombs);
                if (cells.Count > 1)
                {
                    Place(cells, made, board.GetNewSwapRocket);
                    Place(cells, made, board.GetNewSwapRocket);
                }

                TwoBombsSelected = false;
                HUDController.RemoveBoughtBooster(BoosterType.TwoBombs);
                yield return Wait.Seconds(0.5f);
            }

            if (RainbowSelected)
            {
                var cells = TakeTurn(BoosterType.Lightning);
                if (cells.Count > 0) Place(cells, made, NewRainbow);
                RainbowSelected = false;
                HUDController.RemoveBoughtBooster(BoosterType.Lightning);
                yield return Wait.Seconds(0.5f);
            }

            if (RainbowAndPowerupSelected)
            {
                var cells = TakeTurn(BoosterType.DynamiteAndLightning);
                if (cells.Count > 1)
                {
                    Place(cells, made, NewRainbow);
                    Place(cells, made, (x, y, at) => board.GetNewBombByRadius(x, y, at, 2, 0, 0));
                }

                RainbowAndPowerupSelected = false;
                HUDController.RemoveBoughtBooster(BoosterType.DynamiteAndLightning);
                yield return Wait.Seconds(0.75f);
            }
        }

        foreach (var chip in made)
            if (chip != null)
                chip.SetInFront(false);
    }

    /// <summary>Gives the cells where it may stand now.</summary>
    static List<Slot> TakeTurn(BoosterType type)
    {
        if (BoostersComeLate) Charge(type);
        var cells = new List<Slot>();
        FieldAssistant.main.GetSlots(IsBoosterPlace, cells);
        return cells;
    }

    static Chip NewRainbow(int x, int y, Vector3 at) => FieldAssistant.main.GetNewRainbow(x, y, at, dontSet: false, 0, 0);

    /// <summary>Turns one of the cells' chips into a special one; the cell leaves the list.</summary>
    static void Place(List<Slot> cells, List<Chip> made, Func<int, int, Vector3, Chip> create)
    {
        var slot = Utils.TakeRandom(cells);
        CreateEffect(slot.Transform.Position);
        slot.GetChip()!.HideChip();
        var chip = create(slot.x, slot.y, slot.Transform.Position);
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
