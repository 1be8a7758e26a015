using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Pivots and borders belong to pictures that exist.</summary>
sealed class SpriteSettingsRule : Rule
{
    const string File = "pictures/sprites.xml";

    public override IEnumerable<ContentError> Check()
    {
        if (Assets.Load<TextAsset>(File) is not { } list) yield break;
        foreach (var sprite in XDocument.Parse(list.Text, LoadOptions.SetLineInfo).Root!.Elements("sprite"))
            if (sprite.Attribute("name")?.Value is { } name && !Assets.Has<Sprite>(name))
                yield return new ContentError(File, ((IXmlLineInfo)sprite).LineNumber, $"there is no picture \"{name}\"");
    }
}
