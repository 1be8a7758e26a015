using System.IO;
using System.Linq;
using System.Threading.Tasks;

namespace Brisvale.Builder;

/// <summary>All pictures, in atlases or alone, and the index of their sprites.</summary>
static class PictureBuild
{
    const int PageSize = 2048;

    /// <param name="root">The folder from which the sprites' names count.</param>
    /// <param name="files">All below it, pictures and settings.</param>
    /// <param name="to">The folder of the textures.</param>
    /// <param name="times">How much larger than usual they are packed.</param>
    /// <param name="faults">Takes what can't be read.</param>
    public static void Run(string root, string[] files, string to, int times, ICollection<ContentError> faults)
    {
        var settings = PictureSettings.Read(Path.Combine(root, "sprites.xml"), faults);
        files = files.Where(f => Path.GetExtension(f) != ".xml").ToArray();
        var pictures = new Picture[files.Length];
        Parallel.For(0, files.Length, i =>
        {
            var own = settings(Path.ChangeExtension(Path.GetRelativePath(root, files[i]), null).Replace('\\', '/'));
            // More than the file holds can't be had.
            pictures[i] = Picture.Load(files[i], own with { Scale = Math.Min(own.Scale * times, Math.Max(own.Scale, 1)) }, faults);
        });

        var textures = new List<TextureInfo>();
        var sprites = new List<SpriteInfo>();
        foreach (var group in pictures.GroupBy(p => p.Settings.Alone ? p.Name : p.Settings.Atlas).OrderBy(g => g.Key, StringComparer.Ordinal))
        {
            var atlas = group.First().Settings.Alone ? new Atlas(group.First()) : new Atlas(group.ToList(), PageSize * times);
            sprites.AddRange(atlas.Sprites.Select(s => s with { Texture = s.Texture + textures.Count }));
            foreach (var page in atlas.Pages)
            {
                var texture = new TextureInfo($"{textures.Count}-{group.Key.Replace('/', '-')}.pixels", page.Width, page.Height, Channels: 4);
                TextureFile.Write(Path.Combine(to, texture.File), texture, page.Pixels);
                textures.Add(texture);
            }
        }
        new SpriteIndex { Textures = textures, Sprites = sprites }.Write(Path.Combine(to, "sprites.index"));
    }
}
