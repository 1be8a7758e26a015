/*
 * Carries the facts of one download; nothing is computed here, so duration must be set separately
 * from startTime and endTime.
 */
namespace Brisvale.Game;

/// <summary>Packs of content are downloaded.</summary>
public sealed class TrackBundlesData
{
    public string buildVersion = "";
    public string environment = "";
    public string majorBundleVersion = "";
    public int duration;
    public int startTime;
    public int endTime;
    public string systemLanguage = "";
}
