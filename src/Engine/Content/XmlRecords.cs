using System.Collections.Concurrent;
using System.IO;
using System.Text;
using System.Threading.Tasks;
using System.Xml;
using System.Xml.Serialization;

namespace Brisvale.Engine;

/// <summary>
/// Files whose form the classes' own attributes describe. What a file doesn't name keeps the value of the constructor, and
/// what the class doesn't know is left out.
/// </summary>
public static class XmlRecords
{
    static readonly ConcurrentDictionary<Type, XmlSerializer> Serializers = [];
    static readonly UTF8Encoding WithMark = new(encoderShouldEmitUTF8Identifier: true);

    /// <summary>Throws an InvalidDataException, with the place, for a text that can't be read.</summary>
    public static T Read<T>(Stream s)
    {
        using var reader = XmlFile.Open(s);
        try
        {
            return (T)Serializer<T>().Deserialize(reader)!;
        }
        catch (InvalidOperationException e)
        {
            throw new InvalidDataException($"{e.Message} {e.InnerException?.Message}", e);
        }
    }

    /// <summary>The first file of a form takes some frames' time, since its reader is compiled then. So one is read on another thread, for nothing.</summary>
    public static void Rehearse<T>(TextAsset? sample)
    {
        // What is wrong with it is told by whoever really reads it.
        if (sample != null && !Serializers.ContainsKey(typeof(T))) Task.Run(() => Read<T>(new MemoryStream(sample.Bytes)));
    }

    /// <summary>Values that equal their declared default are left out.</summary>
    public static void Write<T>(Stream s, T x)
    {
        var settings = new XmlWriterSettings { Encoding = WithMark, Indent = true, IndentChars = "  ", NewLineChars = "\n" };
        using var writer = XmlWriter.Create(s, settings);
        Serializer<T>().Serialize(writer, x);
    }

    static XmlSerializer Serializer<T>() => Serializers.GetOrAdd(typeof(T), static type => new XmlSerializer(type));
}
