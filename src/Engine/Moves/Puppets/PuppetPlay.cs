namespace Brisvale.Engine;

/// <summary>What both kinds of puppets have in common: data, skin, motions.</summary>
sealed class PuppetPlay
{
    readonly Behaviour owner;
    readonly PuppetTrack track;
    PuppetPose? pose;
    string skin = "";

    public PuppetPlay(Behaviour owner)
    {
        this.owner = owner;
        track = new PuppetTrack(Completed);
    }

    public Signal<string> Completed { get; } = new();

    public float Speed
    {
        get => track.Speed;
        set => track.Speed = value;
    }

    public string? Current => track.Current;

    /// <summary>Ready for this data in this skin; other data begins without any motion.</summary>
    public PuppetPlay For(PuppetData? data, string wanted)
    {
        if (!ReferenceEquals(data, pose?.Data))
        {
            track.Clear();
            track.Rest();
            pose = data is null ? null : new PuppetPose(data);
        }
        else if (skin == wanted)
        {
            return this;
        }

        skin = wanted;
        if (skin.Length > 0) HasSkin(skin);
        pose?.Dress(pose.Data.Skin(skin));
        return this;
    }

    /// <summary>Logs when there is none.</summary>
    public bool HasSkin(string name)
    {
        if (pose?.Data.Skin(name) is not null) return true;
        Log.Warning($"{owner.Name}: the puppet has no skin \"{name}\"", owner);
        return false;
    }

    public void Queue(string name, bool loop, float delay)
    {
        var motion = pose?.Data.Motion(name);
        if (motion is null) Log.Warning($"{owner.Name}: the puppet has no motion \"{name}\"", owner);
        track.Queue(name, motion, loop && motion is not null, delay);
    }

    public void Clear() => track.Clear();

    public void Rest() => track.Rest();

    /// <summary>False when nothing plays or waits any more.</summary>
    public bool Advance()
    {
        track.Advance();
        return !track.IsIdle;
    }

    public void Write(Mesh mesh, float size) => pose?.Write(mesh, track.Shown, track.Time, size);

    /// <summary>Seconds of a motion; 0 when there is none.</summary>
    public float LengthOf(string name) => pose?.Data.Motion(name)?.length ?? 0;
}
