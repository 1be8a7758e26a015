/*
 * Holds a photo's fragments and derives its state from their Unlocked flags on each call, so no
 * second flag has to be kept in step.
 */
namespace Brisvale.Game;

/// <summary>A photo that is put together from fragments.</summary>
public sealed class HistoricalPhoto
{
    public string Id { get; set; } = "";

    public List<PhotoFragment> fragments { get; } = [];

    public List<PhotoFragment> GetUnlockedFragments() => fragments.FindAll(x => x.Unlocked);

    /// <summary>
    /// True for a photo without fragments, as is IsAllFragmentsLocked; a caller that asks both must
    /// decide which wins.
    /// </summary>
    public bool IsAllFragmentsUnlocked() => fragments.TrueForAll(x => x.Unlocked);

    public bool IsAllFragmentsLocked() => fragments.TrueForAll(x => !x.Unlocked);

    /// <param name="fragmentIds">Those to unlock.</param>
    public void ApplyProgress(List<string> fragmentIds)
    {
        // The or keeps a fragment open that the list doesn't name; progress never locks one again.
        foreach (var fragment in fragments) fragment.Unlocked |= fragmentIds.Contains(fragment.Id);
    }
}
