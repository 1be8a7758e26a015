using System.IO;
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Every level has a board of its own: whoever begins with a copy could forget to change it, or change only its goals. A season may bring those of another one.</summary>
sealed class LevelCopiesRule : LevelRule
{
    const string Seasons = Folder + "/event/";

    public override IEnumerable<ContentError> Check() =>
        from board in Files().Where(file => Read(file) is not null).GroupBy(file => (Season(file), Board(file)))
        from copy in board.Skip(1)
        select new ContentError(copy, 0, $"its board is that of {board.First()}");

    static string Season(string file) => file.StartsWith(Seasons, StringComparison.OrdinalIgnoreCase) ? Path.GetDirectoryName(file)! : "";

    static string Board(string file) =>
        string.Concat(XDocument.Parse(Assets.Load<TextAsset>(file)!.Text).Descendants("Line").Select(line => line.ToString(SaveOptions.DisableFormatting)));
}
