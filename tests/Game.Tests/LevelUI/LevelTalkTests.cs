/*
 * Plays real levels through LevelStage and watches the character dialogue: when it opens, whether
 * it opens twice, which pieces it hides and how the buttons look beneath it. The tests step frame
 * by frame until IsTalking turns true, with a limit on the frames so that a talk that doesn't come
 * can't hang the run. For the speech's place, FindPieces turns a level file into places and marks,
 * and IsCovered compares those places with the dialogue on the screen. The game is reached through
 * statics, so one stage is disposed before the next is made.
 */
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What is said before and after a level.</summary>
public sealed class LevelTalkTests
{
    static bool IsTalking => UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_CHARACTER_DIALOGUE);

    static float ButtonsShown => LevelStage.Hud.SettingsPanelTrans.Host.Get<UiGroup>()!.Alpha;

    [Fact]
    public void The_last_word_waits_until_the_board_is_at_rest()
    {
        using var stage = new LevelStage(level: 1);
        stage.Begin();
        var (session, move) = (SessionAssistant.main, SessionAssistant.main.FindMoves()[0]);
        // The swap takes a side, not a cell: from x 2 to x 3 is Right, and a move that doesn't
        // raise x is taken as Top, so the first move found has to go right or up.
        AnimationAssistant.main.SwapChipTo(FieldAssistant.main.GetChip(move.fromX, move.fromY)!, move.toX > move.fromX ? Side.Right : Side.Top);
        // The win has to be forced while pieces fall. Forced on a resting board, it would prove
        // nothing about waiting.
        for (var i = 0; i < 300 && session.gravity == 0; i++) stage.Step();
        SessionAssistant.logic!.ForceWin();
        Assert.False(session.CanIFinish());
        // The loop stops at the first frame with a talk, so the next line checks the state of the
        // board at the moment the talk opens.
        for (var i = 0; i < 600 && !IsTalking; i++) stage.Step();
        Assert.True(IsTalking && session.CanIFinish());
    }

    [Fact]
    public void What_is_said_before_a_level_is_said_once()
    {
        using var stage = new LevelStage(level: 8);
        Assert.True(Begins());
        Scenes.Load(SceneLoader.Level);
        stage.Step();
        Assert.False(Begins());

        // Another level must speak again, which shows that the memory is kept for each level and
        // isn't one flag for all.
        stage.Game!.GetProgress().Match3Level = stage.Game.GetProgress().MaxMatch3Level = 10;
        Scenes.Load(SceneLoader.Level);
        stage.Step();
        Assert.True(Begins());

        // Whether somebody spoke.
        bool Begins()
        {
            var talked = false;
            for (var i = 0; i < 1800 && !SessionAssistant.main.enableUserMoveRound; i++)
            {
                // Gathered over all frames, because a talk may be over by the time the player can
                // move; it is read before Bot.Listen can change anything.
                talked |= IsTalking;
                Bot.Listen();
                stage.Step();
            }

            return talked;
        }
    }

    /// <summary>Before these levels somebody speaks of pieces that are known, or of what they are for.</summary>
    static readonly Dictionary<int, string[]> Spoken = new()
    {
        [21] = ["ice"],
        [24] = [Lamp, Basket],
        [27] = [Cap],
        [37] = ["grs"],
        [97] = [Pendant, Basket],
        [114] = [Mushroom, Basket],
        [118] = [Hat, Basket],
    };

    /// <summary>
    /// These have to match what Mark returns, letter for letter: name and value for settings that
    /// several kinds share, else the bare name.
    /// </summary>
    const string Lamp = "tile=\"7\"", Cap = "tile=\"8\"", Pendant = "tile=\"50\"", Mushroom = "tile=\"1003\"", Hat = "tile=\"1006\"", Basket = "isEx";

    /// <summary>No other place may cover fewer of the pieces that are spoken of: those that no level before has, and the ones above.</summary>
    [Fact]
    public void A_speech_leaves_in_sight_what_it_speaks_of()
    {
        var known = new HashSet<string>();
        var faults = new List<string>();
        for (var level = 1; ContentFiles.Read($"resources/leveldesign/mainlevels/st{level:000}.xml") is { } file; level++)
        {
            var pieces = FindPieces(XDocument.Load(new MemoryStream(file)));
            // A piece counts if one of its marks is new or is listed for this level; an empty cell
            // has no marks and never counts. This must run before the next line adds the marks to
            // the known ones, or nothing would be new.
            var spoken = pieces.FindAll(x => !known.IsSupersetOf(x.Marks) || Spoken.TryGetValue(level, out var marks) && x.Marks.Overlaps(marks)).ConvertAll(x => x.Place);
            foreach (var piece in pieces) known.UnionWith(piece.Marks);
            if (spoken.Count == 0) continue;
            foreach (var (width, height) in new[] { (1024, 768), (1280, 720), (1680, 720) })
            {
                using var stage = new LevelStage(level) { Window = new(width, height) };
                // Leaves the loop over window sizes only, since a level without an opening talk
                // has none at any size.
                if (ResourceManager.GetDialogueResource()!.GetDialogueType(level, StartOrEnd.Start) == DialogueType.Null) break;
                for (var i = 0; i < 600 && !IsTalking; i++) stage.Step();
                stage.Play(0.5f);
                // Counted before the loop below moves the speech away from the place that the game
                // chose.
                var chosen = spoken.Count(IsCovered);
                var covered = Array.ConvertAll(Enum.GetValues<SpeechPlace>(), place =>
                {
                    UICharacterDialogueWindow.Current.PlaceSpeech(place);
                    stage.Step();
                    return spoken.Count(IsCovered);
                });
                // The choice needn't cover nothing, only as little as the best place: 2 covered
                // passes against 3, 2 and 4, but fails against 3, 1 and 4.
                if (chosen > covered.Min()) faults.Add($"level {level}, {width} x {height}: {chosen} of {spoken.Count} are covered; by place {string.Join(", ", covered)}");
            }
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void Buttons_that_a_talk_covers_look_like_it()
    {
        using var stage = new LevelStage(level: 8);
        for (var i = 0; i < 600 && !IsTalking; i++) stage.Step();
        stage.Step();
        Assert.True(IsTalking && ButtonsShown < 1);
        stage.Begin();
        Assert.Equal((false, 1), (IsTalking, ButtonsShown));
    }

    /// <summary>What each cell holds, with its place from the middle of the board.</summary>
    static List<(Vector2 Place, HashSet<string> Marks)> FindPieces(XDocument level)
    {
        var lines = level.Descendants("Line").Select(line => line.Elements("Cell").ToList()).ToList();
        return [.. lines.SelectMany((line, row) => line.SelectMany((cell, x) =>
        {
            // Rows count downwards in the file but y grows upwards. In a board of 9 lines with 7
            // cells, the first cell lies at (-3, 4) and the last at (3, -4).
            var place = new Vector2(x + 0.5f - line.Count / 2f, lines.Count / 2f - row - 0.5f);
            var marks = cell.Attributes().Select(Mark).ToHashSet();
            // It hangs below its cell.
            return marks.Remove(Basket) ? new[] { (place, marks), (place - Vector2.UnitY, [Basket]) } : [(place, marks)];
        }))];
    }

    /// <summary>Most kinds of pieces have a setting of their own; these share one.</summary>
    static string Mark(XAttribute setting) => setting.Name.LocalName is "tile" or "lcks" or "clb_clr" ? setting.ToString() : setting.Name.LocalName;

    /// <summary>
    /// Needs an open dialogue and a board centred on the world's origin with cells one unit wide.
    /// Touching either the speech or the name is enough to count as covered.
    /// </summary>
    static bool IsCovered(Vector2 cell)
    {
        // A piece that can be seen but for its edge is in sight.
        var half = new Vector2(0.2f);
        Vector2 OnScreen(Vector2 place) => FieldCamera.WorldToScreenPoint(new(place, 0)).AsVector2();
        var piece = Rect.Between(OnScreen(cell - half), OnScreen(cell + half));
        var talk = UICharacterDialogueWindow.Current;
        return talk.speech.OnScreen().Meets(piece) || ((UiRect)talk.goCharacterNameLeft.Transform).OnScreen().Meets(piece);
    }
}
