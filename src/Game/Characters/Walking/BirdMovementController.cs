namespace Brisvale.Game;

/// <summary>Flies to each point in a spiral that narrows.</summary>
public sealed class BirdMovementController : MovementController
{
    /// <summary>Points at the head of the path that are farther away than this are thinned out.</summary>
    const float Range = 50;

    /// <summary>Radians from one point of the spiral to the next; also how long it is for each unit of the way.</summary>
    public float deltaAngle = 0.2f;

    public float stretchX = 10;
    public float stretchZ = 10;

    public override bool IsOnFoot => false;

    protected override void MakePathSmooth()
    {
        if (deltaAngle <= 0) return;
        var points = Path.ToArray();
        for (var i = 1; i < points.Length; i++)
        {
            AddSpiral(points[i - 1].position, points[i].position);
            for (var k = 0; k < Path.Count - 1 && Vector3.Distance(Path[k].position, Transform.Position) > Range; k++) Path.RemoveAt(k);
        }
    }

    void AddSpiral(Vector3 from, Vector3 to)
    {
        var index = 1;
        for (var angle = deltaAngle * MathF.PI * Vector3.Distance(from, to); angle > 0; angle -= deltaAngle)
        {
            var around = new Vector3(stretchX * MathF.Cos(angle), 0, stretchZ * MathF.Sin(angle));
            Path.Insert(index++, new Waypoint(to + around * angle / MathF.PI));
        }
    }
}
