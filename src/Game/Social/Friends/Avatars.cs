namespace Brisvale.Game;

/// <summary>The faces that people can choose. Their addresses lead into the game's own pictures, not to the web.</summary>
public static class Avatars
{
    public const int Count = 12;

    /// <summary>The face of whoever has chosen none.</summary>
    public const int PlainNumber = 2;

    const string Folder = "avatars/";

    /// <summary>For somebody whose picture isn't known.</summary>
    public static Sprite? Plain => Of(PlainNumber);

    /// <param name="number">From 1.</param>
    public static string AddressOf(int number) => Folder + number;

    /// <summary>From 1; 0 for any other address.</summary>
    public static int NumberOf(string address) =>
        address.StartsWith(Folder, StringComparison.Ordinal) && int.TryParse(address.AsSpan(Folder.Length), out var number) && number is > 0 and <= Count ? number : 0;

    /// <summary>None for any other address.</summary>
    public static Sprite? At(string address) => NumberOf(address) is > 0 and var number ? Of(number) : null;

    static Sprite? Of(int number) => Assets.Load<Sprite>("meta/" + AddressOf(number));
}
