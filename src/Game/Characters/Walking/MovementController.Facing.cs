namespace Brisvale.Game;

/// <summary>Directions: 0 to the viewer, 2 left, 4 away, 6 right, the odd ones between; -1 keeps the facing.</summary>
public partial class MovementController
{
    const float ToRadians = MathF.PI / 180;
    const int FrontLeft = 1, FrontRight = 7;

    /// <summary>Rotations this near to each other, part by part, are the same.</summary>
    const float delta = 0.005f * ToRadians / 2;

    public float rotateSpeed = 5;

    /// <summary>It looks at its next point, without turning early to the one after it.</summary>
    public bool oldRotation;

    Quaternion _newRotation;
    bool _isRotate;
    float _deltarotationSpeed = 1;

    /// <summary>Degrees of yaw; 0 for what is no direction.</summary>
    public static float GetAngleFromDirection(int direction) => direction switch
    {
        >= 0 and <= 4 => 180 + 45 * direction,
        > 4 and <= 7 => 45 * (direction - 4),
        _ => 0,
    };

    /// <summary>Turned to that side, with the face to the viewer.</summary>
    public static int DirectionTowards(Vector3 from, Vector3 to) => to.X < from.X ? FrontLeft : FrontRight;

    public void SetDirection(int direction)
    {
        if (direction != -1) (_newRotation, _isRotate) = (RotationOf(direction), true);
    }

    public void SetDirectionImmediate(int direction)
    {
        if (direction != -1) (Transform.Rotation, _isRotate) = (RotationOf(direction), false);
    }

    static Quaternion RotationOf(int direction) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, GetAngleFromDirection(direction) * ToRadians);

    void LookAhead(Vector3 here, Vector3 target, Vector3 next)
    {
        _deltarotationSpeed = Vector3.DistanceSquared(here, target) > 1 ? 2 : 1;
        var level = (target - here) with { Y = 0 };
        if (Num.Same(level, Vector3.Zero)) return;
        var look = oldRotation ? level : Vector3.Lerp(next, target, Math.Min(2 * level.Length(), 1)) - here;
        var pitch = -MathF.Atan2(look.Y, (look with { Y = 0 }).Length());
        (_newRotation, _isRotate) = (Quaternion.CreateFromYawPitchRoll(MathF.Atan2(look.X, look.Z), pitch, 0), true);
    }

    void Turn()
    {
        if (!_isRotate) return;
        var rotation = Quaternion.Lerp(Transform.Rotation, _newRotation, Math.Min(rotateSpeed * _deltarotationSpeed * Clock.Delta, 1));
        Transform.Rotation = rotation;
        _isRotate = Math.Min((rotation - _newRotation).Length(), (rotation + _newRotation).Length()) > delta;
    }
}
