// No stage of the game is written in this form; a pack may bring some.
using System.Collections;
using System.Globalization;
using System.Linq;
using System.Reflection;
using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>Fills a node from the children of its element. Each is named like a field, in any case; unknown ones are passed over.</summary>
static class NodeXml
{
    /// <summary>Elements that are named otherwise than their field, and the nodes in which that holds.</summary>
    static readonly (string Element, Type Node, string Field)[] OtherNames =
    [
        ("character", typeof(Node), "CharacterName"),
        ("text", typeof(ShowBubbleTextNode), nameof(ShowBubbleTextNode.TextKey)),
        ("targetx", typeof(Node), nameof(GoToNode.x)),
        ("targety", typeof(Node), nameof(GoToNode.y)),
        ("string", typeof(GoToRandomNamedPointNode), nameof(GoToRandomNamedPointNode.points)),
        ("vector3", typeof(GoToRandomPointNode), nameof(GoToRandomPointNode.points)),
        ("directiontolookafter", typeof(AnimationNode), nameof(AnimationNode.DirectionToLook)),
        ("setboolparametr", typeof(BoolAnimationNode), nameof(BoolAnimationNode.IsPlayAnimation)),
        ("add", typeof(IdleAnimationsNode), nameof(IdleAnimationsNode.ToAdd)),
        ("remove", typeof(IdleAnimationsNode), nameof(IdleAnimationsNode.ToRemove)),
        ("pressanykey", typeof(PauseNode), nameof(PauseNode.WaitForAnyKey)),
        ("building", typeof(BuildingBaseNode), nameof(BuildingBaseNode.BuildingName)),
        ("step", typeof(BuildingBaseNode), nameof(BuildingBuildNode.ProgressSkin)),
        ("time", typeof(CameraNode), nameof(CameraNode.Speed)),
        ("time", typeof(BlackoutScreenNode), nameof(BlackoutScreenNode.Duration)),
        ("name", typeof(Node), nameof(AddQuestNode.newQuestName)),
        ("questid", typeof(CompleteQuestConditionNode), nameof(CompleteQuestConditionNode.QuestName)),
        ("match3level", typeof(Match3LevelConditionNode), nameof(Match3LevelConditionNode.LevelCount)),
    ];

    /// <exception cref="FormatException">Its type is unknown, or a value can't be read.</exception>
    public static T Read<T>(XElement element, Dictionary<string, Func<T>> kinds) where T : Node
    {
        // A missing attribute becomes an empty keyword, which neither table holds, so it ends in
        // the same exception as an unknown one.
        var keyword = (string?)element.Attribute("type") ?? "";
        var node = kinds.TryGetValue(keyword, out var make) ? make() : throw new FormatException($"Unknown {element.Name} type: {keyword}");
        foreach (var child in element.Elements())
        {
            try
            {
                // Children are handled in the order of the text: a repeated element overwrites a
                // plain field or an array, but adds one more item to a list.
                if (FieldOf(node, child.Name.LocalName) is { } field) Fill(node, field, child);
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or InvalidCastException)
            {
                // ReadStage catches FormatException and OverflowException only, so a bad enum name
                // (ArgumentException) or a type that can't be converted has to be turned into one
                // of these, or it would end the reading of the other stages too.
                throw new FormatException($"{e.Message} {child.Name} {child.Value}", e);
            }
        }

        return node;
    }

    /// <summary>
    /// The field's own name goes before the table, so an alias never hides a real field. On a
    /// GoToNode "targetx" matches no field and leads to x.
    /// </summary>
    static FieldInfo? FieldOf(Node node, string element)
    {
        // Inherited fields count too, so an action can set DoNotWaitForFinish; private and static
        // ones stay out of reach.
        FieldInfo? Named(string name) => node.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase);

        // The node's type tells rows with the same element apart, as with the two for "time". The
        // first row that fits decides; if the node lacks that field, the result is null and the
        // element is passed over.
        return Named(element) ?? OtherNames
            .Where(x => x.Element.Equals(element, StringComparison.OrdinalIgnoreCase) && x.Node.IsInstanceOfType(node))
            .Select(x => Named(x.Field)).FirstOrDefault();
    }

    /// <summary>An array has all its words in one element; a list grows by one item with each.</summary>
    static void Fill(Node node, FieldInfo field, XElement element)
    {
        // The order of the cases matters. An array is an IList as well but can't grow, and a
        // Vector3 can't be parsed from plain text, so both come before the general list. Lists are
        // filled in place, so the node must create them itself; a null list would fall through to
        // Parse and fail there.
        var type = field.FieldType;
        if (type.IsArray) field.SetValue(node, Words(type.GetElementType()!, element.Value));
        else if (field.GetValue(node) is List<Vector3> points) points.Add(new Vector3(Axis(element, "x"), Axis(element, "y"), Axis(element, "z")));
        else if (field.GetValue(node) is IList list) list.Add(Parse(type.GenericTypeArguments[0], element.Value));
        else field.SetValue(node, Parse(type, element.Value));
    }

    /// <summary>
    /// "1, 2 3" gives three values, since the empty piece between comma and space is dropped; empty
    /// text gives an empty array. A comma always separates, so fractions need a dot.
    /// </summary>
    static Array Words(Type type, string text)
    {
        var words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var values = Array.CreateInstance(type, words.Length);
        for (var i = 0; i < words.Length; i++) values.SetValue(Parse(type, words[i]), i);
        return values;
    }

    /// <summary>
    /// A missing axis counts as 0. Unlike field names, "x", "y" and "z" must be in lower case.
    /// </summary>
    static float Axis(XElement point, string name) => (float?)point.Element(name) ?? 0;

    /// <summary>
    /// The invariant culture makes "0.5" read the same on every device. A bool takes "true" or
    /// "false"; "1" throws.
    /// </summary>
    static object Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text, ignoreCase: true) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
