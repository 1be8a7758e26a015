namespace Brisvale.Engine;

/// <summary>A puppet of the world or of the interface. A reference of this type doesn't notice that its object is gone.</summary>
public interface IPuppet
{
    PuppetData? Data { get; set; }

    /// <summary>It can be told what to play.</summary>
    bool Ready { get; }

    /// <summary>What plays now; null between two motions.</summary>
    string? Current { get; }

    float Speed { get; set; }

    /// <summary>Raised with the name at the end of each motion, and of every round of a loop.</summary>
    Signal<string> Completed { get; }

    void SetSkin(string name);

    /// <summary>Back to how the bones rest.</summary>
    void ResetPose();

    /// <summary>Forgets all that plays or waits; the pose stays.</summary>
    void Clear();

    /// <param name="anim">Plays when those before it have ended; a loop ends with its round.</param>
    /// <param name="loop">Begins anew until something waits behind it.</param>
    /// <param name="delay">Seconds after the one before.</param>
    void Queue(string anim, bool loop = false, float delay = 0);

    /// <summary>Seconds of a motion; 0 when there is none.</summary>
    float LengthOf(string anim);
}
