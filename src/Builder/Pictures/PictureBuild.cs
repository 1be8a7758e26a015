using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;

namespace Brisvale.Builder;

/// <summary>
/// All pictures, in atlases or alone, and an index of their sprites for each quality. The files of an atlas are named after
/// what it is made of: only changed ones are packed again, and qualities that agree on an atlas share it.
/// </summary>
/// <param name="root">The folder from which the sprites' names count.</param>
/// <param name="to">The folder of the textures.</param>
/// <param name="code">Changes with the code that packs.</param>
/// <param name="faults">Takes what can't be read.</param>
sealed class PictureBuild(string root, string to, string code, ICollection<ContentError> faults)
{
    const int PageSize = 2048;

    sealed record Source(string Path, string Hash, PictureSettings Settings);

    sealed record Plan(string Stem, Source[] Sources, int PageSize);

    /// <param name="files">All below the root, pictures and settings.</param>
    /// <param name="qualities">Each gets an index.</param>
    public void Run(string[] files, IEnumerable<PictureQuality> qualities)
    {
        Directory.CreateDirectory(to);
        var atlases = ReadSources(files)
            .GroupBy(s => s.Settings.Alone ? s.Settings.Name : s.Settings.Atlas)
            .OrderBy(g => g.Key, StringComparer.Ordinal)
            .ToList();
        var plans = qualities.ToDictionary(quality => quality, quality => atlases.ConvertAll(atlas => PlanFor(atlas, quality)));
        var packed = plans.Values.SelectMany(list => list).DistinctBy(plan => plan.Stem).AsParallel()
            .Select(plan => (plan.Stem, Index: Kept(plan) ?? Pack(plan))).ToDictionary(atlas => atlas.Stem, atlas => atlas.Index);

        foreach (var (quality, list) in plans) WriteWhole(Join(list.Select(plan => packed[plan.Stem])), SpriteIndex.FileOf(quality));
        KeepOnly([.. plans.Keys.Select(SpriteIndex.FileOf), .. packed.Keys.Select(IndexOf), .. packed.Values.SelectMany(a => a.Textures, (_, t) => t.File)]);
    }

    Source[] ReadSources(string[] files)
    {
        var settings = PictureSettings.Read(files.Where(f => Path.GetExtension(f) == ".xml"), faults);
        return [.. files.Where(f => Path.GetExtension(f) != ".xml").Select(file => new Source(
            file, Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))),
            settings(Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/'))))];
    }

    Plan PlanFor(IGrouping<string, Source> atlas, PictureQuality quality)
    {
        Source[] sources = [.. atlas.Select(s => s with { Settings = s.Settings.In(quality) })];
        var pageSize = sources.Zip(atlas).Any(pair => pair.First.Settings.Scale > pair.Second.Settings.Scale) ? 2 * PageSize : PageSize;
        var recipe = $"{code} {pageSize} {string.Concat(sources.Select(s => s.Hash + s.Settings))}";
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(recipe)), 0, 6);
        return new Plan($"{atlas.Key.Replace('/', '-')}.{hash}", sources, pageSize);
    }

    // One with a broken picture is packed every time, so that the fault is named again.
    SpriteIndex? Kept(Plan plan)
    {
        var path = Path.Combine(to, IndexOf(plan.Stem));
        if (!File.Exists(path)) return null;
        var index = SpriteIndex.Read(path);
        return index.Sprites.All(s => s.Fault.Length == 0) && index.Textures.All(t => File.Exists(Path.Combine(to, t.File))) ? index : null;
    }

    SpriteIndex Pack(Plan plan)
    {
        var pictures = new Picture[plan.Sources.Length];
        Parallel.For(0, pictures.Length, i => pictures[i] = Picture.Load(plan.Sources[i].Path, plan.Sources[i].Settings, faults));
        var atlas = pictures[0].Settings.Alone ? new Atlas(pictures[0]) : new Atlas(pictures, plan.PageSize);
        foreach (var picture in pictures) picture.Bitmap.Dispose();

        var textures = new List<TextureInfo>();
        foreach (var page in atlas.Pages)
        {
            var texture = new TextureInfo($"{plan.Stem}.{textures.Count}{TextureInfo.Extension}", page.Width, page.Height, Channels: 4);
            PixelFile.Write(Path.Combine(to, texture.File), texture, page.Pixels);
            textures.Add(texture);
        }

        var index = new SpriteIndex { Textures = textures, Sprites = atlas.Sprites };
        WriteWhole(index, IndexOf(plan.Stem));
        return index;
    }

    static SpriteIndex Join(IEnumerable<SpriteIndex> atlases)
    {
        var textures = new List<TextureInfo>();
        var sprites = new List<SpriteInfo>();
        foreach (var atlas in atlases)
        {
            sprites.AddRange(atlas.Sprites.Select(s => s with { Texture = s.Texture + textures.Count }));
            textures.AddRange(atlas.Textures);
        }
        return new SpriteIndex { Textures = textures, Sprites = sprites };
    }

    static string IndexOf(string stem) => stem + ".atlas";

    // Whoever reads it meanwhile finds the old one or the new one.
    void WriteWhole(SpriteIndex index, string name)
    {
        var path = Path.Combine(to, name);
        index.Write(path + ".new");
        File.Move(path + ".new", path, overwrite: true);
    }

    void KeepOnly(HashSet<string> names)
    {
        foreach (var file in Directory.GetFiles(to))
            if (!names.Contains(Path.GetFileName(file)))
                File.Delete(file);
    }
}
