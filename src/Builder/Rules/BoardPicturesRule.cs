using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>
/// A piece of the board is painted on 288 x 288 pixels, which are a cell and an eighth, and a quarter of a tile on 128 x 128: another
/// size would lie larger or smaller on the board.
/// </summary>
sealed class BoardPicturesRule : Rule
{
    const string Folder = "board/", Tiles = "board/tiles/";

    static readonly Vector2 Piece = new(288), Tile = new(128);

    /// <summary>On purpose: some cover several cells, others lie flat. A name also stands for those that go on after it with a dash.</summary>
    static readonly Dictionary<string, Vector2> Others = new()
    {
        ["ColorBottle-liquid"] = new(288, 176),
        ["Lightning"] = new(288, 96),
        ["MultiSlotBlock"] = new(544),
        ["Pumpkin"] = new(544),
        ["Rocket-lead"] = new(160, 96),
        ["SmoothLightning"] = new(288, 96),
        ["TreasureMap-1"] = new(240, 480),
        ["TreasureMap-2"] = new(416, 832),
        ["TreasureMap-3"] = new(520, 1040),
        ["Wall"] = new(256, 52),
    };

    public override IEnumerable<ContentError> Check()
    {
        var pictures = SpriteIndex.Read(Path.Combine(ContentFiles.Folder, ContentFiles.Pictures, SpriteIndex.FileOf(PictureQuality.Usual)));
        return from picture in pictures.Sprites
               where picture.Name.StartsWith(Folder) && picture.Fault == ""
               let size = SizeOf(picture.Name)
               where picture.Size != size
               select new ContentError($"pictures/{picture.Name}.webp", 0, $"has {Text(picture.Size)} pixels, and needs {Text(size)}");
    }

    static Vector2 SizeOf(string picture)
    {
        if (picture.StartsWith(Tiles)) return Tile;
        var name = picture[Folder.Length..];
        return Others.Where(other => name == other.Key || name.StartsWith(other.Key + "-")).Select(other => other.Value).FirstOrDefault(Piece);
    }

    static string Text(Vector2 size) => $"{size.X} x {size.Y}";
}
