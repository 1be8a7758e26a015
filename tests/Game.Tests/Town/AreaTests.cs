/*
 * Follows the areas from the level numbers that open them, through the parts won and the thing
 * mended, to the clouds, the windows and the saved progress. Each test gets its own TownVisit,
 * since xUnit makes a new instance per test, and Dispose ends it. The tests set progress directly,
 * open areas with TryUnlockArea and then let time pass, because the records change at once while
 * the scene follows over some seconds.
 */
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.TownVisit;

namespace Brisvale.Game.Tests;

/// <summary>The valley's areas with their things, and the animals' own ones.</summary>
public sealed class AreaTests : IDisposable
{
    readonly TownVisit town = new();

    HeadlessGame Game => town.Game;

    public void Dispose() => town.Dispose();

    [Fact]
    public void Each_area_has_two_parts_a_mending_and_a_background_and_the_next_opens_after_them()
    {
        var (progress, areas) = (Game.Progress, AreaController.Instance!);
        for (var level = 1; level <= 130; level++)
        {
            progress.MaxMatch3Level = level;
            // Asked before TryUnlockArea, while the area is still closed. The answer is there at
            // 11, 21 and so on, but not at 1, whose area is open from the start.
            Assert.Equal(level % 10 == 1 && level > 1, areas.ChekcUnlockArea(Match3Type.Default, "", level) != null);
            areas.TryUnlockArea(Match3Type.Default, "", level);
            Assert.Equal((AreaType)((level - 1) / 10), progress.GetCurrentAreaType());
            Assert.Equal(progress.GetCurrentAreaType(), UtilityTools.GetAreaType(level));
            Assert.Equal(level % 10 != 1 || level == 1, UtilityTools.CheckIsTheSameArea(level - 1, level));
            Assert.NotNull(ResourceManager.GetLevelBackground(UtilityTools.GetAreaType(level)));

            progress.WinDebris(level);
            // Worked through: level 13 gives 13 % 10 / 3 = 1 part and 1 mended thing, 16 gives 2
            // parts, 19 would give 3 but stops at 2, and 20 gives no parts and 2 things, as the
            // mending uses them up.
            Assert.Equal((Math.Min(2, level % 10 / 3), level / 10), (progress.ListDebris.Count, progress.PropCount));
            // The sprites are dropped; the calls are made for the errors they may leave, which are
            // checked after the loop.
            progress.ListDebris.ForEach(id => ResourceManager.GetBagItemSettings().GetSpriteByID(id));
        }

        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_part_that_is_found_before_the_clouds_have_parted_is_in_the_bag()
    {
        Game.Progress.MaxMatch3Level = 13;
        Game.Progress.WinDebris(13);
        // Level 13 lies in the second area, which nobody has opened here with TryUnlockArea, and
        // yet its part is booked.
        Assert.Equal([201], Game.Progress.ListDebris);
    }

    [Fact]
    public void A_closed_area_shows_only_clouds_which_part_when_it_opens()
    {
        var (paddock, before) = (Get("paddock").Object!.Host, CountClouds());
        Assert.False(paddock.ActiveInScene);
        AreaController.Instance!.TryUnlockArea(Match3Type.Default, "", 11);
        Game.Step();
        Assert.True(paddock.ActiveInScene);
        // The paddock is switched on beneath clouds that are all still there; they go only in the
        // following seconds.
        Assert.Equal(before, CountClouds());
        Game.Play(2.5f);
        Assert.True(CountClouds() < before);
        Assert.True(paddock.Find<SpriteView>()!.WasVisible);
    }

    [Fact]
    public void The_tenth_level_ends_with_its_thing_mended_which_is_booked_before_it_shows()
    {
        Game.Progress.Match3Level = Game.Progress.MaxMatch3Level = 10;
        Game.Progress.ListDebris = [101, 102];
        // Takes the current level from the progress set above, so it must come after it and before
        // the start.
        LevelLoadController.SetCurrentLevelNum();
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        // Accepts whatever is said at each step; otherwise the talk would keep the level from
        // taking moves.
        Game.OnStep = () => UICharacterDialogueWindow.Current.AcceptButtonClick();
        Game.Until(() => SessionAssistant.IsPlaying && SessionAssistant.main.enableUserMoveRound, "no level");
        Assert.Equal("scenery/level-area0", App.Find<AreaBackground>()!.Host.Get<SpriteView>()!.Sprite!.Name, ignoreCase: true);
        var logic = (CollectLevelLogic)SessionAssistant.logic!;
        foreach (var goal in logic.GetMainTaskList())
            for (var i = 0; i < goal.Need; i++)
                logic.Collect(new CollectItemData { id = goal.TargetId, item = logic.Transform });

        var popup = Game.Await<UIFragmentFixPopup>(UIFragmentFixPopup.NameId);
        // The parts are already spent and the thing counted while the popup is only opening, so
        // the mending doesn't depend on the popup being closed.
        Assert.Equal((0, 1, "Front door"), (Game.Progress.ListDebris.Count, Game.Progress.PropCount, popup.title.Text));
        Game.Click(new Vector2(100, 100));
        // A click that comes too early is ignored, so the player can't skip the mending by
        // accident. After 2.5 seconds the same click leads on to the end of the level.
        Assert.True(popup.IsWindowVisible());
        Game.Play(2.5f);
        Game.Click(new Vector2(100, 100));
        Game.Await<UIBaseWindow>("LevelFinish");
    }

    [Fact]
    public void An_animal_area_pays_its_gift_once_counts_its_levels_and_is_there_after_a_restart()
    {
        AreaController.Instance!.TryUnlockArea(Match3Type.Default, "", 11);
        Game.Play(2.5f);
        Game.Click(town.LookAt("paddock"));
        // The land is open but the animals' own area isn't unlocked yet, so a click on it opens
        // nothing.
        Assert.True(Game.IsClosed(UIConstants.WINDOW_ANIMAL_AREA));

        var coins = Game.Game.GetCoins();
        Game.Game.Journal.UnlockAnimalArea("zebras");
        var gift = UIMainController.Instance.GetWindow<UIAreaRewardPopup>(UIConstants.POPUP_AREA_REWARD)!;
        gift.SetData("zebras", 100, SoftCurrencyType.Coins);
        for (var i = 0; i < 2; i++)
        {
            gift.OpenPopup();
            gift.OnAcceptButtonClick();
        }

        // Accepted twice, paid once: 100 more coins and not 200.
        Assert.Equal(coins + 100, Game.Game.GetCoins());
        // Gives the zebras so few levels that a single win brings up the popup for the last one.
        Game.Game.GameSettings.maxMatch3Levels.Insert(0, new() { type = Match3Type.Area, key = "zebras", level = 2 });
        Get("paddock").StepProgress("built");
        Game.Play(1);
        Game.Click(town.LookAt("paddock"));
        Game.Press(UIConstants.WINDOW_ANIMAL_AREA, "panel/area/play");
        Assert.Equal((Match3Type.Area, "zebras", 1), (LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.CurrentLevel));
        Game.Game.CompleteMatch3Level([]);
        UIGameWindow.Current!.OnStartMatch3ButtonClick(Match3Type.Area);
        // The main levels go on.
        Assert.DoesNotContain("Every fruit", Game.Await<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL).mainLabel.Text);

        town.Restart();
        var zebras = Game.Game.AnimalAreaController.GetData("zebras")!;
        // The win counted for the zebras alone: their level and coins are 1, and the main level is
        // still 1.
        Assert.Equal((true, 1, 1, 1),
            (Game.Game.Journal.GetAnimalArea("zebras")!.Unlocked, zebras.currentLevel, zebras.currentCoins, Game.Progress.Match3Level));
    }

    static int CountClouds()
    {
        var views = new List<SpriteView>();
        App.FindAll(views);
        return views.FindAll(view => view.Sprite != null && view.Sprite.Name.StartsWith("land/cloud")).Count;
    }
}
