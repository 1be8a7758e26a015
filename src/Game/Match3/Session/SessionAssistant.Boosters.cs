using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    static readonly BoosterType[] LevelBoosters = [BoosterType.TwoBombs, BoosterType.Lightning, BoosterType.DynamiteAndLightning];

    /// <summary>
    /// Places the boosters that the player chose before the level, then play begins. They are taken from the stock
    /// with the first move, also those that found no room.
    /// </summary>
    public void SetBoostersStepper(LevelLogic level)
    {
        var chosen = new List<BoosterType>();
        if (GameController.Instance is { } game && game != null)
            foreach (var type in LevelBoosters)
            {
                if (game.GetBoosterCount(type) < 1 || !game.IsBoosterSelected(type)) continue;
                chosen.Add(type);
                HUDController.AddBoughtBooster(type);
                level.OnFirstMoveMaked += () =>
                {
                    if (game.UseBooster(type)) game.DeselectBooster(type);
                };
            }

        Run(PlaceBoosters(chosen));
    }

    Steps PlaceBoosters(List<BoosterType> chosen)
    {
        var step = LevelLoadController.currLevelBalance?.boosterStep ?? 0;
        if (step > 0)
        {
            // Play begins without them.
            BeginMoves();
            var moves = MovesCount;
            yield return Wait.Until(() => moves - MovesCount >= step);
            ControlAssistant.LockInput(false);
        }

        yield return Wait.Until(() => FieldCamera.IsFieldShown && CanIFinish());
        yield return Wait.Seconds(0.4f);
        if (chosen.Count > 0) yield return Run(Place(chosen));
        BeginMoves();
    }

    void BeginMoves()
    {
        EnableMoves();
        ControlAssistant.UnlockAllInput();
    }

    Steps Place(List<BoosterType> chosen)
    {
        var made = new List<Chip>();
        using (matching.Take(this))
        {
            var cells = new List<Slot>();
            FieldAssistant.main.GetSlots(IsBoosterPlace, cells);
            foreach (var type in chosen)
            {
                if (type == BoosterType.Lightning ? cells.Count > 0 : cells.Count > 1) Place(type, cells, made);
                HUDController.RemoveBoughtBooster(type);
                yield return Wait.Seconds(type == BoosterType.DynamiteAndLightning ? 0.75f : 0.5f);
            }
        }

        foreach (var chip in made)
            if (chip != null)
                chip.SetInFront(false);
    }

    static void Place(BoosterType type, List<Slot> cells, List<Chip> made)
    {
        var board = FieldAssistant.main;
        if (type == BoosterType.TwoBombs)
        {
            Make((slot, at) => board.GetNewSwapRocket(slot.x, slot.y, at));
            Make((slot, at) => board.GetNewSwapRocket(slot.x, slot.y, at));
            return;
        }

        Make((slot, at) => board.GetNewRainbow(slot.x, slot.y, at, dontSet: false, 0, 0));
        if (type == BoosterType.DynamiteAndLightning)
            Make((slot, at) => board.GetNewBombByRadius(slot.x, slot.y, at, 2, 0, 0));

        void Make(Func<Slot, Vector3, Chip> create)
        {
            var i = RandFuncs.RndRange(cells.Count);
            var slot = cells[i];
            cells.RemoveAt(i);
            var at = slot.Transform.Position;
            ContentAssistant.main.GetItem(Constants.BOMB_APPEAR_EFFECT, at);
            AudioAssistant.Shot(Constants.BOMB_CREATE_SOUND);
            slot.GetChip()!.HideChip();
            var chip = create(slot, at);
            chip.SetInFront(true);
            made.Add(chip);
        }
    }

    static bool IsBoosterPlace(Slot slot)
    {
        if (!CanReplaceChip(slot, simple: true, withoutTransporters: false)) return false;
        var chip = slot.GetChip()!;
        return chip.powerup == Chip.PowerupType.None && chip.bonus == Chip.BonusType.None &&
            logic!.CanReplaceItem(chip.id) && !logic.CollectionItem(chip.id);
    }
}
