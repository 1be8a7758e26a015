/*
 * Turns the XML of a material into a Material: Read creates it, then hands each attribute to Set,
 * which chooses the kind of value by what its text parses as. Broken XML is logged and gives null,
 * while an attribute that fits nothing is only logged and the others still apply.
 */
using System.Globalization;
using System.Xml;

namespace Brisvale.Engine;

/// <summary>
/// Materials as files of content/materials: one element whose attributes are the shader, whether it glows, and the values by
/// their names, which begin with "_": numbers, colours or textures.
/// </summary>
static class MaterialFile
{
    public static Material? Read(string file) => Read(file, ContentFiles.Read(file)!);

    public static Material? Read(string file, byte[] bytes)
    {
        try
        {
            var xml = XmlFile.Load(new System.IO.MemoryStream(bytes));
            // The shader goes in through the constructor, so Set later skips that attribute.
            var material = new Material((string?)xml.Attribute("shader") ?? Material.Common) { Name = System.IO.Path.GetFileNameWithoutExtension(file) };
            foreach (var attribute in xml.Attributes()) Set(material, attribute.Name.LocalName, attribute.Value, file);
            return material;
        }
        catch (XmlException e)
        {
            Log.Error($"{file}: {e.Message}");
            return null;
        }
    }

    static void Set(Material material, string name, string value, string file)
    {
        // The first fit wins: "0.5" becomes a number under any system language, and only text that
        // is neither number nor colour is looked up as a texture.
        if (name == "glows") material.Glows = value == "true";
        else if (name == "shader") return;
        else if (name[0] != '_') Log.Error($"{file}: a material has no \"{name}\"");
        else if (float.TryParse(value, CultureInfo.InvariantCulture, out var number)) material.Set(name, number);
        else if (Rgba.TryParse(value, out var color)) material.Set(name, color);
        else if (Assets.Load<Texture>(value) is { } texture) material.SetTexture(name, texture);
        else Log.Error($"{file}: {name} is neither a number nor a colour nor a texture: \"{value}\"");
    }
}
