/*
 * Hands gifts to a running level: moves, time, boosters and special chips, or a push back for
 * climbers. ApplyGoods picks the case; AddTime, AddMoves and AddMove raise the limit and then call
 * GoOn, which ends the pause that Decide began and watches the limit anew. While moves are on
 * their way, movesComing keeps IsDecided from calling the level lost.
 */
using Brisvale.Game;

namespace Match3Engine;

public partial class LevelLogic
{
    /// <summary>Gives the level more moves, time or special chips, and lets it go on.</summary>
    /// <param name="goods">The gift.</param>
    /// <param name="replaceObject">Gets the objects on which it lands, so that pictures can fly there.</param>
    /// <param name="deletime">Seconds until it lands.</param>
    public bool ApplyGoods(Goods? goods, List<SceneObject>? replaceObject = null, float deletime = 0)
    {
        // True means that the gift went to the moves or the time; climbers pushed back, null and
        // unknown goods give false.
        switch (goods)
        {
            case ExtraBundle bundle:
                TrackBoosters(bundle);
                AddSpecialChips(bundle, replaceObject, deletime);
                // Hammers go to the player's boosters, not onto the board.
                if (bundle.HammerCount > 0 && GameController.Instance is { } game)
                    game.AddBooster(BoosterType.Hammer, bundle.HammerCount);
                HUDController.RefreshBoosterButton();
                if (IsTimerSession) AddTime(bundle.TimeAdd, replaceObject);
                else AddMoves(bundle.MovesCount, replaceObject, deletime);
                return true;
            case ExtraTime time:
                AddTime(time.Count);
                return true;
            case ExtraMoves moves:
                Run(AddMove(moves.Count));
                return true;
            case ReturnLizards back:
                PushBack<LizardMiniLogic>(back.Count);
                return false;
            case ReturnStoneGolems back:
                PushBack<StoneGolemMiniLogic>(back.Count);
                return false;
            default:
                return false;
        }
    }

    /// <summary>
    /// Does nothing when the level has no climbers of that kind.
    /// </summary>
    void PushBack<T>(int steps) where T : ClimberMiniLogic
    {
        if (miniLogics.Find(x => x is T) is T climbers) climbers.MoveDown(steps);
    }

    /// <summary>Boosters that come as a gift count as used.</summary>
    static void TrackBoosters(ExtraBundle bundle)
    {
        // One use is noted for each kind, however many come: three bombs count once.
        if (Achievements.Instance is not { } achievements) return;
        if (bundle.BombsCount > 0) achievements.TrackUseBooster(BoosterType.Bomb);
        if (bundle.DynamiteCount > 0) achievements.TrackUseBooster(BoosterType.Dynamite);
        if (bundle.WarheadsCount > 0) achievements.TrackUseBooster(BoosterType.Warhead);
        if (bundle.LightningCount > 0) achievements.TrackUseBooster(BoosterType.Lightning);
        if (bundle.HammerCount > 0) achievements.TrackUseBooster(BoosterType.Hammer);
    }

    static void AddSpecialChips(ExtraBundle bundle, List<SceneObject>? replaceObject, float deletime)
    {
        var board = FieldAssistant.main;
        for (var i = 0; i < bundle.BombsCount; i++) AddLater(slots => board.ReplaceRandomChipToPowerup(1, true, deletime, slots));
        for (var i = 0; i < bundle.DynamiteCount; i++) AddLater(slots => board.ReplaceRandomChipToPowerup(2, true, deletime, slots));
        // Warheads land without the delay, and their slots are not reported to replaceObject.
        for (var i = 0; i < bundle.WarheadsCount; i++) board.ReplaceRandomChipToPowerup(3, true);
        for (var i = 0; i < bundle.LightningCount; i++) AddLater(slots => board.ReplaceRandomChipToRainbow(slots, deletime));

        void AddLater(Func<List<Slot>, Steps> replace)
        {
            // The list is read as soon as Run returns, so the routine has to enter its slots
            // before its first wait.
            var slots = new List<Slot>();
            board.Run(replace(slots));
            foreach (var slot in slots) replaceObject?.Add(slot.Host);
        }
    }

    void AddTime(float seconds, List<SceneObject>? replaceObject = null)
    {
        if (seconds > 0 && HUDController.Instance is { } hud) replaceObject?.Add(hud.ProgressPanel.TimeLeftLabel.Host);
        TimeLeft += seconds;
        if (TimeLeft > 0) GoOn();
    }

    /// <summary>Lifts the pause that the lack of moves or time has caused, and no other.</summary>
    void GoOn()
    {
        // With no such pause open the running limit routine simply sees the new value. After the
        // pause that routine has ended, so SoftRestart must start another.
        if (!limitPause.Open || Attempt.IsClosed) return;
        SessionAssistant.main.ContinueSession(limitPause);
        SoftRestart();
    }

    void AddMoves(int count, List<SceneObject>? replaceObject, float deletime)
    {
        if (count > 0 && HUDController.Instance is { } hud) replaceObject?.Add(hud.ProgressPanel.MovesCountLabel.Host);
        if (deletime > 0) Run(Later());
        else Add();

        Steps Later()
        {
            // Raised before the wait and lowered in the same step that adds the moves, so no frame
            // sees neither the delivery nor its moves.
            movesComing++;
            yield return Wait.Seconds(deletime);
            movesComing--;
            Add();
        }

        void Add()
        {
            RaiseMoves(count);
            if (MovesCount > 0) GoOn();
        }
    }

    /// <summary>
    /// Five moves take 5 * 0.3 = 1.5 seconds. The whole delivery counts as one in movesComing, and
    /// play goes on only after the last move.
    /// </summary>
    Steps AddMove(int count)
    {
        movesComing++;
        for (var i = 0; i < count; i++)
        {
            yield return Wait.Seconds(0.3f);
            RaiseMoves(1);
        }

        movesComing--;
        if (MovesCount > 0) GoOn();
    }

    /// <summary>Never above the number that stands for no limit.</summary>
    void RaiseMoves(int count)
    {
        var before = MovesCount;
        // Added as long, because a timed level starts at int.MaxValue, where one more would wrap
        // to a negative number.
        MovesCount = (int)Math.Min((long)before + count, NoMovesLimit);
        // Grows by what was really added: 20 of 20 moves plus 5 become 25 of 25, so
        // WaitForFirstMove doesn't take the gift for a move made.
        givenMoves += MovesCount - before;
    }
}
