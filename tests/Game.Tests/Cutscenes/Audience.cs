using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>A player of the story who can be given scenes of a test, and tells what they leave behind.</summary>
sealed class Audience(float speed = 12, Vector2? screen = null, int seed = 1) : StoryPlayer(speed, screen, seed)
{
    public static ActionManager Manager => ActionManager.Instance!;

    public static UICharacterDialogueWindow Dialogue => UICharacterDialogueWindow.Current;

    /// <summary>Plays these nodes, and those of further stages, in place of what runs.</summary>
    public static void Play(params ActionNode[][] stages) =>
        Assert.True(Manager.PlayQuestObject(new QuestObject { stage = [.. stages.Select(x => new ActionStageNode { action = [.. x] })] },
            new Quest(), clear: true));

    public void OpenAllAreas() => Reach(130);

    /// <summary>All that scenes leave behind, as lines to compare.</summary>
    public List<string> Town()
    {
        var game = Game.Game;
        return
        [
            .. Assets.Load<TownMap>("Town/map")!.buildings.Select(x => Building.Named(x.id)).OfType<Building>()
                .Select(x => $"{x.buildingName}: {x.CurrentState} {x.CurrentSkin}"),
            .. game.GetAllCharacters().Values.Where(x => x.CharacterAI is { passerData: null } && !x.IsGuest)
                .Select(x => $"{x.characterName} lives here in \"{x.skinManager.currentSkin}\"").Order(),
            .. game.Journal.GetAllJournalFriends().Where(x => x.Unlocked).Select(x => "friend " + x.Id),
            .. game.Journal.GetUnlockedStoryPhotos().Select(x => "photo " + x.Id),
            .. game.Journal.GetAllJournalAnimalAreas().Where(x => x.Unlocked).Select(x => "area " + x.Id),
            .. MailManager.Instance!.mails.Select(x => "letter " + x),
            .. Reported.Currencies().Select(x => $"{(SoftCurrencyType)x.Key}: {x.Value}"),
            .. Reported.Boosters().Select(x => $"booster {x.Key}: {x.Value}"),
        ];
    }
}
