/*
 * Stateless conversions of seconds, byte counts, digits and colours for display. ColorToHex and
 * HexToColor share the order RRGGBBAA, so a colour with channels from 0 to 1 survives the round
 * trip to the nearest 1/255.
 */
using System.Globalization;

namespace Brisvale.Game;

/// <summary>Times, sizes and colours as texts.</summary>
public static partial class UtilityTools
{
    public enum ColorType
    {
        Normal = 0,
        Gray = 1,
    }

    /// <summary>The share of the days that have passed, with so many seconds left.</summary>
    public static float GetTimeFormatDailyAutoHourPercent(int seconds, int totalDays) =>
        (float)(totalDays - seconds / DateTimeUtils.SECONDS_IN_DAY) / totalDays;

    /// <summary>
    /// Each limit belongs to the next unit: 1023 gives 1023.00 Byte, 1024 gives 1.00 K.
    /// </summary>
    public static string CountSize(long bytes) => bytes switch
    {
        < 1 << 10 => $"{bytes:F2} Byte",
        < 1 << 20 => $"{bytes / (double)(1 << 10):F2} K",
        < 1 << 30 => $"{bytes / (double)(1 << 20):F2} M",
        _ => $"{bytes / (double)(1 << 30):F2} G",
    };

    /// <summary>Its figures, from the left.</summary>
    public static List<int> NumToSingleInt(int num) => [.. Array.ConvertAll(num.ToString(CultureInfo.InvariantCulture).ToCharArray(), x => x - '0')];

    /// <summary>RRGGBBAA.</summary>
    public static string ColorToHex(Rgba color) => Convert.ToHexString([ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A)]);

    public static Rgba HexToColor(string hex)
    {
        // A leading # or an odd length throws here, fewer than four pairs at the indexing below.
        var bytes = Convert.FromHexString(hex);
        return new Rgba(bytes[0] / 255f, bytes[1] / 255f, bytes[2] / 255f, bytes[3] / 255f);
    }

    public static Rgba GetColor(ColorType colorType) => colorType == ColorType.Gray ? new Rgba(0.8f, 0.8f, 0.8f, 0.5f) : Rgba.White;

    /// <summary>
    /// Rounds halves to even: 0.5 gives 127.5, then 128, hex 80.
    /// </summary>
    static byte ToByte(float channel) => (byte)MathF.Round(channel * 255);
}
