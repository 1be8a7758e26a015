namespace Brisvale.Engine;

/// <summary>Has a colour that tweens and clips can change.</summary>
public interface ITinted
{
    Rgba Color { get; set; }
}
