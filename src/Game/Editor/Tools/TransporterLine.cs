namespace Brisvale.Game;

/// <summary>Draws a straight piece of one conveyor's line: one click for its start, one for its end.</summary>
public sealed class TransporterLine : BaseCreatorAction
{
    // Set by the template.
    public int LineId;
    public Picture swatch;

    /// <summary>It goes with its board.</summary>
    CreatorSlot? StartPoint;

    public override void ActiveHover()
    {
        base.ActiveHover();
        SetColor(light: true);
    }

    public override void DisActiveHover()
    {
        base.DisActiveHover();
        SetColor(light: false);
    }

    public override bool WorksOn(CreatorSlot slot) => slot.exist;

    public override void DoAction(CreatorSlot slot)
    {
        if (!slot.hasTransporter)
        {
            Board.OnRefused.Raise("A line needs the plates of a conveyor.");
        }
        else if (StartPoint == null)
        {
            StartPoint = slot;
        }
        else
        {
            var way = GetWay(StartPoint, slot);
            StartPoint = null;
            if (TransporterLineClearWay(way)) Board.ExtendLine(LineId, way);
            else Board.OnRefused.Raise("A piece runs straight over two or more free plates.");
        }
    }

    protected override void OnFirstFrame() => SetColor(light: false);

    void SetColor(bool light) => swatch.Color = Board.picture.lines.LineColor(LineId, light);

    static bool TransporterLineClearWay(List<CreatorSlot> way) => way.Count > 1 && way.TrueForAll(x => x is { hasTransporter: true, Data.transporter_idx: 0 });

    /// <summary>With both ends; empty unless they share a row or a column.</summary>
    static List<CreatorSlot> GetWay(CreatorSlot start, CreatorSlot finish)
    {
        if (start.x != finish.x && start.y != finish.y) return [];
        List<CreatorSlot> way = [start];
        while (way[^1] is var last && last != finish) way.Add(Board.GetSlot(last.x + Math.Sign(finish.x - start.x), last.y + Math.Sign(finish.y - start.y))!);
        return way;
    }
}
