using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The element that describes a template or a scene, and the file where it stands.</summary>
sealed record TemplateSource(string Name, string File, XElement Xml);
