namespace Brisvale.Engine;

/// <summary>One changing value of a clip.</summary>
sealed class ClipTrack
{
    // Set by the clip's file.
    /// <summary>A child of the player's object; empty for itself.</summary>
    public string path = "";
    public string of = "";
    public string keys = "";
    /// <summary>Added to the value at the clip's start.</summary>
    public bool relative;

    Curve? curve;
    SpriteKeys? sprites;

    /// <summary>Known from the start where it changes the object itself.</summary>
    Channel? channel;

    bool missingTold;

    /// <summary>Everything but "active", which starts and ends what an object does.</summary>
    public bool IsForTheEye => of != "active" && path.Length > 0;

    /// <summary>For a check: whether one of the objects that were tried has what it changes. None before the first.</summary>
    public bool? IsOfUse { get; set; }

    public bool IsReady => curve is not null || sprites is not null;

    /// <summary>Reads its keys; the text of an error, or none.</summary>
    public string? Prepare()
    {
        if (of == "sprite")
        {
            sprites = SpriteKeys.Read(keys, out var error);
            return error;
        }

        if (!Curve.TryParse(keys, out var read)) return $"\"{keys}\" are no keys";
        if (!PartChannels.IsPossible(of)) return $"a clip can't change \"{of}\"";
        curve = read;
        channel = PartChannels.OfObject(of);
        return null;
    }

    public float At(float time) => curve?.At(time) ?? sprites!.At(time);

    /// <summary>Finds what it changes on this object; logs once when it isn't there.</summary>
    public (EngineObject Target, Channel Channel)? Bind(Transform root)
    {
        if (Find(root) is { } found) return found;
        if (!missingTold) Log.Warning($"a clip finds no \"{path}\" with \"{of}\" on {root.Name}", root);
        missingTold = true;
        return null;
    }

    public (EngineObject Target, Channel Channel)? Find(Transform root)
    {
        var at = path.Length == 0 ? root : root.Child(path);
        if (at != null && channel != null) return (at, channel);
        return at != null ? sprites?.Bind(at) ?? PartChannels.Find(at, of) : null;
    }
}
