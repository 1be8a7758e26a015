/*
 * Follows every piece from ColoredItem on through the places where it has to be known, and names
 * the place where something is lacking. Check first compares template names and numbers with the
 * enum, then asks Lacks about each piece. Lacks looks into the tables, the demo scene and the
 * sample levels, and at last lays the piece into a small board to see what the game makes of it.
 * The demo scene and the samples are read once, when the rule is created.
 */
using System.IO;
using System.Linq;
using System.Text;
using Brisvale.Builder.Levels;
using Brisvale.Game;
using Match3Engine;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Builder;

/// <summary>Each special piece has all that the others have. What one still lacks is named, with the place for it.</summary>
sealed class PiecesRule : Rule
{
    const string Board = "templates/board/chips.xml", Table = "resources/Match3/ChipIndexDataBase.xml", Goals = "resources/Match3/TaskDataBase.xml";
    const string Demo = "scenes/BoardDemo.xml";

    /// <summary>The kinds before it are the fruit, and what the board is made of.</summary>
    const ChipType First = ChipType.ColoredItem;

    readonly string demo = Encoding.UTF8.GetString(ContentFiles.Read(Demo)!);
    readonly List<string> samples = ReadSamples();

    public override IEnumerable<ContentError> Check()
    {
        // An id that the enum doesn't know turns into its bare number, so such a template is
        // reported as well.
        foreach (var name in Templates.Names("board"))
            if (Templates.Get(name)!.Get<Chip>() is { id: >= (int)First and var id } && name != $"{(ChipType)id}")
                yield return new ContentError(Board, 0, $"{name} has the id {id}, which Constants.ChipType calls {(ChipType)id}");
        foreach (var piece in Enum.GetValues<ChipType>().Where(HasWrongNumber))
            yield return new ContentError("src/Game/Match3/Board/Constants.cs", 0,
                $"{piece} has the number {(int)piece}; new pieces take the next free one from {(int)First} to {Bot.FirstDebrisId - 1}");
        foreach (var piece in Enum.GetValues<ChipType>().Where(piece => piece >= First))
            foreach (var (place, lack) in Lacks(piece))
                yield return new ContentError(place, 0, $"{piece} {lack}");
    }

    /// <summary>One that was never given, or that the auto-player takes for a part of a map.</summary>
    static bool HasWrongNumber(ChipType piece) =>
        (int)piece is 19 or 26 or (>= 33 and <= 37) or (>= 42 and <= 49) or (>= 51 and < (int)First) or >= Bot.FirstDebrisId;

    /// <summary>
    /// Without a template the other checks have nothing to work on, so that lack is named alone.
    /// </summary>
    IEnumerable<(string Place, string Lack)> Lacks(ChipType piece)
    {
        var id = (int)piece;
        if (!Templates.Has($"{piece}"))
        {
            yield return (Board, "has no template");
            yield break;
        }

        // The table is asked from id to name, so an id listed under another piece's name counts as
        // missing too.
        if (ResourceManager.GetChipIndexSettings()!.GetBlueprintByCid(id) != $"{piece}") yield return (Table, "isn't listed, so the editor doesn't offer it");
        if (!demo.Contains($"template=\"{piece}\"")) yield return (Demo, "isn't shown");
        // With no samples at all the check is left out. The blank before id keeps longer attribute
        // names that end in "id" from matching.
        if (samples.Count > 0 && !samples.Exists(text => text.Contains($"tile=\"{id}\"") || text.Contains($" id=\"{id}\"")))
            yield return ("tests/Game.Tests/Levels/Samples", "has no level that the auto-player wins");

        // SetUp has to come first: both the picture and the board below depend on the cell it has
        // filled.
        var cell = new CellData { exists = true, tile = id };
        PieceSettings.SetUp(cell, piece, [0, 1, 2, 3]);
        if (PieceSettings.PictureOf(piece, cell) is { } picture && !Assets.Has<Sprite>("board/" + picture))
            yield return ("pictures/board", $"needs a picture \"{picture}\" for the editor");
        using var board = new LevelBoard(LevelOf(cell));
        var isCover = Templates.Get($"{piece}")!.Get<Block>() != null;
        // The piece lies in column 1 and row 1, counted from 0 at the top. Slots count y from the
        // bottom, so with four rows it is 4 - 1 - 1 = 2.
        var slot = FieldAssistant.main.GetSlot(1, 2)!;
        // A piece whose template has a Block must appear as the slot's block, any other as its
        // chip. A chip of GEM_CHIP_TYPE counts as not laid. The three checks are a chain, so only
        // the first lack is named.
        if (isCover ? slot.GetBlock() == null : slot.GetChip() is not { } chip || chip.chipType == Chip.GEM_CHIP_TYPE)
            yield return ($"src/Game/Match3/Board/FieldAssistant.{(isCover ? "Blocks" : "Chips")}.cs", "isn't laid into its cell");
        else if (isCover && Bot.WorthOfHit(slot) == 0)
            yield return ("src/Game/Bot/Bot.Pieces.cs", "is worth nothing to the auto-player");
        else if (board.Supply(id) > 0 && ResourceManager.GetTaskSettings()!.GetIconByID(id) == null)
            yield return (Goals, "counts for a goal that isn't listed");
    }

    /// <summary>Four cells each way, the piece in the second column and row.</summary>
    static FieldData LevelOf(CellData piece)
    {
        // One goal and four equally likely colours, 0 to 3, are set beside the cells.
        var level = new FieldData { LevelId = "of one piece", goal1 = new Goal1 { count = 1 } };
        for (var color = 0; color < 4; color++) level.tRatio.Add(new TileRatios { number = color, probability = 100 });
        for (var row = 0; row < 4; row++)
        {
            level.lines.Add(new LineData());
            // Chips are born in the top row only.
            for (var x = 0; x < 4; x++) level.lines[row].cells.Add((x, row) == (1, 1) ? piece : new CellData { exists = true, birth = row == 0 });
        }

        return level;
    }

    /// <summary>None outside a checkout.</summary>
    static List<string> ReadSamples()
    {
        // The samples lie two folders above the content folder, under tests. If they aren't there,
        // the empty list switches the sample check off.
        var folder = new DirectoryInfo(Path.Combine(ContentFiles.Folder, "..", "..", "tests", "Game.Tests", "Levels", "Samples"));
        return folder.Exists ? [.. folder.EnumerateFiles("*.xml", SearchOption.AllDirectories).Select(file => File.ReadAllText(file.FullName))] : [];
    }
}
