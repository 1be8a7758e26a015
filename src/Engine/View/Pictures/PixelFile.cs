using System.Buffers;
using System.Buffers.Binary;
using System.IO;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using K4os.Compression.LZ4;

namespace Brisvale.Engine;

/// <summary>
/// The pixels of a built texture on the disk: strips of rows, in which each byte is the difference to the same channel of the
/// pixel before, packed. So a picture takes a fifth of its room, and unpacks about as fast as a disk reads it.
/// </summary>
public static class PixelFile
{
    /// <summary>Bytes of a strip before it is packed.</summary>
    const int StripSize = 256 << 10;

    /// <summary>Of a strip, ahead of its bytes: how many they are, and their checksum.</summary>
    const int HeadSize = 8;

    static ReadOnlySpan<byte> Start => "strips 1"u8;

    public static void Write(string path, in TextureInfo info, ReadOnlySpan<byte> pixels)
    {
        using var file = File.Create(path);
        file.Write(Start);
        byte[] plain = new byte[StripLength(info)], packed = new byte[HeadSize + LZ4Codec.MaximumOutputSize(plain.Length)];
        for (; pixels.Length > 0; pixels = pixels[Math.Min(plain.Length, pixels.Length)..])
        {
            var strip = plain.AsSpan(0, Math.Min(plain.Length, pixels.Length));
            for (var i = 0; i < strip.Length; i++) strip[i] = (byte)(pixels[i] - (i < info.Channels ? 0 : pixels[i - info.Channels]));
            WriteStrip(file, strip, packed, LZ4Level.L00_FAST);
        }
    }

    /// <summary>Packs a file anew: in twenty times the time, and a sixth smaller.</summary>
    public static void Condense(string from, string to)
    {
        using var source = File.OpenRead(from);
        using var file = File.Create(to);
        byte[] plain = new byte[StripSize], packed = new byte[HeadSize + LZ4Codec.MaximumOutputSize(plain.Length)];
        ReadStart(source, packed);
        file.Write(Start);
        while (source.Position < source.Length) WriteStrip(file, plain.AsSpan(0, ReadStrip(source, packed, plain)), packed, LZ4Level.L09_HC);
    }

    /// <summary>Brings a texture to the graphics card, and tells its number there.</summary>
    /// <exception cref="InvalidDataException">The file is cut or damaged.</exception>
    public static int Upload(Stream file, in TextureInfo info, IGraphics graphics)
    {
        var id = graphics.AddTexture(info.Width, info.Height, info.Channels);
        using var sizes = new Mipmaps(graphics, id, info.Width, info.Height, info.Channels);
        try
        {
            Read(file, info, sizes.Add);
        }
        catch
        {
            graphics.Free(id);
            throw;
        }

        return id;
    }

    /// <summary>All pixels, without the smaller sizes.</summary>
    /// <exception cref="InvalidDataException">The file is cut or damaged.</exception>
    public static byte[] Read(byte[] file, in TextureInfo info)
    {
        var length = info.Width * info.Height * info.Channels;
        // Packs of fonts once had the plain pixels, with their smaller sizes behind them.
        if (!file.AsSpan().StartsWith(Start)) return file.Length >= length ? file[..length] : throw new InvalidDataException("it is cut short");
        var pixels = new byte[length];
        var at = 0;
        Read(new MemoryStream(file), info, strip =>
        {
            strip.CopyTo(pixels.AsSpan(at));
            at += strip.Length;
        });
        return pixels;
    }

    // PERF: strip by strip. A whole page would lie in memory twice for a moment, and set the peak.
    static void Read(Stream file, in TextureInfo info, Action<ReadOnlySpan<byte>> take)
    {
        var stripLength = StripLength(info);
        byte[] plain = ArrayPool<byte>.Shared.Rent(stripLength), packed = ArrayPool<byte>.Shared.Rent(LZ4Codec.MaximumOutputSize(stripLength));
        try
        {
            ReadStart(file, packed);
            for (var left = info.Width * info.Height * info.Channels; left > 0;)
            {
                var strip = plain.AsSpan(0, Math.Min(left, stripLength));
                if (ReadStrip(file, packed, strip) != strip.Length) throw new InvalidDataException("it is damaged");
                Sum(strip, info.Channels);
                take(strip);
                left -= strip.Length;
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(plain);
            ArrayPool<byte>.Shared.Return(packed);
        }
    }

    static void ReadStart(Stream file, byte[] buffer)
    {
        var start = buffer.AsSpan(0, Start.Length);
        if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length || !start.SequenceEqual(Start))
            throw new InvalidDataException("it isn't a texture");
    }

    static int ReadStrip(Stream file, byte[] packed, Span<byte> strip)
    {
        var head = packed.AsSpan(0, HeadSize);
        if (file.ReadAtLeast(head, HeadSize, throwOnEndOfStream: false) < HeadSize) throw new InvalidDataException("it is cut short");
        var length = BinaryPrimitives.ReadInt32LittleEndian(head);
        var checksum = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
        if (length <= 0 || length > packed.Length) throw new InvalidDataException("it is damaged");
        var bytes = packed.AsSpan(0, length);
        if (file.ReadAtLeast(bytes, length, throwOnEndOfStream: false) < length) throw new InvalidDataException("it is cut short");
        if (Checksum(bytes) != checksum) throw new InvalidDataException("it is damaged");
        return LZ4Codec.Decode(bytes, strip);
    }

    static void WriteStrip(Stream file, ReadOnlySpan<byte> strip, byte[] packed, LZ4Level level)
    {
        var length = LZ4Codec.Encode(strip, packed.AsSpan(HeadSize), level);
        BinaryPrimitives.WriteInt32LittleEndian(packed, length);
        BinaryPrimitives.WriteUInt32LittleEndian(packed.AsSpan(4), Checksum(packed.AsSpan(HeadSize, length)));
        file.Write(packed, 0, HeadSize + length);
    }

    // Whole rows, and an even number of them.
    static int StripLength(in TextureInfo info) => Math.Max(StripSize / (info.Width * info.Channels) & ~1, 2) * info.Width * info.Channels;

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = 0;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    /// <summary>Makes pixels of differences.</summary>
    static void Sum(Span<byte> strip, int channels)
    {
        var i = channels;
        if (channels == 4) i = SumFast(strip);
        for (; i < strip.Length; i++) strip[i] += strip[i - channels];
    }

    // PERF: four pixels at a time, each sum of them in two steps.
    static int SumFast(Span<byte> strip)
    {
        var blocks = MemoryMarshal.Cast<byte, Vector128<byte>>(strip);
        var before = Vector128<byte>.Zero;
        foreach (ref var block in blocks)
        {
            var sum = block + Vector128.Shuffle(block, Vector128.Create((byte)255, 255, 255, 255, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11));
            sum += Vector128.Shuffle(sum, Vector128.Create((byte)255, 255, 255, 255, 255, 255, 255, 255, 0, 1, 2, 3, 4, 5, 6, 7));
            block = sum + before;
            before = Vector128.Shuffle(block, Vector128.Create((byte)12, 13, 14, 15, 12, 13, 14, 15, 12, 13, 14, 15, 12, 13, 14, 15));
        }

        return Math.Max(blocks.Length * Vector128<byte>.Count, 4);
    }
}
