/*
 * Holds one way out of a state, with its condition parsed into tests. MachineData calls Read while
 * linking, which turns the text into comparisons on parameter indexes. A MachinePlayer then passes
 * its values to Holds, and to UseUp just before it enters the target. No player's values are kept
 * here, so players can share the same data.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>A way to another state, open while all its tests hold.</summary>
sealed class Transition
{
    public string state = "";

    /// <summary>Tests joined with "and": "forward > 0.1", "wave", "!sitting".</summary>
    public string when = "";

    /// <summary>Share of the state's length that must have passed.</summary>
    public float after;

    /// <summary>
    /// Set by MachineData.Link, which drops the ways for which it finds none.
    /// </summary>
    internal StateData? target;

    readonly List<Test> tests = [];

    /// <summary>
    /// Lets a way out of any state lead back into the state or group that the machine is already
    /// in.
    /// </summary>
    public bool UsesTrigger { get; private set; }

    /// <summary>Gives the text of an error, or none.</summary>
    public string? Read(MachineData data)
    {
        foreach (var text in when.Split(" and ", StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var parameter = data.Parameter(words[0].TrimStart('!'));
            if (parameter < 0) return $"\"{text}\": there is no parameter of this name";
            // A name alone asks for a value other than 0, and "!" turns that round: "!sitting"
            // becomes sitting == 0.
            var test = new Test(parameter, words[0][0] == '!' ? "==" : "!=", 0);
            // The spaces count: "forward > 0.1" gives three words, but "forward>0.1" is one and
            // would be looked up as a parameter name.
            if (words.Length == 3 && words[1] is ">" or "<" or ">=" or "<=" or "==" or "!=" && ReadNumber(words[2]) is { } number)
                test = new Test(parameter, words[1], number);
            else if (words.Length != 1)
                return $"\"{text}\" is no test";
            UsesTrigger |= data.parameters[parameter].Kind == ParameterKind.Trigger;
            tests.Add(test);
        }

        return null;
    }

    public bool Holds(float[] values)
    {
        // Without tests the way is open, held back only by its share of the length.
        foreach (var test in tests)
            if (!test.Holds(values[test.Parameter]))
                return false;
        return true;
    }

    public void UseUp(MachineData data, float[] values)
    {
        foreach (var test in tests)
            if (data.parameters[test.Parameter].Kind == ParameterKind.Trigger)
                values[test.Parameter] = 0;
    }

    /// <summary>
    /// True and false become the same 1 and 0 that the player stores for a bool.
    /// </summary>
    static float? ReadNumber(string text) => text switch
    {
        "true" => 1,
        "false" => 0,
        _ => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null,
    };

    readonly record struct Test(int Parameter, string Sign, float Than)
    {
        public bool Holds(float value) => Sign switch
        {
            ">" => value > Than,
            "<" => value < Than,
            ">=" => value >= Than,
            "<=" => value <= Than,
            "==" => value == Than,
            _ => value != Than,
        };
    }
}
