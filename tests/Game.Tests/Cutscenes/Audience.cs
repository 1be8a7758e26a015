using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>A new player in the town, who reads or skips whatever plays and answers every window.</summary>
sealed class Audience : IDisposable
{
    public Audience(float speed = 12)
    {
        Game = new HeadlessGame { WatchesOpening = true, OnStart = () => Clock.Scale = speed };
        Game.EnterTown();
    }

    public HeadlessGame Game { get; }

    public static ActionManager Manager => ActionManager.Instance!;

    public static UICharacterDialogueWindow Dialogue => UICharacterDialogueWindow.Current;

    /// <summary>Plays these nodes, and those of further stages, in place of what runs.</summary>
    public static void Play(params ActionNode[][] stages) =>
        Assert.True(Manager.PlayQuestObject(new QuestObject { stage = [.. stages.Select(x => new ActionStageNode { action = [.. x] })] },
            new Quest(), clear: true));

    /// <summary>To the end of what plays, and of the windows that it leaves open.</summary>
    public void SitThrough(bool skip)
    {
        // Less than the manager's patience would let a scene pass that only its watch has ended.
        Game.Until(() => !Respond(skip) && !ActionManager.IsPlaying, "the scene doesn't end", seconds: 600 / Clock.Scale);
    }

    /// <summary>What a player does in this frame; false when nothing is open.</summary>
    public bool Respond(bool skip)
    {
        var root = UIMainController.Instance;
        switch (root.FindWindow(root.GetTopActiveWindowNameId()))
        {
            case null or UIGameWindow:
                return false;
            case UICharacterDialogueWindow dialogue:
                if (skip) dialogue.OnSkipButtonClick();
                if (dialogue.WaitsForAccept) dialogue.AcceptButtonClick();
                break;
            case UICustomizeBuildingWindow looks:
                looks.SelectBuildingSkin(1);
                looks.OnAcceptButtonClick();
                break;
            case UICustomizeBuildingShopWindow offer:
                offer.OnAcceptButtonClick();
                break;
            case var window when window.IsWindowCompletelyOpen():
                window.TryCloseWindowByEscapeButton();
                if (window.IsWindowVisible()) window.CloseWindow();
                break;
        }

        return true;
    }

    public void OpenAllAreas()
    {
        Game.Progress.MaxMatch3Level = Game.Progress.Match3Level = 130;
        AreaController.Instance!.ResetArea();
    }

    /// <summary>From its start to its end, however long it would take to build.</summary>
    public void Do(Quest quest, bool skip)
    {
        quest.Start();
        SitThrough(skip);
        if (quest.Status == Quest.State.Complete) return;
        quest.Complete();
        SitThrough(skip);
    }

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

    public void Dispose() => Game.Dispose();
}
