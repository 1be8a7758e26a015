/*
 * Describes a friend for the journal: the sprite follows the Unlocked flag, and the texts are
 * looked up by keys on each read.
 */
namespace Brisvale.Game;

/// <summary>Somebody who gets a page of the journal on arrival.</summary>
public sealed class JournalFriend
{
    public string Id { get; set; } = "";

    public bool Unlocked { get; set; }

    public string UnlockedSprite { get; set; } = "";

    public string LockedSprite { get; set; } = "";

    public string CurrentSpriteName => Unlocked ? UnlockedSprite : LockedSprite;

    /// <summary>
    /// The id is part of the key: "baker" gives JournalFriends.baker.Name.
    /// </summary>
    public string LocalizedName => Language.Get($"JournalFriends.{Id}.Name", JournalController.Sheet);

    /// <summary>
    /// The key has no id, so a locked friend's name isn't given away.
    /// </summary>
    public string UnavailableName => Language.Get("JournalFriends.Unavailable.Name", JournalController.Sheet);

    public string LocalizedDescription => Language.Get($"JournalFriends.{Id}.Desc", JournalController.Sheet);
}
