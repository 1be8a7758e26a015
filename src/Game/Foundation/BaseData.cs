namespace Brisvale.Game;

/// <summary>One feature's part of the save.</summary>
public abstract class BaseData
{
    /// <summary>Before the save is written: take over what lives in the game.</summary>
    public virtual void Update() { }

    /// <summary>After the save was read: hand it to the game.</summary>
    public virtual void Apply() { }
}
