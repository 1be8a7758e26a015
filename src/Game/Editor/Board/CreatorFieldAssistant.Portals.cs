using System.Linq;

namespace Brisvale.Game;

/// <summary>An entry has the negative number of its exit. Portals that aren't joined yet all have the next free number.</summary>
public sealed partial class CreatorFieldAssistant
{
    /// <summary>The highest number that a pair has got.</summary>
    public int portalsKey { get; private set; }

    /// <summary>From none to an entry, to an exit, to none. The other end of its pair is free again.</summary>
    public void TurnPortal(CreatorSlot slot) => SetPortal(slot, slot.Data.portal switch { 0 => -1, < 0 => 1, _ => 0 });

    /// <param name="slot">Its cell.</param>
    /// <param name="sign">−1 an entry, 1 an exit, 0 none.</param>
    public void SetPortal(CreatorSlot slot, int sign)
    {
        if (slot.Connected.OrNull() is { } other)
        {
            slot.Connected = other.Connected = null;
            Number(other, portalsKey + 1);
        }

        slot.Data.portal = sign * (portalsKey + 1);
    }

    public void JoinPortals(CreatorSlot first, CreatorSlot second)
    {
        (first.Connected, second.Connected) = (second, first);
        portalsKey++;
        foreach (var slot in Slots.Where(x => x.Connected == null)) Number(slot, portalsKey + 1);
        Number(first, portalsKey);
        Number(second, portalsKey);
    }

    static void Number(CreatorSlot slot, int key) => slot.Data.portal = Math.Sign(slot.Data.portal) * key;

    void JoinLoadedPortals()
    {
        var portals = Slots.Where(x => x.Data.portal != 0).ToList();
        portalsKey = portals.Select(x => Math.Abs(x.Data.portal)).DefaultIfEmpty().Max();
        foreach (var pair in portals.GroupBy(x => Math.Abs(x.Data.portal)))
            if (pair.ToList() is [var a, var b] && a.Data.portal == -b.Data.portal)
                (a.Connected, b.Connected) = (b, a);
    }
}
