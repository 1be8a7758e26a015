using Brisvale.Game;
using Core.InputModule.Handlers;
using Match3Engine.Builder.Resource;
using Match3Level;

namespace Match3Engine;

/// <summary>Waits for a match of its colour beside it, or for a blast.</summary>
public sealed class ColorBall : BreakingChip
{
    // Set by the template.
    public SpriteView bodyRenderer;

    /// <summary>The colour that it waits for.</summary>
    internal int targetReactionColor = -1;

    bool _destroyed;

    public void Initialize(CellData data)
    {
        targetReactionColor = data.colorBallColor;
        if (ResourceManager.GetResource<ColorBallResource>(Constants.PATH_TO_COLORBALL_BUILD_SETTINGS) is { } balls && targetReactionColor >= 0)
            bodyRenderer.Sprite = balls.GetSpriteByID(targetReactionColor);
    }

    protected override bool DoExplode() => Collect();

    protected override bool DoMatchNear(int nearId) => nearId == targetReactionColor && Collect();

    protected override bool DoClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    bool Collect()
    {
        if (_destroyed) return false;
        _destroyed = true;
        Run(Break());
        return true;
    }
}
