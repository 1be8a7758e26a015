/*
 * Asks the system anew at each read, so LocalOffset follows daylight saving.
 */
namespace Brisvale.Desktop;

/// <summary>The machine's calendar.</summary>
sealed class SystemTime : ITimeSource
{
    public DateTime Utc => DateTime.UtcNow;
    public TimeSpan LocalOffset => TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);
}
