/*
 * Sends a match, a blast and a match beside it to Collect, which starts the inherited Break
 * routine with its own sound and effect.
 */
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Is collected by the first match or blast that reaches it, also by a match beside it.</summary>
public sealed class Snowflake : BreakingChip
{
    bool _collected;

    protected override void OnCreate()
    {
        base.OnCreate();
        Tell.Created(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Tell.Destroyed(this);
    }

    protected override bool DoMatch() => Collect();

    protected override bool DoExplode() => Collect();

    protected override bool DoMatchNear(int nearId) => Collect();

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    bool Collect()
    {
        if (_collected) return false;
        // Set before Break starts and never cleared, so further hits during the routine return
        // false and can't count twice.
        _collected = true;
        Run(Break(sound: Constants.JAM_BOTTOM_SOUND, effect: Constants.SNOWFLAKE_CRUSH_EFFECT));
        return true;
    }
}
