using System.Linq;
using Match3Engine;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder.Levels;

/// <summary>A level as the game itself builds it, before its first frame: what it had to leave out, and what its pieces give.</summary>
sealed class LevelBoard : IDisposable
{
    readonly SceneObject scene = new("board");
    readonly List<IGoalSource> sources = [];

    public LevelBoard(FieldData level)
    {
        scene.Add<SessionAssistant>();
        scene.Add<ContentAssistant>();
        scene.Add<ControlAssistant>();
        scene.Add<FieldAssistant>().slotOffset = 1;
        LevelLoadController.LoadLevel(level, new LevelBalance { steps = 1 });
        scene.FindAll(sources, inactive: true);
    }

    /// <summary>How many things of that goal there will ever be.</summary>
    public int Supply(int goal)
    {
        // Bombs are made by the player, rainbows by the bottle.
        var isEndless = (ChipType)goal is >= ChipType.Bomb_R0 and <= ChipType.Rainbow || goal < DynChipsetForRound.Colors && ChipSet.HasChip(goal);
        return isEndless ? IGoalSource.Endless : sources.Sum(source => source.Gives(goal));
    }

    /// <summary>The cells in which something lies that has to reach a collector.</summary>
    public IEnumerable<(int X, int Y, int Goal)> Carried() => sources
        .Select(source => source switch { Lamp lamp => lamp.GetChip(), IceMushroom or CollectibleChip => (Chip)source, _ => null })
        .OfType<Chip>().Select(chip => (chip.X, chip.Y, chip.id));

    public void Dispose() => EngineObject.DestroyNow(scene);
}
