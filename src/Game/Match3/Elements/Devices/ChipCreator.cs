/*
 * Picks the board's factory call for a chip kind, with placing switched off where the call offers
 * it, so that a thrower can fly the chip first and put it into its cell on landing.
 */
using ChipType = Match3Engine.Constants.ChipType;

namespace Match3Engine.Creator;

/// <summary>Makes chips that lie in no cell yet.</summary>
public static class ChipCreator
{
    /// <summary>None for a kind that can't be thrown.</summary>
    public static Chip? GetChip(ChipType type, Vector3 position = default)
    {
        var board = FieldAssistant.main;
        // The range arms rely on the order of the enum: a simple chip passes its number on as the
        // id, and a bomb's radius is its distance from Bomb_R0, which itself gives 0.
        return type switch
        {
            >= ChipType.ChipRed and <= ChipType.ChipCyan or ChipType.Water or ChipType.Cap =>
                board.GetNewSimpleChip(0, 0, position, (int)type, 0, 0, dontSet: true),
            ChipType.Pebble => board.GetNewPebble(0, 0, position, 0, 0, setSlot: false),
            >= ChipType.Bomb_R0 and <= ChipType.Bomb_R3 => board.GetNewBombByRadius(position, type - ChipType.Bomb_R0),
            ChipType.Rainbow => board.GetNewRainbow(0, 0, position, dontSet: true, 0, 0),
            _ => null,
        };
    }
}
