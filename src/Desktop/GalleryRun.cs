using System.IO;
using System.Threading.Tasks;
using Brisvale.Game;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Takes the pictures of the gallery of windows. The player's folder isn't touched.</summary>
static class GalleryRun
{
    /// <summary>Gives what the program shall exit with.</summary>
    public static int Run(Options options, string folder)
    {
        Directory.CreateDirectory(folder);
        using var window = new Window(options.Width, options.Height);
        var writing = new List<Task<bool>>();
        var faults = new WindowGallery(new RaylibGraphics(), Shoot) { Only = options.Only }.Run();
        if (writing.Exists(x => !x.Result)) faults.Add($"not all pictures could be written into {folder}");

        foreach (var fault in faults) Console.Error.WriteLine($"{options.Width}x{options.Height} {fault}");
        Console.WriteLine($"{options.Width}x{options.Height}: {writing.Count} pictures, {faults.Count} faults");
        return faults.Count > 0 ? 1 : 0;

        void Shoot(string name)
        {
            Image image = Raylib.LoadImageFromScreen();
            // Packing a picture takes longer than drawing it.
            writing.Add(Task.Run(() => Write(image, Path.Combine(folder, name + ".png"))));
            window.Show();
        }
    }

    static bool Write(Image image, string file)
    {
        bool written = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        return written;
    }
}
