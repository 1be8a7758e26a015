/*
 * Keeps the journal's entries by id and tracks which are unlocked. The tables are filled by
 * ReadXml, then ApplyProgress and ApplyAreaProgress put saved progress on top without saving.
 * During play the Unlock methods set a flag and call Save, which hands the state to the storage.
 * Random fragments are drawn from a list of locked ones that is built once, so reading and
 * progress have to come before the first draw.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>What the story leaves in the journal: photos, friends and animal areas, in the order of the file.</summary>
public sealed partial class JournalController
{
    public const string XML_NAME = "journal";

    /// <summary>Of its texts.</summary>
    public const string Sheet = Constants.LOCALIZATION_SHEET_JOURNAL;

    readonly OrderedDictionary<string, StoryPhoto> _storyPhotos = [];
    readonly OrderedDictionary<string, JournalFriend> _friends = [];
    readonly OrderedDictionary<string, JournalAnimalArea> _animalAreas = [];
    readonly OrderedDictionary<string, HistoricalPhoto> _historicalPhotos = [];
    /// <summary>
    /// Null until the first draw; from then on UnlockPhotoFragment takes out what it opens.
    /// </summary>
    List<PhotoFragment>? _lockedFragments;

    public IEnumerable<StoryPhoto> GetAllStoryPhotos() => _storyPhotos.Values;

    /// <summary>
    /// Evaluated anew on each enumeration, so a result that is kept follows later unlocks.
    /// </summary>
    public IEnumerable<StoryPhoto> GetUnlockedStoryPhotos() => _storyPhotos.Values.Where(x => x.Unlocked);

    public IEnumerable<JournalFriend> GetAllJournalFriends() => _friends.Values;

    public IEnumerable<JournalAnimalArea> GetAllJournalAnimalAreas() => _animalAreas.Values;

    public IEnumerable<HistoricalPhoto> GetAllHistoricalPhotos() => _historicalPhotos.Values;

    /// <summary>
    /// The table itself, not a copy: a change by the caller changes the journal.
    /// </summary>
    public OrderedDictionary<string, JournalAnimalArea> GetJournalAnimalAreas() => _animalAreas;

    public JournalAnimalArea? GetAnimalArea(string key) => _animalAreas.GetValueOrDefault(key);

    /// <summary>Whether any is unlocked; it changes nothing.</summary>
    public bool UnlockAnyAnimalArea() => _animalAreas.Values.Any(x => x.Unlocked);

    /// <summary>One can be done now, in some area.</summary>
    public bool HasAnimalQuest() => _animalAreas.Values.Any(x => x.Unlocked && QuestSystem.Instance!.GetAnimalAreaPack(x.Id)?.AnyAvailableQuest() == true);

    public bool AnyLockedAnimalArea() => _animalAreas.Values.Any(x => !x.Unlocked);

    public void UnlockStoryPhoto(string id)
    {
        // An unknown id unlocks nothing, yet the save below still runs.
        if (_storyPhotos.TryGetValue(id, out var photo)) photo.Unlocked = true;
        Save();
    }

    public void UnlockJournalFriend(string id)
    {
        if (_friends.TryGetValue(id, out var friend)) friend.Unlocked = true;
        Save();
    }

    public void UnlockAnimalArea(string id)
    {
        if (_animalAreas.TryGetValue(id, out var area)) area.Unlocked = true;
        Save();
    }

    /// <summary>One that is still locked.</summary>
    public PhotoFragment? GetRandomPhotoFragment()
    {
        // Flattens the fragments of all photos, so each locked fragment has the same weight, not
        // each photo: with 1 left in one photo and 3 in another, the list has 4 entries.
        _lockedFragments ??= [.. _historicalPhotos.Values.SelectMany(x => x.fragments).Where(x => !x.Unlocked)];
        return _lockedFragments.Count == 0 ? null : _lockedFragments[Rand.Int(0, _lockedFragments.Count)];
    }

    public void UnlockPhotoFragment(PhotoFragment fragment)
    {
        // The flag is set even if no draw has built the list yet; the fragment need not come from
        // GetRandomPhotoFragment.
        fragment.Unlocked = true;
        _lockedFragments?.Remove(fragment);
        Save();
    }

    public void UnlockPhotoFragments(IEnumerable<PhotoFragment> fragments)
    {
        // Each fragment makes its own call to Save, so five fragments ask for five saves.
        foreach (var fragment in fragments) UnlockPhotoFragment(fragment);
    }

    /// <summary>Unlocks what is listed; unknown ids are skipped.</summary>
    /// <param name="storyProgress">Ids of photos.</param>
    /// <param name="friendsProgress">Ids of friends.</param>
    /// <param name="historicalProgress">Ids of fragments, by their photo.</param>
    public void ApplyProgress(List<string> storyProgress, List<string> friendsProgress, Dictionary<string, List<string>>? historicalProgress = null)
    {
        // Progress only adds: an entry the file has as unlocked stays so when the list lacks it.
        foreach (var photo in _storyPhotos.Values) photo.Unlocked |= storyProgress.Contains(photo.Id);
        foreach (var friend in _friends.Values) friend.Unlocked |= friendsProgress.Contains(friend.Id);
        // Fragment ids are unique only within a photo, hence the lists by photo id. Null counts as
        // no progress.
        foreach (var (id, fragments) in historicalProgress ?? []) _historicalPhotos.GetValueOrDefault(id)?.ApplyProgress(fragments);
    }

    public void ApplyAreaProgress(List<string> areaProgress)
    {
        // Like ApplyProgress, it neither locks an area again nor saves.
        foreach (var area in _animalAreas.Values) area.Unlocked |= areaProgress.Contains(area.Id);
    }

    static void Save()
    {
        // Until the storage is ready nothing is written, and the unlock stands in memory only.
        if (StorageController.Instance is not { isReady: true } storage) return;
        // Has to come before SaveAll, so that what is written includes the update.
        storage.data.areaData.Update();
        storage.SaveAll(fromMatch3: false);
    }
}
