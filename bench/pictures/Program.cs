using Bench.Journey;
using Bench.Pictures;

// Plays the whole game in one sitting, and draws whatever is new: see docs/working.md.
Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

const float Frame = 1f / 30;
// What has just opened or stopped still has a little to move.
const float Settling = 0.5f;

// All is prepared for the screen in each frame, as in the window; what reaches it is only what becomes a picture.
var card = new Card(options.Width, options.Height) { Skips = true };
using var inspector = new Inspector(Console.Out, trace: false);
using var game = new HeadlessGame
{
    Seed = options.Seed,
    FrameTime = Frame,
    TutorialMode = TutorialMode.On,
    // Both seasons are met.
    Utc = new DateTime(2026, 11, 24, 9, 0, 0, DateTimeKind.Utc),
    Graphics = card,
    OnStep = () =>
    {
        inspector.Watch(Frame);
        card.Show();
    },
};
var diary = new Diary(TextWriter.Null);
var walker = new Walker(game, new Hand(game, inspector), inspector, diary, new Random(options.Seed)) { Skips = 0 };
using var album = new Album(options.Folder);
var seen = new HashSet<(int, Sight)>();

try
{
    game.Start();
    Look();
    walker.Enter();
    while (!walker.HasFinished(options.To))
    {
        Look();
        walker.Turn();
    }
}
catch (Exception e) when (e is Stuck or TimeoutException)
{
    inspector.Fault(e.Message);
}

Console.WriteLine($"{album.Count} pictures in {options.Folder}, {inspector.Faults} errors");
return inspector.Faults == 0 && album.Count > 0 ? 0 : 1;

void Look()
{
    var chapter = diary.Chapters + 1;
    while (Sight.Now is { } sight && !seen.Contains((chapter, sight)))
    {
        game.Play(Settling);
        // Something else may have taken its place.
        if (Sight.Now != sight) continue;
        seen.Add((chapter, sight));
        card.Skips = false;
        game.Step();
        card.Skips = true;
        if (chapter >= options.From) album.Add(chapter, sight);
    }
}
