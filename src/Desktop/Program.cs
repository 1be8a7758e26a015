using Brisvale.Desktop;

long start = DateTime.UtcNow.Ticks;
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

using var window = new Window(options.Width, options.Height);
FirstPicture.Draw();
if (options.FirstFrame)
{
    FirstPicture.Tell(start);
    return 0;
}
return new Play(window, options).Run();
