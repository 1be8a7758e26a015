namespace Brisvale.Game;

public enum UIAnimationMode
{
    Default = 0,

    /// <summary>Begins at the other end, wherever the element is.</summary>
    Force = 1,

    /// <summary>Without a move.</summary>
    Immediate = 2,
}
