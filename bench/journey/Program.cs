/*
 * Picks one measurement or preparation by the first argument and the number of those after it, and
 * returns 0 when it ends, or 2 with the usage when nothing fits.
 */
using Bench.Journey;

// The whole game in a window, played by a program: see README.md.
Log.Written += line =>
{
    if (line.Kind is not (LogKind.Log or LogKind.Warning)) Console.Error.WriteLine($"{line.Kind}: {line.Text}");
};

switch (args)
{
    // A number that can't be parsed throws and doesn't lead to the usage.
    case ["story", var scenes, var speed]:
        Story.Measure(int.Parse(scenes), float.Parse(speed));
        return 0;
    case ["finish", var data]:
        Levels.FinishStory(data);
        return 0;
    case ["tireless", var data]:
        Soak.MakePlayer(data);
        return 0;
    case ["levels", var data, var count, var smallest]:
        new Levels(data).Measure(int.Parse(count), double.Parse(smallest));
        return 0;
    case ["under", var data]:
        UnderLevel.Measure(data);
        return 0;
    // The slice may be empty: without a server FirstOrDefault gives null, and Requests then
    // measures only the reports.
    case ["requests", var data, .. var server]:
        new Requests(data, server.FirstOrDefault()).Measure();
        return 0;
    default:
        Console.Error.WriteLine("usage: journey story SCENES SPEED | finish FOLDER | tireless FOLDER | levels FOLDER COUNT SMALLEST_MIB | under FOLDER" +
            " | requests FOLDER [SERVER]");
        return 2;
}
