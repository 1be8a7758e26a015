using System.IO;
using System.Linq;
using SkiaSharp;

namespace Brisvale.Builder;

/// <summary>A line of one of the town's lists of pictures; the list's first line names the columns.</summary>
sealed class PictureRow(string folder, int line, Dictionary<string, string> cells)
{
    /// <summary>From the middle of its plot: beyond it, a picture would stand in another part of the valley.</summary>
    const float Farthest = 2000;

    /// <summary>In the list.</summary>
    public int Line => line;

    /// <summary>The sprite's name.</summary>
    public string Sprite => $"{folder}/{this["picture"]}";

    /// <summary>Pixels of the file for one canvas unit.</summary>
    public float Density => Number("density");

    /// <summary>Pixels from the upper left.</summary>
    public Vector2 Pivot => Pair("pivot");

    public string Layer => this["layer"];

    public string this[string column] => cells.GetValueOrDefault(column, "");

    /// <summary>The columns NAME_x and NAME_y.</summary>
    public Vector2 Pair(string name) => new(Number(name + "_x"), Number(name + "_y"));

    /// <summary>Reads town/FOLDER.tsv, which lists pictures/FOLDER/. A line that is wrong is a fault and is left out.</summary>
    public static List<PictureRow> Read(Generation work, string folder, params string[] numbers)
    {
        var name = $"town/{folder}.tsv";
        var lines = work.Has(name) ? File.ReadAllLines(work.PathOf(name)) : [];
        var rows = new List<PictureRow>();
        for (var i = 1; i < lines.Length; i++)
        {
            if (lines[i].Length == 0) continue;
            var row = new PictureRow(folder, i + 1, lines[0].Split('\t').Zip(lines[i].Split('\t')).ToDictionary());
            if (row.FindWrong([.. numbers, "pivot_x", "pivot_y"]) is { } wrong)
                work.Fault(name, i + 1, wrong);
            else if (!work.Has($"pictures/{row.Sprite}.webp"))
                work.Fault(name, i + 1, $"there is no picture {row.Sprite}.webp");
            else if (rows.Find(other => other.Sprite == row.Sprite) is { } twin)
                work.Fault(name, i + 1, $"{row.Sprite} stands in line {twin.Line} already");
            else
                rows.Add(row);
        }

        foreach (var row in rows) row.CheckSize(work, name);
        return rows;
    }

    /// <summary>The first fault of its numbers.</summary>
    string? FindWrong(string[] places)
    {
        try
        {
            // With none at all, the picture would be endless.
            Numbers.Read(this["density"], "density", 0.25f, 8);
            foreach (var column in places) Numbers.Read(this[column], column, -Farthest, Farthest);
            return null;
        }
        catch (FormatException e)
        {
            return e.Message;
        }
    }

    /// <summary>All lengths of the line go by the file's pixels: of another size, the picture would stand elsewhere.</summary>
    void CheckSize(Generation work, string list)
    {
        using var picture = SKCodec.Create(work.PathOf($"pictures/{Sprite}.webp"));
        // One that can't be read is named when the pictures are packed.
        if (picture is not { Info: { Width: var width, Height: var height } } || this["width"] == $"{width}" && this["height"] == $"{height}") return;
        work.Fault(list, line, $"{Sprite}.webp has {width} x {height} pixels, and {this["width"]} x {this["height"]} here");
    }

    float Number(string column) => float.Parse(this[column]);
}
