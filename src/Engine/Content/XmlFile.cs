using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>
/// Opens every XML file of the game, since each may come from a download: without document types and outside entities, and not
/// nested so deeply that whoever follows the elements runs out of stack.
/// </summary>
public static class XmlFile
{
    /// <summary>The game's own files go down to 11.</summary>
    public const int Deepest = 64;

    /// <summary>Each element knows its line. Throws an XmlException, with the place, for what can't be read.</summary>
    public static XElement Load(Stream data)
    {
        using var reader = new BoundedReader(data);
        return XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
    }

    /// <summary>A forward reader, without comments and the space between elements.</summary>
    public static XmlReader Open(Stream data) => new BoundedReader(data) { IsTerse = true };

    public static XmlReader Open(string text) => new BoundedReader(new StringReader(text.TrimStart('\uFEFF'))) { IsTerse = true };

    sealed class BoundedReader : XmlTextReader
    {
        public BoundedReader(Stream data) : base(data) => Restrict();

        public BoundedReader(TextReader text) : base(text) => Restrict();

        public bool IsTerse { get; init => WhitespaceHandling = (field = value) ? WhitespaceHandling.Significant : WhitespaceHandling.All; }

        public override bool Read()
        {
            while (base.Read())
            {
                if (Depth > Deepest) throw new XmlException($"more than {Deepest} elements are nested", null, LineNumber, LinePosition);
                if (!IsTerse || NodeType != XmlNodeType.Comment) return true;
            }

            return false;
        }

        void Restrict() => (DtdProcessing, XmlResolver, Normalization) = (DtdProcessing.Prohibit, null, true);
    }
}
