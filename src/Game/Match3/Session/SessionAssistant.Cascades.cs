using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    const int PointsForThree = 60;
    const int PointsForEach = 40;
    const int LeastForBomb = 4;

    /// <summary>So many scans with the same number of matches mean that nothing comes of them.</summary>
    const int MostEqualScans = 500;

    readonly List<Solution> solutions = [];

    // PERF: filled anew by each search, and by each match of three.
    readonly List<Solution> madeSolutions = [];
    Match? spareMatch;

    /// <summary>What changes was when the still board was last searched in vain.</summary>
    int matchedAt;

    /// <summary>No match waits on the board.</summary>
    internal bool IsMatched => matchedAt == changes;

    /// <summary>Worth of a match; grows with each one until the board is at rest.</summary>
    internal int distroyingCount = 1;

    /// <summary>Resolves one match: three chips go, more of them become a bomb.</summary>
    /// <param name="solution">As it was found; the board is looked at again.</param>
    /// <param name="multiple">How much it counts.</param>
    public void MatchSolution(Solution solution, int multiple)
    {
        EventCount++;
        var centre = FieldAssistant.main.GetChip(solution.x, solution.y);
        if (centre == null || !centre.IsMatcheble()) return;

        var match = spareMatch ?? new Match();
        spareMatch = null;
        if (solution.h)
        {
            Walk(match, match.Row, centre, 1, 0);
            Walk(match, match.Row, centre, -1, 0);
        }

        if (solution.v)
        {
            Walk(match, match.Column, centre, 0, 1);
            Walk(match, match.Column, centre, 0, -1);
        }

        match.Add(centre, match.Column);
        // The other match of the same swap may have taken the rest.
        if (match.All.Count < 3) return;
        match.Column.AddRange(match.Row);
        if (solution.count >= LeastForBomb && match.Column.Count > 0)
        {
            // The collapse keeps the lists.
            MakeBomb(match, solution.count);
            return;
        }

        Crush(match.All, PointsForThree * multiple);
        match.Clear();
        spareMatch = match;
    }

    /// <summary>All matches of the board, in the order of its cells. The next search uses the list again, and what is in it.</summary>
    public List<Solution> FindSolutions()
    {
        solutions.Clear();
        ReadIds();
        foreach (var holder in FieldAssistant.main.allSlotsForChip)
        {
            if (!IsInLine(holder.slot.x, holder.slot.y)) continue;
            if (madeSolutions.Count == solutions.Count) madeSolutions.Add(new Solution());
            if (holder.MatchAnaliz(madeSolutions[solutions.Count]) is { } solution) solutions.Add(solution);
        }

        return solutions;
    }

    /// <summary>Once the board is at rest, a match is worth as much as the first one again.</summary>
    public Steps ResetCount()
    {
        while (!CanIFinish()) yield return Wait.Frame;
        distroyingCount = 1;
    }

    /// <summary>Looks for matches that nobody made and resolves the best one, again and again.</summary>
    Steps FindingSolutionsRoutine()
    {
        Func<bool> mayScan = CanISeachSolutions;
        int counter = 0, prevSolutionsCount = 0;
        while (true)
        {
            if (!isPlaying)
            {
                yield return Wait.Frame;
                continue;
            }

            if (CanIResetDestoryingCount()) distroyingCount = 1;
            yield return Wait.Held(mayScan, 0.1f);
            var found = FindSolutions();
            if (found.Count == 0)
            {
                // What still falls may match where it lands.
                if (CanIWait()) matchedAt = changes;
                counter = 0;
                yield return Wait.Frame;
                continue;
            }

            counter = found.Count == prevSolutionsCount ? counter + 1 : 0;
            prevSolutionsCount = found.Count;
            if (counter > MostEqualScans)
            {
                Log.Warning($"{found.Count} matches don't go away; waiting for the board to change", this);
                counter = 0;
                matchedAt = changes;
                while (IsMatched) yield return Wait.Frame;
                continue;
            }

            MatchSolution(Best(found), ++distroyingCount);
        }
    }

    /// <summary>The first one of the highest worth.</summary>
    static Solution Best(List<Solution> found)
    {
        var best = found[0];
        foreach (var solution in found)
            if (solution.potencial > best.potencial)
                best = solution;
        return best;
    }

    /// <summary>Follows the chips of that id from the middle.</summary>
    static void Walk(Match match, List<Chip> line, Chip centre, int dx, int dy)
    {
        for (int x = centre.X + dx, y = centre.Y + dy; ; x += dx, y += dy)
        {
            var chip = FieldAssistant.main.GetChip(x, y);
            if (chip == null || chip.id != centre.id || !chip.IsMatcheble()) return;
            match.Add(chip, line);
        }
    }

    static void Crush(List<Chip> chips, int points)
    {
        HUDController.SetScoreNum(points);
        HUDController.SetScorePopup(chips[0].parentSlot!.Transform.Position, chips[1].id, points);
        foreach (var chip in chips)
            if (chip.parentSlot != null)
                chip.parentSlot.slot.ProcessMatch(near: true, destroyChip: true, ignoreFrame: true);
    }

    void MakeBomb(Match match, int count)
    {
        var target = match.Newest!;
        if (!Match.CanCollapse(target)) target = match.Column[0];
        var cell = target.parentSlot!.slot;
        foreach (var chip in match.Column) chip.collapseToPowerup = true;
        var radius = Math.Min(count - LeastForBomb, Constants.BOMB_MAX_RADIUS);
        Match3AnalyiticsController.Current?.CreateBomb(radius);
        AnimationAssistant.main.CollapseChipsToBomb(radius, cell.x, cell.y, match.Column, match.All);

        var points = PointsForEach * count;
        HUDController.SetScoreNum(points);
        HUDController.SetScorePopup(cell.Transform.Position, target.id, points);
        LevelTry.Current?.CountFireworks(count, cell.Transform.Position);
    }

    /// <summary>The chips of one match.</summary>
    sealed class Match
    {
        public readonly List<Chip> All = [];

        // Those that may merge into a bomb.

        public readonly List<Chip> Row = [];
        public readonly List<Chip> Column = [];

        /// <summary>The one that moved last; the bomb goes into its cell.</summary>
        public Chip? Newest;

        public static bool CanCollapse(Chip chip) => !chip.LockDestroy && chip.parentSlot!.slot.OrNull() is { locked: false, waitChip: false };

        public void Add(Chip chip, List<Chip> line)
        {
            All.Add(chip);
            if (CanCollapse(chip)) line.Add(chip);
            if (Newest == null || chip.movementID > Newest.movementID) Newest = chip;
        }

        public void Clear()
        {
            All.Clear();
            Row.Clear();
            Column.Clear();
            Newest = null;
        }
    }
}
