namespace Brisvale.Engine;

/// <summary>
/// A figure of many pictures, moved by bones: in the world or on a canvas. What both can do stands in <see cref="Puppets"/>.
/// A reference of this type doesn't notice that its object is gone.
/// </summary>
public interface IPuppet
{
    PuppetData? Data { get; set; }

    /// <summary>Its parts replace those of the default skin.</summary>
    string Skin { get; set; }

    /// <summary>It can be told what to play.</summary>
    bool Ready { get; }

    /// <summary>For its data and skin of now.</summary>
    internal PuppetPlay Play { get; }

    /// <summary>It has to be drawn anew.</summary>
    internal void Change();
}
