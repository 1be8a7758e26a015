/*
 * Shows the drop share of each colour and writes back only the shares that were changed. Both
 * directions compare with LevelLoadController.GetColors through ShareOf, while changes go into the
 * level's tRatio.
 */
using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>The colours that drop. Their order matters to the drop rates: it stays, and a new one comes last.</summary>
public sealed class UIChipSetPanel : UITaskPanel
{
    readonly List<UIChipPanel> rows = [];

    public override void SetFromField(FieldData data)
    {
        foreach (var row in rows) row.probabilityInputField.Value = ShareOf(data, row);
    }

    public override void SetToField(FieldData data)
    {
        foreach (var row in rows)
        {
            var (color, share) = ((int)row.colorType, row.probabilityInputField.Value);
            // An untouched row leaves tRatio as it is, even where the colour has no entry there.
            if (share == ShareOf(data, row)) continue;
            // A share of 0 removes all entries of the colour; otherwise its last entry changes in
            // place.
            if (share == 0) data.tRatio.RemoveAll(x => x.number == color);
            else if (data.tRatio.FindLast(x => x.number == color) is { } known) known.probability = share;
            else data.tRatio.Add(new TileRatios { number = color, probability = share });
        }
    }

    protected override void OnCreate() => Host.FindAll(rows);

    static int ShareOf(FieldData data, UIChipPanel row) => LevelLoadController.GetColors(data).Find(x => x.Color == (int)row.colorType).Weight;
}
