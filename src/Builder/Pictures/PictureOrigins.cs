/*
 * Gathers the names in the first column of the lists, then faults each .webp, .png or .svg below
 * pictures/ whose path without extension isn't among them. Without pictures/pictures.tsv nothing
 * is checked; either of the other lists may be missing.
 */
using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>Each picture stands in one of the lists that tell where it comes from.</summary>
sealed class PictureOrigins : Generator
{
    const string Pictures = "pictures/";

    /// <summary>
    /// Folder goes before each name: a row "barn" in town/buildings.tsv stands for
    /// pictures/buildings/barn, with whatever extension.
    /// </summary>
    static readonly (string File, string Folder)[] Lists = [("pictures/pictures.tsv", ""), ("town/buildings.tsv", "buildings/"), ("town/land.tsv", "land/")];

    public override void Run(Generation work)
    {
        if (!work.Has(Lists[0].File)) return;
        var known = new HashSet<string>();
        foreach (var (file, folder) in Lists)
            if (work.Has(file))
                foreach (var line in File.ReadLines(work.PathOf(file)).Skip(1))
                    known.Add(folder + line.Split('\t')[0]);

        foreach (var picture in work.List("pictures", "*.*").Where(file => Path.GetExtension(file) is ".webp" or ".png" or ".svg"))
            if (!known.Contains(Path.ChangeExtension(picture[Pictures.Length..], null)))
                work.Fault(picture, 0, $"none of {string.Join(", ", Lists.Select(list => list.File))} tells where it comes from");
    }
}
