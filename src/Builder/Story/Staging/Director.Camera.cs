using System.Linq;

namespace Brisvale.Builder;

/// <summary>The camera goes where the script says, and else to whoever acts.</summary>
sealed partial class Director
{
    /// <summary>None until the first ones stand in their places.</summary>
    Shot? shot;

    /// <summary>A scene opens on the place of its first cast.</summary>
    void OpenShot()
    {
        if (shot != null) return;
        var place = actors.FirstOrDefault()?.Place ?? "square";
        Aim(ShotOn(place, Shot.Usual), wait: true);
    }

    /// <summary>A building in a late stage is a tower: the camera steps back and looks up.</summary>
    Shot ShotOn(string place, float zoom) => scene.Steps.Exists(x => x.What == place && int.TryParse(x.How, out var stage) && stage > 7) && zoom <= Shot.Usual
        ? new Shot(floor.Middle(place) + Vector3.UnitZ * 1.5f, MathF.Min(zoom, Shot.Tall))
        : new Shot(floor.Middle(place), zoom);

    void Camera(Step step)
    {
        if (actors.Find(x => x.Id == step.What) is { State: Actor.Motion.Leaving } actor) Settle(actor);
        var next = ShotOf(step);
        var isFar = !shot!.Shows(next.Follows?.Position ?? next.Aim);
        if (isFar && Next?.Kind != StepKind.Line) LowerText();
        Aim(next, wait: isFar);
    }

    Shot ShotOf(Step step)
    {
        var zoom = step.How switch { "close" => Shot.Close, "wide" => Shot.Wide, _ => Shot.Usual };
        var actor = actors.Find(x => x.Id == step.What);
        return actor is null ? ShotOn(step.What, zoom) with { IsCutaway = !actors.Exists(x => x.Place == step.What) } : new Shot(actor.Position, zoom, actor);
    }

    void ShowWhoActs(Actor actor)
    {
        if (shot!.Shows(actor.Position)) return;
        var isAtEdge = !shot.Hides(actor.Position) && shot.Zoom < Shot.Close;
        Aim(isAtEdge ? shot.Including(actor.Position) : ShotOn(actor), wait: !isAtEdge);
    }

    static Shot ShotOn(Actor actor) => new(actor.Position + Vector3.UnitZ, Shot.Usual);

    void Aim(Shot next, bool wait, bool again = false)
    {
        if (again || next.Zoom != shot?.Zoom) nodes.Begin("CameraZoomNode", new { zoomValue = next.Zoom });
        object fields = next.Follows is { } actor ? new { characterToFollow = actor.Name } : new { x = next.Aim.X, y = next.Aim.Z };
        if (wait) nodes.Play("CameraNode", fields);
        else nodes.Begin("CameraNode", fields);
        shot = next;
    }
}
