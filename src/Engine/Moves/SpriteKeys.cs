/*
 * Parses a text of times and pictures into a track, and shows its pictures through a channel whose
 * value carries a key's number in X. Read builds the track, At turns a time into such a number,
 * and Bind pairs the channel with the component that displays the picture.
 */
using System.Globalization;

namespace Brisvale.Engine;

/// <summary>Pictures that follow each other at fixed times.</summary>
sealed class SpriteKeys
{
    readonly List<(float Time, Sprite Sprite)> keys = [];
    readonly Channel channel;

    SpriteKeys() => channel = new Channel(_ => default, (x, v) => Show(x, keys[(int)v.X].Sprite));

    public static SpriteKeys? Read(string text, out string? error)
    {
        var read = new SpriteKeys();
        foreach (var key in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var space = key.IndexOf(' ');
            // Set before the checks, so both early returns carry it; the end of the method
            // overwrites it.
            error = $"\"{key}\" is no time with a picture";
            if (space < 0 || !float.TryParse(key.AsSpan(0, space), CultureInfo.InvariantCulture, out var time)) return null;
            if (Assets.Load<Sprite>(key[(space + 1)..]) is not { } sprite) return null;
            read.keys.Add((time, sprite));
        }

        error = read.keys.Count == 0 ? "a track needs keys" : null;
        return error is null ? read : null;
    }

    /// <summary>The number of the picture shown at that time.</summary>
    public int At(float time)
    {
        // The search stops at the first later key, so it relies on rising times. With keys at 0,
        // 0.5 and 1, time 0.7 gives 1; a time before the first key gives 0.
        var i = 0;
        while (i + 1 < keys.Count && keys[i + 1].Time <= time) i++;
        return i;
    }

    public (EngineObject, Channel)? Bind(Transform at)
    {
        if (at.Host.Get<SpriteView>() is { } view) return (view, channel);
        return at.Host.Get<Picture>() is { } picture ? (picture, channel) : null;
    }

    static void Show(object? target, Sprite sprite)
    {
        if (target is SpriteView view) view.Sprite = sprite;
        else ((Picture)target!).Sprite = sprite;
    }
}
