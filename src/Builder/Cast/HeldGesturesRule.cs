using System.IO;
using System.Linq;
using System.Xml;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>No scene and no idle stage plays a held gesture as a trigger: nothing would end it.</summary>
sealed class HeldGesturesRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        var held = Templates.Names("cast").ToDictionary(name => name, HeldBy, StringComparer.OrdinalIgnoreCase);
        foreach (var file in ContentFiles.List("resources/SettingsBundles", ".xml"))
        {
            foreach (var node in Nodes(file).Where(x => Field(x, nameof(AnimationNode.PlayCount)) != "0"))
            {
                // A stage that names nobody may be run by anybody.
                string gesture = Field(node, nameof(AnimationNode.Animation)), who = Field(node, nameof(AnimationNode.CharacterName)).Split(' ')[0];
                if (who.Length == 0 ? held.Values.Any(x => x.Contains(gesture)) : held.GetValueOrDefault(who, []).Contains(gesture))
                    yield return new ContentError(file, ((IXmlLineInfo)node).LineNumber,
                        $"\"{gesture}\" is held and never ends as a trigger: give it PlayCount 0 and a Time");
            }
        }
    }

    static List<string> HeldBy(string template) =>
        [.. (Templates.Get(template)?.Get<MachinePlayer>()?.Parameters ?? []).Where(x => x.Kind == ParameterKind.Bool).Select(x => x.Name)];

    static string Field(XElement node, string name) =>
        node.Attributes().FirstOrDefault(x => x.Name.LocalName.Equals(name, StringComparison.OrdinalIgnoreCase))?.Value ?? "";

    static IEnumerable<XElement> Nodes(string file)
    {
        try
        {
            return XDocument.Load(new MemoryStream(ContentFiles.Read(file)!), LoadOptions.SetLineInfo).Descendants(nameof(AnimationNode));
        }
        catch (XmlException)
        {
            // Whoever reads the file as an asset names that.
            return [];
        }
    }
}
