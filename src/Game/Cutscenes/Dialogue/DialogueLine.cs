using System.Text;

namespace Brisvale.Game;

/// <summary>A spoken line as runs of one colour, so that it can be cut anywhere without showing half a tag.</summary>
public sealed class DialogueLine
{
    const string Open = "<color=", Close = "</color>", Unseen = "#00000000";

    /// <summary>The yellow that a name has elsewhere can't be read on paper.</summary>
    const string NameOnPaper = "#2478DCFF";

    readonly List<(string Text, string Color)> runs = [];
    readonly StringBuilder built = new();

    public DialogueLine(string text)
    {
        var pieces = text.Split(Open);
        runs.Add((pieces[0], ""));
        foreach (var piece in pieces.AsSpan(1))
        {
            // The text itself may hold a ">": the player's name does.
            if (piece.Split('>', 2) is not [var color, var rest]) continue;
            var parts = rest.Split(Close, 2);
            runs.Add((parts[0], color));
            if (parts.Length == 2) runs.Add((parts[1], ""));
        }

        foreach (var run in runs) Length += run.Text.Length;
    }

    /// <summary>Letters, without tags.</summary>
    public int Length { get; }

    /// <summary>With what the player typed in place of words like %name%.</summary>
    public static string Personalize(string text) => TextUtils.ReplaceDialogueTextByUserInput(text).Replace(Open + TextUtils.NameColor, Open + NameOnPaper);

    /// <summary>The rest of the line is there too, but can't be seen: so no word jumps to the next row.</summary>
    public string Typed(int letters)
    {
        built.Clear();
        foreach (var (text, color) in runs)
        {
            var shown = Math.Clamp(letters, 0, text.Length);
            if (shown > 0 && char.IsHighSurrogate(text[shown - 1])) shown--;
            Append(text.AsSpan(0, shown), color);
            Append(text.AsSpan(shown), Unseen);
            letters -= text.Length;
        }

        return built.ToString();
    }

    void Append(ReadOnlySpan<char> text, string color)
    {
        if (color.Length == 0) built.Append(text);
        else if (text.Length > 0) built.Append(Open).Append(color).Append('>').Append(text).Append(Close);
    }
}
