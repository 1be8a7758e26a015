using System.Globalization;
using System.Text.RegularExpressions;

namespace Brisvale.Game;

/// <summary>Shapes texts for the screen.</summary>
public static partial class TextUtils
{
    public const string NameColor = "#FFF247FF";

    /// <summary>Stands in for a player who hasn't told a name.</summary>
    const string Nameless = "Friend";

    /// <summary>The two largest units of a duration.</summary>
    public static string SecondsToText(int seconds)
    {
        int days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
        if (days > 0) return Timer("Days", days, hours);
        if (hours > 0) return Timer("Hours", hours, minutes);
        return minutes > 0 ? Timer("Minutes", minutes, seconds % 60) : Timer("Seconds", seconds % 60, 0);
    }

    public static string WithThousands(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>"×3": how many of the thing beside it.</summary>
    public static string Times(int amount) => string.Create(CultureInfo.InvariantCulture, $"×{amount}");

    /// <summary>"Level 20".</summary>
    public static string LevelName(int level) =>
        Language.Format("PopupTitle.Level", Constants.LOCALIZATION_SHEET_MATCH3, $" {level}");

    /// <summary>Puts what the player typed in place of words between percent signs, such as %name%.</summary>
    public static string ReplaceDialogueTextByUserInput(string dialogue) => DialogueWord().Replace(dialogue, match =>
    {
        var word = match.Groups[1].Value;
        var typed = FindUserInput(word);
        if (string.IsNullOrEmpty(typed)) typed = word == Constants.USER_INPUT_NAME ? Nameless : word;
        return UpTextStyle(Markup.Escape(typed), word);
    });

    /// <summary>What the player typed for that word, else the name with which they have signed in.</summary>
    public static string? FindUserInput(string word) => GameController.Instance?.GetUserInput(word) is { Length: > 0 } typed ? typed : FacebookActions.Player?.FirstName;

    public static string UpTextStyle(string text, string textStyle) => $"<color={(textStyle == Constants.USER_INPUT_NAME ? NameColor : "")}>{text}</color>";

    /// <summary>Whether a number meets all of a list of conditions, such as "> 5,!= 7".</summary>
    public static bool ComplexNumberCompare(string input, int toCompare) => Array.TrueForAll(input.Split(','), x => NumberCompare(x, toCompare));

    /// <summary>Whether a number meets a condition such as ">= 10". One that can't be read is never met.</summary>
    public static bool NumberCompare(string input, int toCompare)
    {
        if (input.Split(' ') is not [var sign, var digits]) return false;
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && sign switch
        {
            ">" => toCompare > number,
            "<" => toCompare < number,
            ">=" => toCompare >= number,
            "<=" => toCompare <= number,
            "==" => toCompare == number,
            "!=" => toCompare != number,
            _ => false,
        };
    }

    static string Timer(string unit, int first, int second) =>
        Language.Format("TimerFormat." + unit, Constants.LOCALIZATION_SHEET_COMMON, first, second);

    [GeneratedRegex(@"%(\w+)%")]
    private static partial Regex DialogueWord();
}
