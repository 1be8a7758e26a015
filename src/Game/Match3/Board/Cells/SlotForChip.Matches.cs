namespace Match3Engine;

public sealed partial class SlotForChip
{
    /// <summary>The match of its chip with the row and the column around it; none when there are fewer than three.</summary>
    /// <param name="into">Takes the answer, in place of a new one.</param>
    public SessionAssistant.Solution? MatchAnaliz(SessionAssistant.Solution? into = null)
    {
        var centre = GetChip();
        if (centre == null || centre.destroing || centre.collapseToPowerup || !centre.IsMatcheble()) return null;

        int rowValue = 0, columnValue = 0;
        var right = Count(centre.id, 1, 0, ref rowValue);
        var left = Count(centre.id, -1, 0, ref rowValue);
        var up = Count(centre.id, 0, 1, ref columnValue);
        var down = Count(centre.id, 0, -1, ref columnValue);
        bool v = up + down >= 2, h = right + left >= 2;
        if (!v && !h) return null;

        var potencial = 0;
        if (v) potencial += columnValue + (h ? rowValue : 0);
        if (h) potencial += rowValue + (v ? columnValue : 0);
        if (potencial >= 5) potencial += getBombPotencial(potencial);

        var found = into ?? new SessionAssistant.Solution();
        found.count = 1 + (v ? up + down : 0) + (h ? right + left : 0);
        found.potencial = potencial + centre.GetPotencial();
        (found.id, found.x, found.y) = (centre.id, slot.x, slot.y);
        (found.v, found.posV, found.negV) = (v, up, down);
        (found.h, found.posH, found.negH) = (h, right, left);
        return found;
    }

    static int getBombPotencial(int combinedChips) => combinedChips switch
    {
        5 => 20,
        6 => 36,
        7 => 68,
        _ => 5,
    };

    /// <summary>Chips of that id in a row from here; a wall between them doesn't matter, a hole does.</summary>
    int Count(int id, int dx, int dy, ref int value)
    {
        var board = FieldAssistant.main;
        var count = 0;
        while (board.GetChip(slot.x + dx * (count + 1), slot.y + dy * (count + 1)) is { } chip && chip.id == id && chip.IsMatcheble())
        {
            value += chip.GetPotencial();
            count++;
        }

        return count;
    }
}
