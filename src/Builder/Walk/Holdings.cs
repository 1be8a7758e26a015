using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Shop;
using Training;

namespace Brisvale.Builder.Walking;

/// <summary>All that the player has earned, and the marks that keep it from being earned again; read from the running game, not from its save.</summary>
sealed class Holdings
{
    /// <summary>Before the levels and quests of a season, which begin anew with it.</summary>
    public const string OfSeason = "the season's ";

    public const string UnlimitedLives = "end of unlimited lives";

    const string Residents = "residents", Friends = "friends", DailyGift = "last daily gift", ContestSeen = "contest last seen";

    readonly Dictionary<string, string> lines = [];

    public Holdings()
    {
        var game = GameController.Instance!;
        NotePurse(game.GetProgress());
        NoteLevels(game);
        NoteStory(game);
        NoteTown(game);
        NoteGifts(game.GetProgress());
    }

    public IEnumerable<string> Differences(Holdings later, Predicate<string> leavesOut) =>
        from name in lines.Keys.Union(later.lines.Keys)
        let was = lines.GetValueOrDefault(name, "none")
        let now = later.lines.GetValueOrDefault(name, "none")
        // The opening scene begins again by itself, and brings its people along.
        // The calendar of gifts begins at the first look at it.
        where was != now && !IsContestPrize(later, name, was, now) && !(name == DailyGift && was == "0") && !(name is Residents or Friends && ActionManager.IsPlaying) && !leavesOut(name)
        select $"{name}: {was} became {now}";

    /// <summary>The prize of a contest that is over waits for the next way into the town.</summary>
    bool IsContestPrize(Holdings later, string name, string was, string now) => lines[ContestSeen] != later.lines[ContestSeen]
        && (name == ContestSeen || (name is nameof(SoftCurrencyType.Coins) or UnlimitedLives || name.StartsWith("booster ")) && Amount(now) > Amount(was));

    static int Amount(string text) => int.TryParse(text, out var amount) ? amount : 0;

    void Note(string name, object value) => lines[name] = value.ToString()!;

    void NoteAll<T>(string name, IEnumerable<T> items) => Note(name, $"[{string.Join(" ", items.Order())}]");

    void NotePurse(ProgressData progress)
    {
        // That of a season which is over is only in the list.
        foreach (var stored in progress.GetAllCurrency())
            if (progress.Currency.GetValueOrDefault(stored.type, stored.value) is not 0 and var amount)
                Note(stored.type.ToString(), amount);
        foreach (var type in Enum.GetValues<BoosterType>()) Note($"booster {type}", progress.GetBooster(type));
        Note("strongbox", progress.StrongBoxCoinCount);
        Note(UnlimitedLives, progress.InfinityLivesFinishTime);
        NoteAll("parts found", progress.ListDebris);
    }

    void NoteLevels(GameController game)
    {
        var progress = game.GetProgress();
        Note("level", progress.Match3Level);
        foreach (var series in progress.additionalMatch3Levels.Where(series => series.level > 1)) Note((series.type == Match3Type.Event ? OfSeason : "") + "level of " + series.key, series.level);
        foreach (var area in game.AnimalAreaController.animalAreas.Values) Note($"levels and stars of {area.key}", (area.currentLevel, area.currentCoins));
    }

    void NoteStory(GameController game)
    {
        foreach (var quest in Story.Quests.Where(quest => quest.Status is Quest.State.Building or Quest.State.Complete))
            Note((quest.ParentEventPack is null ? "" : OfSeason) + $"quest {quest.Id}", quest.Status);
        NoteAll(Friends, game.Journal.GetAllJournalFriends().Where(friend => friend.Unlocked).Select(friend => friend.Id));
        NoteAll("photos", game.Journal.GetUnlockedStoryPhotos().Select(photo => photo.Id));
        NoteAll("animal areas", game.Journal.GetAllJournalAnimalAreas().Where(area => area.Unlocked).Select(area => area.Id));
        NoteAll("letters", MailManager.Instance!.mails.Append(MailManager.Instance.Unclaimed).OfType<string>());
        NoteAll("bought", ShopController.Instance!.shopItems.Where(item => item.status == Status.bought).Select(item => item.key));
        foreach (var item in TrainingController.Instance!.trainingItems) Note($"training {item.key}", (item.upgrade.upgrade.currentProgress, item.Finished()));
    }

    void NoteTown(GameController game)
    {
        foreach (var building in Walker.Buildings)
        {
            // A timer isn't saved: a site is ready after a restart.
            Note($"building {building.buildingName}", building.InBuilding() ? "a site" : $"{building.CurrentState} {building.CurrentSkin}");
            NoteAll($"looks of {building.buildingName}", building.SkinOptions.Values.Where(look => look.Purchased).Select(look => look.Name));
        }

        NoteAll(Residents, game.GetAllCharacters().Values
            .Where(character => character.CharacterAI is { passerData: null } && !character.IsGuest).Select(character => character.characterName));
    }

    void NoteGifts(ProgressData progress)
    {
        NoteAll("boxes opened", progress.ListOpenedBox);
        // Its clock starts at the first look at the town, and is stored on the way into level 2.
        if (progress.Match3Level > 2) Note("free box taken", progress.FreeBoxGetTime);
        Note("wheel turned", progress.OpenDate);
        // One that was taken with the clock ahead counts as today's, from the next look at the calendar on.
        Note(DailyGift, Math.Min(DailyBonusController.Instance!.lastTime, DailyBonusController.Today * DateTimeUtils.SECONDS_IN_DAY));
        Note(ContestSeen, progress.LastShowGuyFawkesNightPopTime);
        Note("gifts in the inbox", RequestsManager.Instance!.requests.Count);
    }
}
