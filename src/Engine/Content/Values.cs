/*
 * Reads values out of text through a table of one reader per type. The static constructor enters
 * the common ones and Add enters or replaces others; for a type without an entry, Reader looks for
 * a fitting TryParse by reflection and keeps the outcome. Enums bypass the table. Whatever a
 * reader makes of a bad text, Read turns format, overflow and argument errors into one
 * FormatException that names the text and the type.
 */
using System.Globalization;
using System.Reflection;

namespace Brisvale.Engine;

/// <summary>
/// Turns the text of an attribute into a value. A type of one's own needs a static method
/// <c>bool TryParse(ReadOnlySpan&lt;char&gt; text, out T value)</c>, or a reader added here.
/// </summary>
public static class Values
{
    /// <summary>
    /// Func has no out parameter, hence a delegate of its own.
    /// </summary>
    delegate bool Parser<T>(ReadOnlySpan<char> text, out T value);

    /// <summary>
    /// Null means that a type was looked at and has no reader; a missing key means that nobody has
    /// asked yet.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object?>?> Readers = [];

    static Values()
    {
        Add(text => text);
        Add(bool.Parse);
        Add(text => text.Length == 1 ? text[0] : throw new FormatException());
        // The invariant culture makes "1.5" the same number on every machine. Thousands separators
        // aren't allowed, so "1,000" fails.
        Add(text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
        Add(text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
        Add(text => int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        Add(text => long.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        // Digits only: a sign or a blank fails, here as for the other unsigned types.
        Add(text => uint.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture));
        Add(text => ulong.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture));
        Add(text => byte.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture));
        Add(text => short.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        Add(text => TimeSpan.Parse(text, CultureInfo.InvariantCulture));
        // A time without a zone counts as UTC, one with an offset is converted: 12:00+02:00
        // becomes 10:00.
        Add(text => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal));
        // The pattern always matches and only gives the array a name, so the default is never
        // used.
        Add(text => Numbers(text, 2, 2) is var n ? new Vector2(n[0], n[1]) : default);
        Add(text => Numbers(text, 2, 3) is var n ? new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 0) : default);
        Add(text => Numbers(text, 4, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default);
        Add(text => Numbers(text, 4, 4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default);
        Add(text => Numbers(text, 4, 4) is var n ? new Border(n[0], n[1], n[2], n[3]) : default);
        Add(ReadGradient);
    }

    /// <summary>The reader throws a FormatException for a text that is none.</summary>
    public static void Add<T>(Func<string, T> read) => Readers[typeof(T)] = text => read(text);

    public static T Read<T>(string text) => (T)Read(typeof(T), text)!;

    /// <summary>Numbers with blanks between them.</summary>
    public static float[] Numbers(string text, int least, int most)
    {
        // A null separator splits at any white space, and runs of it leave no empty parts.
        var parts = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < least || parts.Length > most) throw new FormatException();
        return Array.ConvertAll(parts, x => float.Parse(x, NumberStyles.Float, CultureInfo.InvariantCulture));
    }

    internal static bool Knows(Type type) => type.IsEnum || Reader(type) != null;

    internal static object? Read(Type type, string text)
    {
        try
        {
            // Flags are written with semicolons, where Enum.Parse wants commas: "A; B" sets both.
            if (type.IsEnum) return Enum.Parse(type, text.Replace(';', ','), ignoreCase: true);
            return Reader(type) is { } read ? read(text) : throw new FormatException();
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            // An unknown enum name arrives as an ArgumentException, 300 for a byte as an
            // OverflowException. Callers need to catch only this one type.
            throw new FormatException($"\"{text}\" is no {type.Name}");
        }
    }

    static Func<string, object?>? Reader(Type type)
    {
        // A stored null returns here too, so a type without a reader is searched only once.
        if (Readers.TryGetValue(type, out var reader)) return reader;
        var parse = type.GetMethod("TryParse", BindingFlags.Static | BindingFlags.Public, [typeof(ReadOnlySpan<char>), type.MakeByRefType()]);
        // Reflection runs once per type; later texts go straight through the stored delegate.
        return Readers[type] = parse == null ? null
            : typeof(Values).GetMethod(nameof(Parse), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type).Invoke(null, [parse]) as Func<string, object?>;
    }

    static Func<string, object?> Parse<T>(MethodInfo method)
    {
        var parse = method.CreateDelegate<Parser<T>>();
        return text => parse(text, out var value) ? value : throw new FormatException();
    }

    /// <summary>
    /// Keys are parted by semicolons, and the first blank ends the number: "0.5 X; 1 Y" makes two
    /// keys. The rest goes to the colour whole, blanks included. An empty text gives no keys.
    /// </summary>
    static Gradient ReadGradient(string text)
    {
        var keys = new List<Gradient.Key>();
        foreach (var key in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var space = key.IndexOf(' ');
            if (space < 0) throw new FormatException();
            keys.Add(new(Read<float>(key[..space]), Read<Rgba>(key[(space + 1)..])));
        }

        return new Gradient([.. keys]);
    }
}
