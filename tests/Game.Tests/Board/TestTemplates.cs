/*
 * Supplies the object templates that a board is built from, as one XML text that Add hands to
 * Templates.
 */
namespace Brisvale.Game.Tests;

/// <summary>The least that a board needs to play: pieces without a look.</summary>
static class TestTemplates
{
    /// <summary>
    /// The other simple chips take their parts from SimpleChipRed through base and change only the
    /// id. Ids 0 to 5 and 10 are those that TestBoard draws as r g b y p o and t.
    /// </summary>
    const string Pieces = """
        <Templates>
          <Object name="SlotEmpty">
            <Slot gravity="true" /> <SlotForChip /> <SlotGravity /> <SlotGenerator /> <HitArea size="1 1" />
          </Object>
          <Object name="SimpleChipRed"> <Chip id="0" /> <SimpleChip /> </Object>
          <Object name="SimpleChipGreen" base="SimpleChipRed"> <Chip id="1" /> </Object>
          <Object name="SimpleChipBlue" base="SimpleChipRed"> <Chip id="2" /> </Object>
          <Object name="SimpleChipYellow" base="SimpleChipRed"> <Chip id="3" /> </Object>
          <Object name="SimpleChipPurple" base="SimpleChipRed"> <Chip id="4" /> </Object>
          <Object name="SimpleChipOrange" base="SimpleChipRed"> <Chip id="5" /> </Object>
          <Object name="SimpleChipTurquoise" base="SimpleChipRed"> <Chip id="10" /> </Object>
          <Object name="Chip"> <Chip id="100" /> </Object>
          <Object name="Water"> <Water /> </Object>
          <Object name="Obstacle"> <Obstacle /> </Object>
          <Object name="Wall"> <Wall /> </Object>
          <Object name="Portal"> <Portal /> </Object>
        </Templates>
        """;

    public static void Add()
    {
        // SlotEmpty stands for the whole set: once a template of that name is known, nothing is
        // added, so a second call does no harm.
        if (!Templates.Has("SlotEmpty")) Templates.Add(Pieces);
    }
}
