using System.IO;

namespace Match3Engine;

/// <summary>Reads one document of a level, its balance or its variants.</summary>
public sealed class LevelLoaderXML
{
    readonly Stream stream;

    public LevelLoaderXML(Stream? stream)
    {
        if (stream is null) Log.Error("LevelLoaderXML: there is no stream");
        this.stream = stream ?? throw new ArgumentNullException(nameof(stream));
    }

    /// <summary>A broken document is an <see cref="InvalidDataException"/>.</summary>
    public T Load<T>() where T : class
    {
        using (stream) return XmlRecords.Read<T>(stream);
    }

    /// <summary>An error on the way leaves the old file as it was.</summary>
    public static void Save<T>(T record, string fileName)
    {
        using var memory = new MemoryStream();
        XmlRecords.Write(memory, record);
        Files.Put(fileName, memory.ToArray());
    }
}
