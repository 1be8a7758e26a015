/*
 * Sets the levels and currencies of two saves side by side, old against new, as the creator fills
 * them in.
 */
namespace Brisvale.Game;

/// <summary>One of two saves was chosen.</summary>
public sealed class TrackUnsyncData
{
    public int levelIdOld;
    public int levelMatIdOld;
    public int levelIdNew;
    public int levelMatIdNew;
    public Dictionary<int, int> currencyOld = [];
    public Dictionary<int, int> currencyNew = [];
    public bool isDepositor;
}
