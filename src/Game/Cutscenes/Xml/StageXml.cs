// No stage of the game is written in this form; a pack may bring some.
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>
/// Stages in their short form, which needs no asset:
/// <c>&lt;stage name="hello"&gt;&lt;action type="pause"&gt;&lt;duration&gt;2&lt;/duration&gt;&lt;/action&gt;&lt;/stage&gt;</c>.
/// </summary>
public static class StageXml
{
    /// <summary>Of a text among the settings. None, and a line in the log, when it is missing.</summary>
    public static List<ActionStage>? Load(string folder, string name)
    {
        if (AssetBundlesLoader.GetSettingsXMLAsset(folder, name) is { } file) return Read(file.Text, name);
        Log.Error($"Asset not found {name}");
        return null;
    }

    /// <summary>A stage with a fault is logged and left out; none for a text that is no XML.</summary>
    /// <param name="text">Holds "stage" elements, at any depth.</param>
    /// <param name="fileName">For the log.</param>
    public static List<ActionStage>? Read(string text, string fileName)
    {
        try
        {
            using var reader = XmlFile.Open(text);
            return [.. XDocument.Load(reader).Descendants("stage").Select(x => ReadStage(x, fileName)).OfType<ActionStage>()];
        }
        catch (XmlException e)
        {
            Log.Error($"{fileName}: {e.Message}");
            return null;
        }
    }

    static ActionStage? ReadStage(XElement element, string fileName)
    {
        var stage = new ActionStage { Name = (string?)element.Attribute("name") ?? "" };
        try
        {
            stage.BaseWeight = Math.Clamp((int?)element.Attribute("weight") ?? 0, 0, ActionStage.MaxWeight);
            new ActionIdleNode
            {
                condition = [.. element.Elements("condition").Select(x => NodeXml.Read(x, NodeKeywords.Conditions))],
                action = [.. element.Elements("action").Select(x => NodeXml.Read(x, NodeKeywords.Actions))],
            }.SetActions(stage);
            return stage;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error($"{fileName}, stage \"{stage.Name}\": {e.Message}");
            return null;
        }
    }
}
