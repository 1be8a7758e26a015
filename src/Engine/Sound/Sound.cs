using System.Buffers.Binary;
using System.IO;

namespace Brisvale.Engine;

/// <summary>A sound or a tune, kept as an Ogg file.</summary>
public sealed class Sound(string file) : EngineObject
{
    int id;
    float length = -1;

    /// <summary>In seconds; 0 when the file can't be read.</summary>
    public float Length => length >= 0 ? length : length = ReadLength();

    /// <summary>Its number on the speakers. The first call loads it: make it while loading, not in play.</summary>
    public int IdOn(IAudio audio) => id != 0 ? id : id = audio.Add(file);

    /// <summary>The last page of an Ogg file tells how many samples there are, the first one how many make a second.</summary>
    float ReadLength()
    {
        byte[] data;
        try
        {
            data = File.ReadAllBytes(file);
        }
        catch (IOException e)
        {
            Log.Error($"Sound {file} can't be read: {e.Message}", this);
            return 0;
        }

        int head = data.AsSpan().IndexOf("\u0001vorbis"u8), page = data.AsSpan().LastIndexOf("OggS"u8);
        if (head < 0 || page < 0 || head + 16 > data.Length || page + 14 > data.Length)
        {
            Log.Error($"Sound {file} is no Ogg Vorbis file", this);
            return 0;
        }
        var rate = BinaryPrimitives.ReadInt32LittleEndian(data.AsSpan(head + 12));
        return rate <= 0 ? 0 : (float)(BinaryPrimitives.ReadInt64LittleEndian(data.AsSpan(page + 6)) / (double)rate);
    }
}
