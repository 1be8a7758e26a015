using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>What people say to a tap, at the start of the game and after a level: a bubble, with a gesture that fits.</summary>
sealed class SmallTalk(Generation work, IReadOnlyDictionary<string, Figure> cast)
{
    /// <param name="Column">Where its bubbles stand.</param>
    /// <param name="Asset">The ending of the asset's name.</param>
    /// <param name="Gestures">The first that the figure knows goes with it.</param>
    /// <param name="Delay">Seconds before the keeper speaks; the loading screen has to clear first.</param>
    sealed record Occasion(string Column, string Asset, string[] Gestures, float Delay);

    const int LongestBubble = 22;
    const float BubbleSeconds = 2.4f;

    static readonly Occasion[] Occasions =
    [
        new("Bubbles", MainCharacterAI.ACTIONS_CLICK, ["wave", "cheer"], 0),
        new("Greeting", MainCharacterAI.ACTIONS_START_GAME, ["wave", "cheer"], 1.2f),
        new("Level won", MainCharacterAI.ACTIONS_AFTER_MATCH3_WIN, ["cheer"], 1.5f),
        new("Level lost", MainCharacterAI.ACTIONS_AFTER_MATCH3_LOSE, ["think"], 1.5f),
    ];

    public void Write()
    {
        foreach (var occasion in Occasions)
            foreach (var row in TableRow.Read(work, DailyLife.File, occasion.Column))
                row.Use(work, () => Write(occasion, DailyLife.Find(cast, row["Who"]), row.List(occasion.Column, " / ")));
    }

    void Write(Occasion occasion, Figure figure, string[] bubbles)
    {
        if (bubbles.Length == 0) return;
        if (bubbles.FirstOrDefault(x => x.Length > LongestBubble) is { } tooLong)
            throw new FormatException($"\"{tooLong}\" has more than {LongestBubble} characters");
        var name = figure.Id + occasion.Asset;
        var keys = bubbles.Select((_, i) => $"Life.{name}.{i + 1}").ToList();
        foreach (var (key, text) in keys.Zip(bubbles)) work.Texts.Add("Phrases", key, text);

        // The others let the keeper finish.
        var delay = occasion.Delay == 0 || figure.Life == Figure.Way.Main ? occasion.Delay : occasion.Delay + BubbleSeconds;
        var asset = new IdleAsset(name);
        asset.Add(occasion.Column, 1, [],
            delay > 0 ? new[] { Xml.Of(nameof(StopNode)), IdleAsset.Pause(delay) } : null,
            Xml.Of(nameof(ShowRandomBubbleTextNode), new { textKeys = keys, duration = BubbleSeconds, doNotWaitForFinish = true }),
            occasion.Gestures.FirstOrDefault(figure.Plays) is { } animation ? Xml.Of(nameof(AnimationNode), new { animation }) : null);
        asset.Write(work);
    }
}
