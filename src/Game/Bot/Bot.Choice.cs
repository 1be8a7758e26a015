using Candidate = Match3Engine.SessionAssistant.Move;

namespace Match3Engine;

/// <summary>How the bot chooses: every possible move gets points for what it brings, and the best one is made.</summary>
public sealed partial class Bot
{
    /// <summary>The last one of the highest worth.</summary>
    public Candidate FindBestMove(List<Candidate> moves)
    {
        var best = moves[0];
        foreach (var move in moves)
            if (move.potencial >= best.potencial)
                best = move;
        return best;
    }

    /// <summary>The auto-player of the running level; where there is none, one that makes no moves itself.</summary>
    public static Bot Adviser()
    {
        var host = SessionAssistant.main.Host;
        if (host.Get<Bot>() is { } bot) return bot;
        bot = host.Add<Bot>();
        bot.Enabled = false;
        return bot;
    }

    /// <summary>The move that it would make now, for somebody else to make; none when the board has none.</summary>
    public Candidate? Suggest()
    {
        collectLogic = (CollectLevelLogic)SessionAssistant.logic!;
        FindCandidates();
        return moves.Count == 0 ? null : FindBestMove(moves);
    }

    /// <summary>All that can be done now, with its worth.</summary>
    void FindCandidates()
    {
        moves.Clear();
        // The session uses its list again.
        moves.AddRange(Session.FindMoves());
        foreach (var move in moves) move.potencial += BombCost * Math.Max(0, move.solution!.count - 3);
        moves.AddRange(FindBombMoves());
        moves.AddRange(FindRainbowMoves());
        foreach (var task in collectLogic.TaskList)
            if (task.Collected < task.Need)
                CalcMovesPotencialForChipsCollect(moves, task.TargetId, 0);
        AddElements();
    }

    void AddElements()
    {
        if (Has<TreasureMap>()) CalcMovesPotencialForTreasureMapCollect(moves, GrassCost);
        CalcMovesPotencialForLampCollect(moves, LampCost);
        if (Has<WoodenBox>()) CalcMovesPotencialForSimpleBlockDestroy(moves, null, BlockCost);
        if (Has<Flowerbed>()) CalcMovesPotencialForSimpleBlockDestroy(moves, cell => cell.GetBlock() is Flowerbed, FlowerbedCost);
        if (Has<Cap>()) CalcMovesPotencialForSimpleBlockDestroy(moves, cell => cell.GetChip()?.chipType == Chip.CAP_CHIP_TYPE, CapsForMoveCost);
        if (Has<MultiBlock>()) CalcMovesPotencialForMultiBlockDestroy(moves, cell => cell.GetBlock() is MultiBlock, MultiBlockCost);
        if (Has<Stone>()) CalcMovesPotencialForStoneDestroy(moves, null, StoneCost);
        if (Has<Shell>()) CalcMovesPotencialForIceDestroy(moves, IceCost);
        if (Has<Lock>()) CalcMovesPotencialForLockDestroy(moves, LockCost);
        if (Has<Ground>()) CalcMovesPotencialForBlockDestroy(moves, null, HasDiamonds, HasDiamonds, JewelCost);
        if (Has<HoneyAbility>()) CalcMovesPotencialForBlockDestroy(moves, null, HasHoney, HasHoney, HoneyCost);
        if (Has<Lizard>()) CalcMovesPotencialForLizardFalling(moves, LizardFallCost);
        CalcMovesPotencialForPieces(moves);
    }

    static bool Has<T>() => FieldAssistant.main.HasCachedItems(typeof(T));
}
