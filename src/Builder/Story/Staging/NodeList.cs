using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>The asset of a cutscene while it is written. A node's fields are the members of an anonymous object.</summary>
sealed class NodeList
{
    readonly XElement stages = new("stage");
    XElement actions = null!;

    public NodeList() => NewStage();

    public void NewStage() => stages.Add(new XElement("ActionStageNode", actions = new XElement("action")));

    /// <summary>The scene waits for it.</summary>
    public XElement Play(string kind, object? fields = null)
    {
        var node = Element(kind, fields);
        actions.Add(node);
        return node;
    }

    /// <summary>The scene goes on beside it.</summary>
    public XElement Begin(string kind, object? fields = null)
    {
        var node = Play(kind, fields);
        node.SetAttributeValue("doNotWaitForFinish", true);
        return node;
    }

    public void Wait(float seconds) => Play("PauseNode", new { duration = seconds });

    public XElement ToAsset(Source source) => new("QuestObject", new XAttribute("cutSceneName", source), stages);

    public static XElement Element(string kind, object? fields)
    {
        var element = new XElement(kind);
        foreach (var field in fields?.GetType().GetProperties() ?? [])
            element.SetAttributeValue(field.Name, field.GetValue(fields) is var value && value is float number ? MathF.Round(number, 2) : value);
        return element;
    }
}
