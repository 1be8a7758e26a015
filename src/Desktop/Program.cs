/*
 * Reads the options, answers help and the window pictures at once, then claims the data folder,
 * opens the window and hands over to Play, whose result becomes the exit code. Wrong options exit
 * with 2, a game that can't begin with 3.
 */
using Brisvale.Desktop;
using Brisvale.Game;

var start = DateTime.UtcNow.Ticks;
Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{Options.Usage}");
    return 2;
}

if (options.Help)
{
    Console.WriteLine(Options.Usage);
    return 0;
}

if (options.Windows is { } pictures) return GalleryRun.Run(options, pictures);

if (!DataFolder.Claim(options.Data))
{
    Console.Error.WriteLine($"Another Brisvale runs on {options.Data}. For a second player, give this one a folder of its own with --data.");
    using var small = new Window(576, 252);
    // Run's own result is dropped here; the exit code stays 3.
    new Play(small, options, UIStartNotice.TellOfSecondGame).Run();
    return 3;
}

FirstPicture.Prepare();
using var window = new Window(options.Width, options.Height);
FirstPicture.Draw();
if (options.FirstFrame)
{
    FirstPicture.Tell(start);
    return 0;
}
FirstPicture.SetIcon();
if (UIStartNotice.Find(new DiskFiles(options.Data)) is not { } notice) return new Play(window, options, notice: null).Run();

Console.Error.WriteLine($"The game can't begin with {notice.Path}.");
new Play(window, options, notice.Tell).Run();
return 3;
