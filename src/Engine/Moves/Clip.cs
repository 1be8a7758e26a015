using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>How the parts of an object change over a time, and what is called meanwhile.</summary>
public sealed class Clip : EngineObject
{
    // Set by its file.
    [Within(0, 60)] public float length;
    public Wrap wrap;

    internal ClipTrack[] tracks = [];

    /// <summary>By time.</summary>
    internal ClipEvent[] events = [];

    public enum Wrap
    {
        Once,
        Loop,
        PingPong,
    }

    /// <summary>States of players that are gone, for the next ones.</summary>
    internal readonly Stack<ClipState> spare = [];

    /// <summary>It runs on without anything to do.</summary>
    internal bool IsIdle => wrap != Wrap.Once && tracks.Length == 0 && events.Length == 0;

    /// <summary>All that it does can be left out while nobody looks; only what it ends with stays.</summary>
    internal bool IsForTheEye { get; private set; }

    internal static Clip Read(string file, XElement xml, ICollection<ContentError> errors)
    {
        var clip = new Clip();
        var tracks = new List<ClipTrack>();
        var events = new List<ClipEvent>();
        var reader = new AssetXml(file, errors);
        reader.Fill(clip, xml, (owner, part) => (owner, part) switch
        {
            (Clip, "track") => AssetXml.Add(tracks, new ClipTrack()),
            (Clip, "event") => AssetXml.Add(events, new ClipEvent()),
            _ => null,
        });

        foreach (var track in tracks)
            if (track.Prepare() is { } error)
                reader.Report(xml, error);
        clip.tracks = tracks.Where(x => x.IsReady).ToArray();
        clip.events = events.OrderBy(x => x.time).ToArray();
        clip.IsForTheEye = clip.events.Length == 0 && clip.tracks.All(x => x.IsForTheEye);
        if (clip.length <= 0 && clip.wrap != Wrap.Once) reader.Report(xml, "a clip that loops needs a length");
        return clip;
    }
}
