using Brisvale.Game;
using Match3Engine.ObjectPool;

namespace Match3Engine;

/// <summary>Joins the edges of honey on neighbouring cells.</summary>
public static class HoneyExtension
{
    const float SpreadTime = 0.65f;

    internal static HoneyAbility? At(int x, int y) => FieldAssistant.main.GetSlot(x, y)?.GetAbility<HoneyAbility>();

    /// <param name="abilitySlot">A cell whose honey came or went.</param>
    /// <param name="Particles">Honey flows there from its neighbours; their edges open when it has arrived.</param>
    public static void UpdateNearHoney(Slot abilitySlot, bool Particles)
    {
        foreach (var side in Enum.GetValues<Side>())
        {
            if (abilitySlot[side] is not { } slot || slot.GetAbility<HoneyAbility>() is not { } honey) continue;
            if (!Particles)
            {
                honey.UpdateBorder();
                continue;
            }

            Flow(slot.Transform.Position, side);
            InvokeHelper.Invoke(() => Refresh(honey), SpreadTime);
        }
    }

    /// <summary>It may have been cleared meanwhile.</summary>
    static void Refresh(HoneyAbility honey)
    {
        if (honey != null && honey.GetRoot() != null) honey.UpdateBorder();
    }

    /// <summary>From the neighbour on that side into the middle.</summary>
    static void Flow(Vector3 from, Side side)
    {
        var (way, turn) = side switch
        {
            Side.Top => (-Vector3.UnitY, -90f),
            Side.Bottom => (Vector3.UnitY, 90f),
            Side.Right => (-Vector3.UnitX, 180f),
            Side.Left => (Vector3.UnitX, 0f),
            _ => (Vector3.Zero, 0f),
        };
        if (way == Vector3.Zero) return;
        SessionAssistant.main.Pool.Pop("SiltDiffusion", new ParticleEffect.Memento
        {
            position = from + way,
            rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * MathF.PI / 180),
        });
    }
}
