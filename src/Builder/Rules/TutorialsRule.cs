/*
 * Gathers faults from three sources: the lessons, the demos and the town's tutorials. For the
 * first two, each variant of a lesson is matched to its level file, the level is built as a board
 * several times, and the steps are held against it in order. A flag carried from step to step says
 * whether the board is still as it was built, since only then can a swap or a target be judged.
 * The town's part builds no board: it compares the schedule with the tutorial templates and looks
 * up their texts.
 */
using System.Linq;
using Brisvale.Builder.Levels;
using Brisvale.Game;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Engine.FUE;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>Every lesson fits its level and can be finished, and every tutorial of the town that is asked for exists and has its texts.</summary>
sealed class TutorialsRule : LevelRule
{
    /// <summary>Fruit that the level leaves to chance must not decide about a swap, so the board is built this often.</summary>
    const int Boards = 8;

    const string Schedule = "SettingsBundles/GameFUESettings";

    public override IEnumerable<ContentError> Check() => CheckLessons(FUESettings.Lessons).Concat(CheckLessons(FUESettings.Demos)).Concat(CheckTown());

    /// <summary>What is wrong with these steps in that level.</summary>
    internal static List<string> Check(List<FUEAction> steps, FieldData level)
    {
        var faults = new List<string>();
        for (var i = 0; i < Boards; i++)
        {
            // The step checks reach cells through SceneSlot.At, which is handed no board, so this
            // one has to live while they run. AddRange draws the lazy faults inside the loop,
            // before the board is disposed.
            using var board = new LevelBoard(level);
            var isUntouched = true;
            foreach (var (index, step) in steps.Index())
            {
                faults.AddRange(Faults(step, level, isUntouched, step == steps[^1]).Select(fault => $"step {index + 1}: {fault}"));
                // Set only after the step itself was checked: the first step that waits for a move
                // or a booster is still judged on the untouched board, and the ones behind it no
                // longer are.
                isUntouched &= step.GetActionFinishCondition() is not (FUEWaitUntilMoveCondition or FUEWaitUntilBoosterWasteStepData);
            }
        }

        // The same fault usually turns up on several boards, and is told once.
        return [.. faults.Distinct()];
    }

    static IEnumerable<ContentError> CheckLessons(string asset)
    {
        var file = $"resources/SettingsBundles/{asset}.xml";
        if (Assets.Load<FUESettings>("SettingsBundles/" + asset) is not { } lessons) yield break;
        foreach (var item in lessons.settings)
            foreach (var variant in item.steps)
                foreach (var fault in Faults(lessons, item, variant))
                    yield return new ContentError(file, 0, $"lesson \"{item.key}\" of level {variant.condition.match3Level}: {fault}");
    }

    /// <summary>
    /// These checks go from cheap to costly and stop at the first that fails, since each later one
    /// rests on the earlier: without steps or a level file there is nothing to build.
    /// </summary>
    static IEnumerable<string> Faults(FUESettings lessons, FUEItem item, FUELevel variant)
    {
        var (type, key, number) = (variant.condition.match3Type, variant.condition.match3TypeKey, variant.condition.match3Level);
        if (item.key.Length == 0) return ["it has no key"];
        if (variant.mechanic is not { actions: [_, ..] steps }) return ["it has no steps"];
        // Looking the lesson up by its own condition has to give back this very item and mechanic.
        // If another comes out, this one would not be reached under that condition.
        if (lessons.GetFUE(number, type, key) != item || item.GetMechanic(type, key) != variant.mechanic) return ["another one comes before it"];
        // Level 7 of the default type ends in "/mainlevels/st007.xml"; for other types the key
        // takes the place of the folder.
        var end = $"/{(type == Match3Type.Default ? "mainlevels" : key)}/st{number:000}.xml";
        if (Files().FirstOrDefault(file => file.EndsWith(end, StringComparison.OrdinalIgnoreCase)) is not { } found) return ["there is no such level"];
        return Read(found) is { } level ? Check(steps, level) : [];
    }

    /// <param name="step">One of a lesson.</param>
    /// <param name="level">Its board is built.</param>
    /// <param name="isUntouched">No step before it has changed the board.</param>
    /// <param name="isLast">No step follows it.</param>
    static IEnumerable<string> Faults(FUEAction step, FieldData level, bool isUntouched, bool isLast)
    {
        if (step.GetActionData() is { } data && !HasText(data.popupTextKey)) yield return $"there is no text \"{data.popupTextKey}\"";
        Vector2[] cells = step switch
        {
            FUEBaseSlotAction { data: var x } => [x.centerSlot, .. x.availSlots, .. x.shownSlots],
            FUEShowItemAtPositionAction x => [x.data.slotPosition],
            _ => [],
        };
        // Asked of each step, also after the board has changed. The other checks of a slot step
        // pass over a missing centre cell, as it is reported here.
        foreach (var cell in cells.Where(cell => SceneSlot.At(cell).Slot is null)) yield return $"there is no cell {cell.X},{cell.Y}";

        // The first arm that fits wins, so a step gets at most one fault from here. The centre
        // cell is tested before Hindrance, which therefore only sees steps whose centre is among
        // the available slots.
        var fault = step switch
        {
            FUEBaseSlotAction { data: var x } when !x.availSlots.Contains(x.centerSlot) => "its centre cell isn't among those that answer",
            FUEBaseSlotAction x when isUntouched && SceneSlot.At(x.data.centerSlot).Slot is { } slot => Hindrance(x, slot),
            FUETaskPanelAction x when !LevelLoadController.GetTasks(level).Exists(task => task.Id == x.data.id) => $"the level has no goal {x.data.id}",
            FUEShowItemsAction when isUntouched && ((FUESearchStepData)step.GetActionData()!).GetPositions().Count == 0 => "it finds nothing to mark",
            FUERefillMovesAction when !isLast => "it lets the level begin, so no step may follow it",
            _ => null,
        };
        if (fault is not null) yield return fault;
    }

    /// <summary>
    /// Gives null when the step can be done. Bomb and hammer steps need only the centre cell, so
    /// they come before the arms that look at nearSlot, which belong to swaps.
    /// </summary>
    static string? Hindrance(FUEBaseSlotAction step, Slot center) => step switch
    {
        FUETapBombAction => center.GetChip() is { powerup: Chip.PowerupType.Bomb } ? null : "there is no bomb in its cell",
        FUEUseRakeAction or FUE_RakeuseAction => HammerBoosterHandlerVisitor.HammeredSlot(center) ? null : "the hammer can't strike its cell",
        _ when !step.data.availSlots.Contains(step.data.nearSlot) => "the cell to swap with isn't among those that answer",
        _ => FUEMatchSlotsAction.IsMove(step.data.centerSlot, step.data.nearSlot) ? null : "its swap makes no match; the level has to name the fruit",
    };

    static IEnumerable<ContentError> CheckTown()
    {
        if (Assets.Load<FueMatch3Storage>(Schedule) is not { } storage) yield break;
        // A tutorial that can't be found gives null here, which differs from the name, so a
        // missing one and one with another nameId are reported alike.
        foreach (var fue in storage.fues)
            if (fue.conditions.Count == 0 || UIGameFUEWindow.GetFUE(fue.name)?.Get<UIFUEObject>()?.nameId != fue.name)
                yield return new ContentError($"resources/{Schedule}.xml", 0, $"\"{fue.name}\" needs a condition, and a tutorial with that nameId");

        // Goes through the templates themselves, scheduled or not. A stage without a
        // textPanelPosition needs no text.
        foreach (var name in UIGameFUEWindow.Names)
            foreach (var stage in UIGameFUEWindow.GetFUE(name)?.Get<UIFUEObject>()?.stages ?? [])
                if (stage.textPanelPosition != null && !HasText(stage.localizationTextKey))
                    yield return new ContentError($"templates/FUEBlueprints/{name}.xml", 0, $"there is no text \"{stage.localizationTextKey}\"");
    }

    static bool HasText(string key) => Language.Has(key, Game.Constants.LOCALIZATION_SHEET_FUE);
}
