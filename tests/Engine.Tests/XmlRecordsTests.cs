/*
 * Checks how XmlRecords writes objects as XML and reads them back, what it ignores and what it
 * refuses, and that the forward reader of XmlFile takes no document types. Shelf and Jar are the
 * records, and their attributes set the names and defaults that the expected texts rely on. The
 * private Read turns a text into a stream for XmlRecords.
 */
using System.ComponentModel;
using System.IO;
using System.Linq;
using System.Text;
using System.Xml;
using System.Xml.Serialization;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class XmlRecordsTests
{
    public enum Wood
    {
        Oak,
        Elm,
    }

    [Fact]
    public void A_record_is_written_without_its_defaults_and_read_back()
    {
        var shelf = new Shelf { width = 1.5f, wood = Wood.Elm, jars = { new Jar { size = 3 }, new Jar() } };
        using var file = new MemoryStream();
        XmlRecords.Write(file, shelf);
        var bytes = file.ToArray();
        // Leaves out the three bytes of the UTF-8 byte order mark, which are checked on their own.
        var text = Encoding.UTF8.GetString(bytes[3..]);
        Assert.Equal([0xEF, 0xBB, 0xBF], bytes[..3]);
        // The second jar has the default size 0 and so no attribute. Line ends are made equal
        // because those of the literal follow the source file.
        Assert.Contains("""
              <jar size="3" />
              <jar />
              <wood>Elm</wood>
            """.ReplaceLineEndings("\n"), text);

        var read = XmlRecords.Read<Shelf>(new MemoryStream(bytes));
        Assert.Equal((1.5f, Wood.Elm, 2, 3), (read.width, read.wood, read.jars.Count, read.jars[0].size));
    }

    [Fact]
    public void Unknown_members_are_ignored_and_missing_ones_keep_their_value()
    {
        // Neither colour, wide, lamp nor label belongs to the records. The width keeps its initial
        // 7, and the jar still counts.
        var read = Read("""<shelf colour="red" wide="2"><lamp/><jar label="x"/></shelf>""");
        Assert.Equal((7f, 1), (read.width, read.jars.Count));
    }

    [Theory]
    [InlineData("<shelf width='wide'/>")]
    [InlineData("<shelf>")]
    [InlineData("<!DOCTYPE shelf [<!ENTITY x SYSTEM 'file:///etc/hostname'>]><shelf><wood>&x;</wood></shelf>")]
    public void What_can_not_be_read_is_refused(string text) => Assert.Throws<InvalidDataException>(() => Read(text));

    /// <summary>
    /// A reader that calls itself for each level could run out of stack at 200,000 levels, which
    /// would end the process and can't be caught. An ordinary exception has to come instead.
    /// </summary>
    [Fact]
    public void What_is_nested_too_deeply_is_refused() =>
        Assert.Throws<InvalidDataException>(() => Read($"<shelf>{string.Concat(Enumerable.Repeat("<lamp>", 200_000))}"));

    [Fact]
    public void The_forward_reader_takes_no_document_types()
    {
        using var good = XmlFile.Open("\uFEFF<a><!-- x --><b/></a>");
        good.Read();
        // The second read passes over the comment and arrives at b.
        good.Read();
        Assert.Equal("b", good.Name);
        using var bad = XmlFile.Open("<!DOCTYPE a><a/>");
        Assert.Throws<XmlException>(() => bad.Read());
    }

    static Shelf Read(string text) => XmlRecords.Read<Shelf>(new MemoryStream(Encoding.UTF8.GetBytes(text)));

    [XmlRoot("shelf")]
    public sealed class Shelf
    {
        /// <summary>
        /// The initial value and the declared default must be the same: a width of 7 is left out
        /// when writing, and reading then relies on the initial value.
        /// </summary>
        [XmlAttribute, DefaultValue(7f)] public float width = 7;
        [XmlElement("jar")] public List<Jar> jars = [];
        public Wood wood;
    }

    public sealed class Jar
    {
        [XmlAttribute, DefaultValue(0)] public int size;
    }
}
