using Match3Engine.ObjectPool;

namespace Match3Engine;

/// <summary>How a swap looks, and one that is refused.</summary>
public sealed partial class AnimationAssistant
{
    /// <summary>The clip of the swapped chip; the other chip plays that of the opposite side.</summary>
    public static string GetSwapAnimation(Side side) => side switch
    {
        Side.Top => "ChipMatchVerticalMUp",
        Side.Bottom => "ChipMatchVerticalMDown",
        Side.Right => "ChipMatchHorizontalMR",
        Side.Left => "ChipMatchHorizontalML",
        _ => throw new ArgumentOutOfRangeException(nameof(side)),
    };

    public static string GetSwapAnimationOposite(Side side) => GetSwapAnimation(Utils.MirrorSide(side));

    /// <summary>"null" for a side to which nothing can be swapped.</summary>
    public static string GetFakeSwapAnimation(Side side) => side switch
    {
        Side.Top => "ChipMatchFailUp",
        Side.Bottom => "ChipMatchFailDown",
        Side.Right => "ChipMatchFailRight",
        Side.Left => "ChipMatchFailLeft",
        _ => "null",
    };

    /// <summary>The chip leans to that side and comes back.</summary>
    public void FakeSwapHandler(Chip swappedChip, Side swapSide)
    {
        var clip = GetFakeSwapAnimation(swapSide);
        if (clip == "null")
        {
            Log.Error("FakeSwapHandler animation Error", swappedChip);
            return;
        }

        if (swappedChip.animController != null) swappedChip.animController.Play(clip);
        if (swappedChip.animations != null) swappedChip.animations.PlayIdleAnimation(swappedChip.animController, queued: true);
        AudioAssistant.Shot(Constants.FAKE_MOVE_SOUND);
    }

    /// <summary>A spark between the two chips.</summary>
    public void ShowSwapEffect(Vector3 swappedPosition, Side swapSide)
    {
        var turn = swapSide switch
        {
            Side.Top => 90,
            Side.Bottom => -90,
            Side.Left => 180,
            _ => 0,
        };
        SessionAssistant.main.Pool.Pop(Constants.SWAP_CHIP_EFFECT, new ParticleEffect.Memento
        {
            position = swappedPosition,
            rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * MathF.PI / 180),
        });
    }
}
