using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using System.Text;
using StbImageSharp;

namespace Brisvale.Engine;

/// <summary>Pictures that come or go while the game runs: downloads and snapshots.</summary>
static class PictureFiles
{
    const int LongestSide = 4096;

    static ReadOnlySpan<byte> PngStart => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    static ReadOnlySpan<byte> JpegStart => [0xFF, 0xD8, 0xFF];

    public static Texture? Read(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(PngStart) && !file.StartsWith(JpegStart)) return null;
        try
        {
            var bytes = file.ToArray();
            // The size is looked at first: a small file can claim to hold gigabytes.
            if (ImageInfo.FromStream(new MemoryStream(bytes)) is not { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } info) return null;
            if (file.StartsWith(PngStart)) bytes = Unpack(bytes, info.Width, info.Height);
            var image = ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha);
            var pixels = image.Data;
            for (var i = 0; i < pixels.Length; i++)
                if (i % 4 != 3)
                    pixels[i] = (byte)((pixels[i] * pixels[i | 3] + 127) / 255);
            return new Texture(image.Width, image.Height, pixels);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return null;
        }
    }

    /// <summary>
    /// The same PNG with its rows unpacked already, and with no more of them than its size says: a few kilobytes can hold gigabytes.
    /// </summary>
    static byte[] Unpack(byte[] png, int width, int height)
    {
        MemoryStream packed = new(), result = new();
        result.Write(PngStart);
        for (var at = PngStart.Length; at < png.Length;)
        {
            var chunk = png.AsSpan(at, checked((int)BinaryPrimitives.ReadUInt32BigEndian(png.AsSpan(at)) + 12));
            if (chunk[4..8].SequenceEqual("IDAT"u8)) packed.Write(chunk[8..^4]);
            else if (packed.Length == 0) result.Write(chunk);
            at += chunk.Length;
        }

        int bitsPerChannel = png[24], channels = png[25] switch { 0 or 3 => 1, 2 => 3, 4 => 2, _ => 4 };
        // Each row has a byte for its filter. An interlaced picture has up to twice as many rows, and each may end within a byte.
        var rows = new byte[(long)width * height * bitsPerChannel * channels / 8 + 4 * height + 16];
        packed.Position = 0;
        using (var unpacker = new ZLibStream(packed, CompressionMode.Decompress))
            rows = rows[..unpacker.ReadAtLeast(rows, rows.Length, throwOnEndOfStream: false)];
        var stored = new MemoryStream();
        using (var packer = new ZLibStream(stored, CompressionLevel.NoCompression, leaveOpen: true)) packer.Write(rows);
        // Nobody looks at the checksums behind the chunks.
        return [.. result.ToArray(), .. BigEndian((uint)stored.Length), .. "IDAT"u8, .. stored.ToArray(), 0, 0, 0, 0, .. Chunk("IEND", [])];
    }

    /// <summary>Without alpha: what is clear shows black, as on the screen.</summary>
    public static byte[] Png(int width, int height, byte[] pixels)
    {
        var rows = new MemoryStream();
        using (var packer = new ZLibStream(rows, CompressionLevel.Fastest))
        {
            // A row begins with its filter, here always none.
            var row = new byte[1 + width * 3];
            for (var y = 0; y < height; y++)
            {
                for (var x = 0; x < width; x++) pixels.AsSpan((y * width + x) * 4, 3).CopyTo(row.AsSpan(1 + x * 3));
                packer.Write(row);
            }
        }

        const byte bitsPerChannel = 8, redGreenBlue = 2;
        return
        [
            .. PngStart,
            .. Chunk("IHDR", [.. BigEndian((uint)width), .. BigEndian((uint)height), bitsPerChannel, redGreenBlue, 0, 0, 0]),
            .. Chunk("IDAT", rows.ToArray()),
            .. Chunk("IEND", []),
        ];
    }

    static byte[] Chunk(string kind, byte[] data)
    {
        byte[] content = [.. Encoding.ASCII.GetBytes(kind), .. data];
        var crc = uint.MaxValue;
        foreach (var b in content)
        {
            crc ^= b;
            for (var bit = 0; bit < 8; bit++) crc = (crc >> 1) ^ ((crc & 1) * 0xEDB88320);
        }

        return [.. BigEndian((uint)data.Length), .. content, .. BigEndian(~crc)];
    }

    static byte[] BigEndian(uint value)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        return bytes;
    }
}
