namespace Brisvale.Engine;

/// <summary>Can be seen through as a whole, without a colour of its own.</summary>
public interface IFaded
{
    /// <summary>From 0, not to be seen, to 1.</summary>
    float Alpha { get; set; }
}
