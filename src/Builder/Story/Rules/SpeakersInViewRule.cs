using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Whoever speaks is seen whole, on the narrowest screen too, and nobody of the scene stands in front. Somebody far off may be heard.</summary>
sealed class SpeakersInViewRule : StoryRule
{
    /// <summary>An asset has two digits of each number.</summary>
    const float Rounding = 0.02f;

    readonly Dictionary<string, Vector3> places = [];
    Shot shot = null!;
    string followed = "";

    protected override void CheckStory()
    {
        foreach (var (at, scene) in AllScenes())
        {
            places.Clear();
            (shot, followed) = (new Shot(default, 1), "");
            foreach (var text in Nodes(scene).Select(Fault).OfType<string>().Distinct()) Fault(at, text);
        }
    }

    /// <summary>Follows the scene, and tells what is wrong with a line or a bubble.</summary>
    string? Fault(ActionNode node)
    {
        switch (node)
        {
            case AddCharacterNode x:
                places[x.characterName] = x.place == Floor.Tub ? Floor.TubSeat : new(x.positionx, x.positionUp, x.positiony);
                break;
            case GoToCharactersNode x:
                foreach (var walk in x.characterDatas) places[walk.CharacterName] = walk.Target;
                break;
            case GoToAndDeleteNode x: places.Remove(x.CharacterName); break;
            case RemoveCharacterNode x: places.Remove(x.characterName); break;
            case CameraZoomNode x: shot = shot with { Zoom = x.zoomValue }; break;
            case CameraNode x: (shot, followed) = (shot with { Aim = new(x.x, 0, x.y) }, x.CharacterToFollow); break;
            case ShowTextNode x: return Fault(x.CharacterName);
            case ShowBubbleTextNode x: return Fault(x.CharacterName);
        }

        return null;
    }

    string? Fault(string speaker)
    {
        if (!places.TryGetValue(speaker, out var at)) return null;
        var view = shot with { Aim = places.GetValueOrDefault(followed, shot.Aim) };
        if (view.Hides(at)) return null;
        if (!view.Shows(at, Rounding)) return $"\"{speaker}\" speaks from the edge of the picture";
        return places.FirstOrDefault(x => x.Key != speaker && Shot.Covers(x.Value, at)).Key is { } other ? $"\"{speaker}\" speaks from behind \"{other}\"" : null;
    }
}
