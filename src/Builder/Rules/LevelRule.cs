using System.IO;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>A rule that every level has to keep by itself.</summary>
abstract class LevelRule : Rule
{
    protected const string Folder = "resources/leveldesign";

    public override IEnumerable<ContentError> Check()
    {
        foreach (var file in Files())
            if (Read(file) is { } level)
                foreach (var fault in Check(level))
                    yield return new ContentError(file, 0, fault);
    }

    internal virtual IEnumerable<string> Check(FieldData level) => [];

    /// <summary>The levels of all series.</summary>
    protected static IEnumerable<string> Files()
    {
        foreach (var file in ContentFiles.List(Folder, ".xml"))
            if (Path.GetFileName(file).StartsWith("st", StringComparison.OrdinalIgnoreCase))
                yield return file;
    }

    /// <summary>null for a broken file, which another rule names.</summary>
    protected static FieldData? Read(string file)
    {
        try
        {
            var level = XmlRecords.Read<LevelDataXML>(new MemoryStream(ContentFiles.Read(file)!)).level;
            // The game names what it leaves out by this.
            level?.LevelId = file;
            return level;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>As the game counts them: x from the left, y from the bottom.</summary>
    protected static IEnumerable<(int X, int Y, CellData Cell)> Cells(FieldData level)
    {
        for (var row = 0; row < level.height; row++)
            for (var x = 0; x < level.lines[row].Count; x++)
                yield return (x, level.height - 1 - row, level[x, row]);
    }
}
