/*
 * Reads attributes as typed values for the quests and their packs. Text treats a missing attribute
 * like an empty one, and Number and Flag build on that to fall back to a default. Required throws
 * for a missing attribute but lets an empty one pass.
 */
using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>The attributes of the quest file. One that can't be read throws with its line.</summary>
static class QuestXml
{
    public static string Text(this XElement element, string name) => (string?)element.Attribute(name) ?? "";

    public static string Required(this XElement element, string name) =>
        (string?)element.Attribute(name) ?? throw element.Fault($"<{element.Name}> lacks \"{name}\"");

    /// <summary>0 when it isn't written.</summary>
    public static int Number(this XElement element, string name) => element.Text(name) switch
    {
        "" => 0,
        var text => int.TryParse(text, out var number) && number >= 0 ? number : throw element.Fault($"{name}: \"{text}\" is no whole number from 0 on"),
    };

    public static bool Flag(this XElement element, string name, bool or = false) => element.Text(name) switch
    {
        "" => or,
        var text => bool.TryParse(text, out var flag) ? flag : throw element.Fault($"{name}: \"{text}\" is neither true nor false"),
    };

    /// <summary>
    /// TryParse also accepts bare numbers, so IsDefined is needed to reject one that no currency
    /// has.
    /// </summary>
    public static SoftCurrencyType Currency(this XElement element, string name) =>
        Enum.TryParse<SoftCurrencyType>(element.Required(name), out var type) && Enum.IsDefined(type)
            ? type
            : throw element.Fault($"{name}: \"{element.Text(name)}\" is no currency");

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can use it in a throw
    /// expression.
    /// </summary>
    public static InvalidDataException Fault(this XElement element, string what) => new($"line {((IXmlLineInfo)element).LineNumber}: {what}");
}
