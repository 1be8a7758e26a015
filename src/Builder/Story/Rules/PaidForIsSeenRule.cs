using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Who has paid coins for a quest sees what they have paid for: its scene puts something into the picture that stays in the town.</summary>
sealed class PaidForIsSeenRule : StoryRule
{
    protected override void CheckStory()
    {
        if (Assets.Load<TownMap>("Town/map") is not { } map) return;
        foreach (var quest in Story.AllQuests.Values)
            if (quest.PriceCurrency.GetValueOrDefault((int)SoftCurrencyType.Coins) > 0 && !Scenes(quest).Any(scene => IsBuiltInView(scene, map)))
                Fault(quest, "it costs coins, but its scene doesn't show anything that is built for them");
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
