using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Who has paid for a quest with anything but stars sees what they have paid for: its scene puts something into the picture that stays in the town.</summary>
sealed class PaidForIsSeenRule : StoryRule
{
    protected override void CheckStory()
    {
        if (Assets.Load<TownMap>("Town/map") is not { } map) return;
        foreach (var quest in Story.AllQuests.Values)
            if (quest.PriceCurrency.Any(x => x is { Key: not (int)SoftCurrencyType.Stars, Value: > 0 }) && !Scenes(quest).Any(scene => IsBuiltInView(scene, map)))
                Fault(quest, "it costs more than stars, but its scene doesn't show anything that is built for that");
    }

    static bool IsBuiltInView(QuestObject scene, TownMap map)
    {
        var shot = new Shot(default, Shot.Usual);
        foreach (var node in Nodes(scene))
        {
            if (node is CameraZoomNode zoom) shot = shot with { Zoom = zoom.zoomValue };
            else if (node is CameraNode { CharacterToFollow: "" } camera) shot = shot with { Aim = new(camera.x, 0, camera.y) };
            else if (node is BuildingBaseNode and not BuildingProgressNode { ProgressSkin: BuildingPlan.Gone }
                && map.buildings.Find(plot => plot.id == ((BuildingBaseNode)node).BuildingName) is { } plot
                && shot.Shows(TownSpace.ToWorld(plot.at + plot.size / 2)))
                return true;
        }

        return false;
    }
}
