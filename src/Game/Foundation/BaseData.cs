namespace Brisvale.Game;

/// <summary>One feature's part of the save.</summary>
public abstract class BaseData
{
    /// <summary>Before the save is written: take over what lives in the game.</summary>
    public virtual void Update() { }

    /// <summary>After the save was read: hand it to the game.</summary>
    public virtual void Apply() { }

    /// <summary>
    /// The clock has gone back, or was ahead when the record was saved. What has happened can't lie ahead of now, so nothing
    /// waits longer than its own full time. A block that keeps such times pulls them back here.
    /// </summary>
    /// <param name="now">By the clock as it is now.</param>
    /// <param name="lastSeen">By the clock as the game saw it last.</param>
    public virtual void FollowClock(int now, int lastSeen) { }
}
