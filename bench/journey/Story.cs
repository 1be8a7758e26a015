namespace Bench.Journey;

/// <summary>A new player watches the story's scenes.</summary>
static class Story
{
    const double Limit = 16;

    /// <summary>Of so many frames one is sent to the screen: in software all of them would take many minutes.</summary>
    const int DrawnEvery = 15;

    /// <param name="scenes">So many after the opening.</param>
    /// <param name="speed">Of the game's clock.</param>
    public static void Measure(int scenes, float speed)
    {
        var card = new Card();
        var player = new Player(card);
        player.Game.EnterTown();
        Clock.Scale = speed;
        player.Stepped += _ => card.Skips = Clock.Frame % DrawnEvery != 0;
        var frames = new List<(double Cpu, string Scene)>(1 << 17);
        var loads = new List<double>();
        void Count(Frame frame)
        {
            if (player.LoadsScene) loads.Add(frame.Cpu);
            else frames.Add((frame.Cpu, player.Doing));
        }

        void Watch(Action scene)
        {
            player.Stepped += Count;
            scene();
            // The HUD comes back.
            player.Game.Play(1 / speed);
            player.Stepped -= Count;
        }

        player.Doing = "opening";
        Watch(() => player.SitThrough(skip: false));
        player.Doing = "opening all areas";
        player.Reach(130);
        player.Game.Play(5);
        player.SitThrough(skip: true);
        foreach (var quest in Player.Story.Take(scenes)) Watch(() => player.Watch(quest));

        var (worst, scene) = frames.Max();
        Result.AtMost("slowest frame in a scene", worst, Limit, "ms",
            $"in \"{scene}\"; {frames.Count(x => x.Cpu > Limit)} of {frames.Count} frames above, median {frames.Select(x => x.Cpu).Median():f1}; each {DrawnEvery}th is shown");
        Result.AtMost("slowest frame that loads a scene's figures and pictures", loads.Max(), 33, "ms", $"median {loads.Median():f0} of {loads.Count}");
    }
}
