using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>Something wrong in a file below content/, with its line.</summary>
public readonly record struct ContentError(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}({Line}): {Text}" : $"{File}: {Text}";

    internal static ContentError At(string file, XObject place, string text) =>
        new(file, ((IXmlLineInfo)place).LineNumber, text);
}
