/*
 * Reads the XML settings kept with the pictures and reports the sprite elements whose name belongs
 * to no picture.
 */
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Pivots and borders belong to pictures that exist.</summary>
sealed class SpriteSettingsRule : Rule
{
    public override IEnumerable<ContentError> Check()
    {
        // SetLineInfo makes the parser keep line numbers; without it the LineNumber below would be
        // 0.
        foreach (var file in ContentFiles.List(ContentFiles.Pictures, ".xml"))
            foreach (var sprite in XDocument.Parse(Assets.Load<TextAsset>(file)!.Text, LoadOptions.SetLineInfo).Root!.Elements("sprite"))
                if (sprite.Attribute("name")?.Value is { } name && !Assets.Has<Sprite>(name))
                    yield return new ContentError(file, ((IXmlLineInfo)sprite).LineNumber, $"there is no picture \"{name}\"");
    }
}
