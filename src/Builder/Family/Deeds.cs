using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>
/// What was done in a town, by number: the machine's own mark in its record. It lies among the texts that the player typed, which
/// neither play nor the comparison of saves looks at.
/// </summary>
sealed record Deeds(string Text)
{
    public const string Key = "deeds";

    public static readonly Deeds None = new("");

    /// <summary>Nobody has played yet.</summary>
    public bool AreNone => Text == "";

    public int Last => Numbers[^1];

    /// <summary>The state before the last one.</summary>
    public Deeds Before => new(Text[..Math.Max(0, Text.LastIndexOf('.'))]);

    int[] Numbers => AreNone ? [] : Array.ConvertAll(Text.Split('.'), int.Parse);

    public static Deeds Of(SaveUserData record) => new(record.userData.userInputs.Find(static x => x.key == Key)?.name ?? "");

    public bool Contain(Deeds others) => !others.Numbers.Except(Numbers).Any();

    /// <summary>What was done next to the other one, which this one contains; 0 for nothing.</summary>
    public int FirstAfter(Deeds other) => Numbers.Except(other.Numbers).FirstOrDefault();

    public Deeds With(int number) => new(AreNone ? $"{number}" : $"{Text}.{number}");

    public void WriteInto(SaveUserData record)
    {
        var inputs = record.userData.userInputs;
        inputs.RemoveAll(static x => x.key == Key);
        inputs.Add(new() { key = Key, name = Text });
    }
}
