namespace Brisvale.Engine;

enum PosePart
{
    None,
    X,
    Y,
    Z,
    Angle,
    Scale,
    ScaleX,
    ScaleY,
    ScaleZ,
}

/// <summary>Gathers what the tracks of a clip change on one object, and writes it at once.</summary>
// PERF: most clips have five tracks for the picture of a chip, and dozens of them play in a cascade.
struct Pose
{
    Transform? target;
    Vector3 position;
    Vector3 angles;
    Vector3 scale;

    public void Set(Transform on, PosePart part, float value)
    {
        if (!ReferenceEquals(on, target))
        {
            Write();
            (target, position, angles, scale) = (on, on.LocalPosition, on.LocalAngles, on.LocalScale);
        }

        switch (part)
        {
            case PosePart.X: position.X = value; break;
            case PosePart.Y: position.Y = value; break;
            case PosePart.Z: position.Z = value; break;
            case PosePart.Angle: angles.Z = value; break;
            case PosePart.Scale: scale = new Vector3(value); break;
            case PosePart.ScaleX: scale.X = value; break;
            case PosePart.ScaleY: scale.Y = value; break;
            case PosePart.ScaleZ: scale.Z = value; break;
        }
    }

    public readonly void Write()
    {
        if (target is null) return;
        target.LocalPosition = position;
        target.LocalAngles = angles;
        target.LocalScale = scale;
    }
}
