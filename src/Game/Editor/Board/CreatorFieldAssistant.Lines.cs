using System.Linq;

namespace Brisvale.Game;

/// <summary>A line is one conveyor: its cells, numbered in the order in which chips travel.</summary>
public sealed partial class CreatorFieldAssistant
{
    /// <summary>In the order of the steps.</summary>
    public List<CreatorSlot> GetLine(int id) => [.. Slots.Where(x => x.Data.transporter_idx == id).OrderBy(x => x.Data.transporter_step)];

    /// <summary>The cells come after the line's highest step.</summary>
    public void ExtendLine(int id, List<CreatorSlot> cells)
    {
        var step = GetLine(id).LastOrDefault()?.Data.transporter_step ?? 0;
        foreach (var cell in cells.Select(x => x.Data)) (cell.transporter_idx, cell.transporter_step, cell.transporter_isTile) = (id, ++step, true);
    }

    /// <summary>Its cells keep their plates.</summary>
    public void RemoveLine(int id)
    {
        foreach (var cell in GetLine(id).Select(x => x.Data)) (cell.transporter_idx, cell.transporter_step, cell.transporter_isTile) = (0, 0, false);
    }
}
