/*
 * Holds the app's Motions, null until App itself sets it.
 */
namespace Brisvale.Engine;

public sealed partial class App
{
    internal Motions Motions { get; private set; } = null!;
}
