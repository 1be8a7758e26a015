using Match3Engine;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>The game itself would refuse the level.</summary>
sealed class LevelFormRule : LevelRule
{
    internal override IEnumerable<string> Check(FieldData level) => LevelForm.Faults(level);
}
