using System.IO;

namespace Brisvale.Engine;

/// <summary>A file of the content as it stands.</summary>
public sealed class TextAsset(string name, byte[] bytes) : EngineObject
{
    string? text;

    public override string Name { get; set; } = name;

    public byte[] Bytes => bytes;

    /// <summary>Without the mark that some files begin with.</summary>
    public string Text => text ??= new StreamReader(new MemoryStream(bytes)).ReadToEnd();
}
