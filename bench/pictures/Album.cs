using Raylib_cs;

namespace Bench.Pictures;

/// <summary>The folder of pictures, and beside them a list with what is said in each.</summary>
sealed class Album : IDisposable
{
    /// <summary>Packing a picture takes longer than drawing it, so some are under way at once.</summary>
    const int MostUnderWay = 8;

    readonly string folder;
    readonly StreamWriter list;
    readonly Queue<Task> underWay = [];
    int chapter, number;

    public Album(string folder)
    {
        Directory.CreateDirectory(this.folder = folder);
        // What an earlier run has left would be compared, too.
        foreach (var old in Directory.GetFiles(folder, "*.png")) File.Delete(old);
        list = new StreamWriter(Path.Combine(folder, "pictures.txt"));
    }

    public int Count { get; private set; }

    /// <summary>What the screen shows.</summary>
    public void Add(int chapter, Sight sight)
    {
        number = chapter == this.chapter ? number + 1 : 1;
        this.chapter = chapter;
        Count++;
        var name = $"{chapter:00}-{number:000}-{sight.Place}-{sight.What}.png";
        list.WriteLine($"{name}\t{sight.Said}".TrimEnd());
        while (underWay.Count >= MostUnderWay) underWay.Dequeue().Wait();
        Image image = Raylib.LoadImageFromScreen();
        underWay.Enqueue(Task.Run(() => Write(image, Path.Combine(folder, name))));
    }

    public void Dispose()
    {
        Task.WaitAll([.. underWay]);
        list.Dispose();
    }

    static void Write(Image image, string file)
    {
        bool isWritten = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        if (!isWritten) throw new IOException($"{file} can't be written");
    }
}
